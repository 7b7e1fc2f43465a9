import { get } from 'node:http'
import { expect, test } from './support/journey'

/** `fetch` would tidy the path before sending it. */
const statusOf = (sandbox: string, path: string) =>
  new Promise((answered) =>
    get(sandbox, { path, headers: { host: 'localhost' } }, (reply) => answered(reply.resume().statusCode)),
  )

test('the sandbox serves nothing from outside the package, and outlives a bad request', async ({ sandbox }) => {
  for (const path of ['*/../../package.json', '/../package.json', '/%2e%2e/package.json', '/@fs/etc/passwd', '/%'])
    expect(await statusOf(sandbox, path), path).not.toBe(200)
  expect(await statusOf(sandbox, '/plugins/vezarizid/login.html')).toBe(200)
})

test('no other site changes what the sandbox holds', async ({ sandbox }) => {
  const reset = (init?: RequestInit) => fetch(`${sandbox}/sandbox/reset`, init).then(({ ok }) => ok)
  const post = (origin: string) => reset({ method: 'POST', headers: { origin } })
  expect([await reset(), await post('http://elsewhere.example'), await post(sandbox)]).toEqual([false, false, true])
})
