import { createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import { serverAnswers, watchToasts } from '../../../tests/support/wire'
import { stored } from '../session/stored'
import { settings } from '../settings'
import { modifyPwd, ssoApi } from './ssoServer'

test('an account call is signed and says why it was refused; the login stays quiet', async () => {
  const toasts = watchToasts()
  const sent = serverAnswers({ code: 1, msg: '旧密码不正确' })
  stored.SSOIP.set('http://sso.example:8087/')
  stored.ssoUser.set({ id: '1', authid: '1', logincode: 'chen', pentid: '2' })

  await expect(modifyPwd('a&b', 'c')).rejects.toThrow()
  await expect(ssoApi.applogin({ logincode: 'chen', password: 'x' })).rejects.toThrow()

  const { url, headers, body } = sent[0]!
  const { nonce, curtime, checksum } = headers
  expect([url, body]).toEqual(['http://sso.example:8087/api/sso/modifyPwd', 'logincode=chen&oldPwd=a%26b&newPwd=c'])
  expect(checksum).toBe(createHash('md5').update(`${settings.ssoMixIn}${nonce}${curtime}`).digest('hex'))
  expect(toasts).toEqual(['failed: 旧密码不正确!'])
})
