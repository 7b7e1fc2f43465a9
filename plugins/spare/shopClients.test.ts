/*
 * Sends calls through the mall's server description and looks at the tokens, the address and the
 * toast that come of it.
 */
import { post } from '@shared/server/request'
import { stored } from '@shared/session/stored'
import { expect, test } from 'vitest'
import { serverAnswers, watchToasts } from '../../tests/support/wire'
import { requestMall } from './shopClients'

test('the mall gets its own token, except at its logins, and nothing without an address', async () => {
  localStorage.setItem('operatorbaseinfo', '{"MainOutUrl":"https://supply.example"}')
  const [toasts, sent] = [watchToasts(), serverAnswers({ code: 0 })]
  const mall = requestMall({ CT001: 'https://cars.example' })
  stored.gylToken.set('supply')
  stored.gylMallToken.set('mall')
  // CT001 goes to its own address but still carries the mall's token; the other two go without
  // any.
  for (const action of ['CT001', '1006', 'jc001']) await post(mall, { action, data: {} })
  // Without the main address the call is refused before it is sent, so `sent` stays at three.
  stored.operatorbaseinfo.remove()
  await expect(post(mall, { action: '1001', data: {} })).rejects.toThrow()
  expect(sent.map(({ headers }) => headers.token)).toEqual(['mall', undefined, undefined])
  expect(sent[0]!.url).toBe('https://cars.example')
  expect(toasts).toEqual(['failed: 错误:供应链商城地址未配置'])
})
