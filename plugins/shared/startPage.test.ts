import { expect, test, vi } from 'vitest'
import type { AppProfile } from './profile'
import { openPath } from './screens'
import { startPage } from './startPage'

test('a screen whose file stays lost opens after a reload, which is offered only while the network is there', async () => {
  document.body.innerHTML = '<div id="app"></div>'
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const reload = vi.spyOn(location, 'reload').mockImplementation(() => {})
  // The first probe fails as if offline, later ones get an answer. So the second opening's probe
  // brings no dialog, and the third's does.
  const network = vi.fn().mockRejectedValueOnce(new TypeError()).mockResolvedValue(new Response())
  vi.stubGlobal('fetch', network)

  // A function, so that each opening asks for the file again and fails again.
  const lost = () => Promise.reject(new TypeError('Failed to fetch dynamically imported module'))
  const routes = [
    { path: '/', component: { render: () => null } },
    { path: '/lost', component: lost },
  ]
  startPage({ profile: {} as AppProfile, routes })
  const dialogs = () => document.querySelectorAll('[role=dialog]')

  for (const asked of [0, 1, 2]) {
    await openPath('/lost').catch(() => {})
    expect(network).toHaveBeenCalledTimes(asked)
    expect(dialogs()).toHaveLength(0)
  }
  // The dialog follows the probe's answer, after `openPath` has settled, hence the polling.
  await expect.poll(dialogs).toHaveLength(1)
  document.querySelector<HTMLElement>('.van-dialog__confirm')!.click()
  await expect.poll(() => reload.mock.calls).toHaveLength(1)
})
