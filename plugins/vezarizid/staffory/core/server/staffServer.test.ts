/*
 * Tests the employee server through the real request code, with only the wire, the host and the
 * toasts replaced. It covers how a reply is read, how a failure is told, and the login, the record
 * checks and the picture uploads built on it. The last test is about calls that go to the shop
 * server instead.
 */
import { nativeBridge } from '@shared/host/nativeBridge'
import { stored } from '@shared/session/stored'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { hostOffering, serverAnswers, shopSession, watchToasts } from '../../../../../tests/support/wire'
import { scoreApi } from '../../points/scoreApi'
import { staffProfile } from '../profile'
import { logIn } from '../session/logIn'
import { staffStored } from '../stored'
import { fetchPost } from './staffServer'
import { webApi } from './webApi'

let toasts: string[]

// Two sessions stand side by side here: the shop's, and this app's own address and token. The
// tests tell them apart by "sf-1" and "token-1".
beforeEach(() => {
  shopSession(staffProfile)
  stored.stafforyIP.set('http://staff:81')
  staffStored.sfToken.set('sf-1')
  toasts = watchToasts()
})

describe('the employee server', () => {
  // Both calls get the same reply. The first path gives only `data`; the second has "returnAll="
  // in it, so `msg` with its "12" must survive.
  it('gets the record and its own token, and gives the data or the whole reply', async () => {
    const reply = { code: 1, msg: '12', data: { TotalScore: 5 } }
    const sent = serverAnswers(reply)
    expect(await webApi.GetCurrentScore()).toEqual(reply.data)
    expect(await fetchPost('/Score/GetMyScoreDetails?returnAll=1', {})).toEqual(reply)
    // A call without data still sends an empty object as its body.
    expect(sent[0]).toEqual({
      url: 'http://staff:81/Web/GetCurrentScore',
      headers: { 'Content-Type': 'application/json', token: 'sf-1' },
      body: '{}',
    })
  })

  // The first row shows that the server's own words for a wrong password are replaced, the second
  // that other words pass unchanged. A reply without `msg` still fails, with an empty message.
  it.each([
    [{ code: 0, msg: '密码错误' }, '用户名或密码错误'],
    [{ code: 2, msg: '登录已失效' }, '登录已失效'],
    [{ code: 0 }, ''],
    [new Response('', { status: 502 }), '服务器暂时不可用（502）'],
  ])('tells the failure %j once, and changes nothing', async (reply, message) => {
    serverAnswers(reply)
    await expect(fetchPost('/Web/Any', {})).rejects.toMatchObject({ message })
    // Comparing the whole list proves that there was one toast and no second.
    expect(toasts).toEqual([`failed: ${message}`])
    expect(staffStored.sfToken.get()).toBe('sf-1')
  })

  // Null fails as a missing record. The object exists, but its `detail` is null, and a default
  // replaces only undefined, so it fails as a record without its head.
  it.each([null, { detail: null, imgs: [] }])('says that a record is gone when it gets %j', async (data) => {
    serverAnswers({ code: 1, data })
    // Code 1 makes the request itself succeed, so this failure has to come from the check on the
    // record.
    const failure = scoreApi.GetCheckScoreDetailByID({ nameOrID: 'r' })
    await expect(failure).rejects.toMatchObject({ message: '该记录已不存在', untold: true })
  })

  // An empty list has no first entry and so no token, which `logIn` must refuse although the reply
  // says success.
  it('lets nobody in with an empty list', async () => {
    const sent = serverAnswers({ code: 1, data: [] })
    await expect(logIn({ logincode: 'bob', password: 'p' })).rejects.toThrow()
    expect(JSON.parse(sent[0]!.body)).toEqual({ logincode: 'bob', password: 'p', clienttype: 'app' })
  })

  it('takes a batch of pictures one by one, of which some may be lost, and a single one under its target', async () => {
    // Of four entries two leave no path: the empty one, and "lost", whose request rejects. The
    // others keep their order.
    hostOffering({ Picture: '["A","","lost","B"]' })
    serverAnswers(({ url, body }) => {
      const { picCode } = JSON.parse(body)
      return picCode === 'lost' ? Promise.reject(new TypeError()) : { code: 1, data: `${url} ${picCode}` }
    })
    const path = 'http://staff:81/FileUpLoad/FileUpLoad'
    expect(await nativeBridge.Picture({ count: 9 })).toEqual([`${path} A`, `${path} B`])

    // A text that is no list is a single picture. It takes the other way, whose reply has another
    // shape, and without options its target is "AppIndex".
    hostOffering({ Picture: 'C' })
    const sent = serverAnswers({ success: true, discussionId: 'c.jpg' })
    expect(await nativeBridge.Picture()).toEqual(['c.jpg'])
    expect(sent[0]!.url).toBe('http://staff:81/img/AppIndex')
    expect(JSON.parse(sent[0]!.body).data).toMatchObject({ picCode: 'C', pentid: 'P', sfToken: 'sf-1' })
  })
})

it("speaks to the shop server as its own version, and never ends the shop's session", async () => {
  // Only `setTimeout` is faked, so promises settle as usual. Running all timers before the checks
  // brings out anything that the refusal put off until later.
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const sent = serverAnswers({ code: 1, msg: '该用户已被迫下线或非法请求' })
  await expect(webApi.getVinByPic({ piccode: 'A', pictype: 'jpg' })).rejects.toThrow()
  vi.runAllTimers()
  vi.useRealTimers()
  expect(sent[0]!.headers.token).toBe('token-1')
  expect(JSON.parse(sent[0]!.body).appversion).toBe('4.38')
  expect(stored.gvToken.get()).toBe('token-1')
})
