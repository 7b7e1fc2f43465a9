import { createHash } from 'node:crypto'
import { beforeEach, expect, test, vi } from 'vitest'
import { serverAnswers, watchToasts } from '../../../tests/support/wire'
import { stored } from '../session/stored'
import { post } from './request'
import { formLogin, supplyServer } from './supplyServer'

beforeEach(() => localStorage.setItem('operatorbaseinfo', '{"MainOutUrl":"https://supply.example"}'))

const ask = () => post(supplyServer, { action: 'YW003', data: {} })

test('the login sends the password as Base64 of UTF-8, and what follows is signed with its token', async () => {
  const sent = serverAnswers({ code: 0, msg: 'T', data: ['other'] })
  await formLogin({ logincode: 'a', password: '密码1' })

  expect(JSON.parse(sent[0]!.body).passWord).toBe(Buffer.from('密码1').toString('base64'))
  const { url, headers, body } = sent[1]!
  const { Timestamp, checkcode } = headers
  expect([url, body]).toEqual(['https://supply.example/Service/Handler.ashx?action=JK025', ''])
  expect(checkcode).toBe(createHash('md5').update(`T${Timestamp}JK025`).digest('hex').toUpperCase())
  expect(stored.daikeright.get()).toBe('0')
})

test.each([
  [{ code: 0, data: [], msg: 'm' }, []],
  [
    { code: -2, data: 1, outData: 2 },
    { code: -2, data: 1, outData: 2 },
  ],
  [{ code: -1, msg: '库存不足' }, '库存不足'],
  [{ code: 0 }, {}],
])('%j resolves with %j', async (reply, result) => {
  serverAnswers(reply)
  expect(await ask()).toEqual(result)
})

test('a refusal shows its headline and rejects with the whole text', async () => {
  const toasts = watchToasts()
  serverAnswers({ code: -200, msg: 'A</br>B<br/>C<br>D' })
  await expect(ask()).rejects.toThrow('A</br>B<br/>C<br>D')
  expect(toasts).toEqual(['info: B'])
})

test('a login elsewhere is said once, and leads to the login page', async () => {
  const toasts = watchToasts()
  const replace = vi.spyOn(location, 'replace').mockImplementation(() => {})
  serverAnswers({ code: -2000, msg: 'token invalid' })
  await expect(post(supplyServer, { action: 'YW003', data: {}, loading: true })).rejects.toThrow()
  expect(toasts).toEqual(['info: 账号已在其他设备登录,请重新登录'])
  await expect.poll(() => replace).toHaveBeenCalledWith(expect.stringContaining('login.html'))
})
