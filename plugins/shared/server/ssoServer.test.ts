import { createHash } from 'node:crypto'
import { expect, test, vi } from 'vitest'
import { stored } from '../session/stored'
import { settings } from '../settings'
import { toast } from '../ui/toast'
import { modifyPwd, ssoApi } from './ssoServer'

test('an account call is signed and says why it was refused; the login stays quiet', async () => {
  const failed = vi.spyOn(toast, 'failed').mockImplementation(() => {})
  const fetch = vi.fn(async (_url: string, _sent: RequestInit) => new Response('{"code":1,"msg":"旧密码不正确"}'))
  vi.stubGlobal('fetch', fetch)
  stored.SSOIP.set('http://sso.example:8087/')
  stored.ssoUser.set({ authid: '1', logincode: 'chen', pentid: '2' })

  await expect(modifyPwd('a&b', 'c')).rejects.toThrow()
  await expect(ssoApi.applogin({ logincode: 'chen', password: 'x' })).rejects.toThrow()

  const [url, { headers, body }] = fetch.mock.calls[0]!
  const { nonce, curtime, checksum } = headers as Record<string, string>
  expect([url, body]).toEqual(['http://sso.example:8087/api/sso/modifyPwd', 'logincode=chen&oldPwd=a%26b&newPwd=c'])
  expect(checksum).toBe(createHash('md5').update(`${settings.ssoMixIn}${nonce}${curtime}`).digest('hex'))
  expect(failed.mock.calls).toEqual([['旧密码不正确!']])
})
