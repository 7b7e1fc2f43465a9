import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { hostOffering, serverAnswers, shopSession, watchToasts } from '../../../tests/support/wire'
import { stored } from '../session/stored'
import { Refusal } from './failure'
import { loginApi } from './shopApi'
import { fetchPost } from './shopServer'

const onShopLoginLost = vi.fn()
let toasts: string[]

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  shopSession({ onShopLoginLost })
  toasts = watchToasts()
})
afterEach(() => vi.useRealTimers())

const failureOf = (action: string, loading = false) => fetchPost(action, {}, loading).catch((error) => error)

describe('what is sent', () => {
  it('is the envelope, with the route but not its query', async () => {
    const sent = serverAnswers({ code: 0, data: [1] })
    location.hash = '#/CarDetail?carCode=A1'
    expect(await fetchPost('JC16003', { a: 1 })).toEqual([1])
    await fetchPost('JC16003', {}, false, 'scan')
    expect(sent[0]!.body).toBe(
      '{"action":"JC16003","data":{"a":1},"extra":"#/CarDetail","clienttype":"app","appversion":"4.56","sessionid":"op-1"}',
    )
    expect(JSON.parse(sent[1]!.body).extra).toBe('scan')
  })

  it.each([
    ['JC16003', '/web', 'token-1', 'op-1'],
    ['LoginOut', '/web/loginOut', 'token-1', 'op-1'],
    ['LG001', '/web/login', undefined, undefined],
    ['LG005', '/web/login', undefined, undefined],
  ])('takes %s to %s', async (action, gate, token, sessionid) => {
    const sent = serverAnswers({ code: 0 })
    await fetchPost(action, {})
    const { url, headers, body } = sent[0]!
    expect([url, headers.token, JSON.parse(body).sessionid]).toEqual([
      `http://shop/api/${gate}?action=${action}`,
      token,
      sessionid,
    ])
  })

  it("follows a table's fixed record and busy sign", async () => {
    const [sent, host] = [serverAnswers({ code: 0 }), hostOffering()]
    await loginApi.getServiceClass(undefined, true)
    expect([JSON.parse(sent[0]!.body).data, host]).toEqual([{ Kind: '10' }, []])
  })
})

describe('replies', () => {
  it.each([
    ['YY05003', { menuDetailList: [] }],
    ['ZJ20001', { code: 5, msg: '余额不足' }],
    ['TXCX001', { code: 1002, msg: '未绑定' }],
  ])('reach the caller of %s whole', async (action, reply) => {
    serverAnswers(reply)
    expect([await fetchPost(action, {}), toasts]).toEqual([reply, []])
  })

  it.each([
    ['JC16001', '车牌重复', '车牌重复', '车牌重复'],
    ['TXCX001', '已过期', '已过期', '已过期'],
    ['LG001', '密码错误', '密码错误', '用户名或密码错误'],
    ['FW20004', '查询无结果!', '通用车型: 抱歉,查询无结果', '查询无结果!'],
    ['FW20006', '查询无结果!', '替换件: 抱歉,查询无结果', '查询无结果!'],
    ['FW20001', '查询无结果!', '', '查询无结果!'],
    ['FW20001', '次数用完', '次数用完', '次数用完'],
    ['JC06036', '客户重复', '', '客户重复'],
    ['JC16001', 'null', '', ''],
    ['JC16001', '该客户没有关联微信信息', '', '该客户没有关联微信信息'],
  ])('refusing %s with "%s" say "%s"', async (action, msg, said, message) => {
    const reply = { code: 3, msg }
    serverAnswers(reply)
    const refusal = await failureOf(action)
    expect(refusal).toBeInstanceOf(Refusal)
    expect(refusal).toMatchObject({ message, reply })
    expect(toasts).toEqual(said ? [`info: ${said}`] : [])
  })

  it('end the busy sign and add a failure toast when the call showed it', async () => {
    const host = hostOffering()
    serverAnswers({ code: 1, msg: '车牌重复' })
    await failureOf('JC16001', true)
    expect([host.flat(), toasts]).toEqual([
      ['Loading', 'CloseLoading'],
      ['info: 车牌重复', 'failed: 车牌重复'],
    ])
  })

  it('end a login that was taken over, once the user has read why', async () => {
    serverAnswers({ code: 1, msg: '该用户已被迫下线或非法请求' })
    await failureOf('JC06036')
    vi.advanceTimersByTime(3000)
    await failureOf('JC16003')
    expect(toasts).toContain('failed: 该用户已被迫下线或非法请求')
    vi.advanceTimersByTime(2999)
    expect(onShopLoginLost).not.toHaveBeenCalled()
    vi.advanceTimersByTime(1)
    expect(onShopLoginLost).toHaveBeenCalledOnce()
  })

  it.each([
    ['ty', 1],
    ['plug', 0],
  ])('refusing the edition in mode %s empty the token and leave the page %i times', async (mode, times) => {
    const leave = vi.spyOn(location, 'replace').mockImplementation(() => {})
    stored.appType.set(mode)
    serverAnswers({ code: 1, msg: '版本已到期' })
    await failureOf('LG002')
    vi.advanceTimersByTime(1500)
    expect([localStorage.getItem('gvToken'), leave.mock.calls.length]).toEqual(['', times])
  })
})

describe('no usable answer', () => {
  it.each([
    [() => Promise.reject(new TypeError()), '网络连接失败，请检查网络'],
    [() => new Response('', { status: 502 }), '服务器暂时不可用（502）'],
    [() => new Response('<h1>Proxy</h1>'), '服务器返回了无法识别的内容'],
  ])('is told at once under the busy sign, and otherwise left to the caller (%#)', async (answer, text) => {
    serverAnswers(answer)
    expect(await failureOf('JC16003')).toMatchObject({ untold: true, message: text })
    expect(await failureOf('JC16003', true)).toMatchObject({ untold: false })
    expect(toasts).toEqual([`failed: ${text}`])
  })

  it('is how some servers say that a stored file does not exist', async () => {
    serverAnswers(() => new Response(''))
    expect(await fetchPost('YY05003', {})).toEqual({})
  })

  it('is given up after 30 seconds', async () => {
    vi.stubGlobal(
      'fetch',
      (_url: string, { signal }: RequestInit) => new Promise((_, fail) => signal!.addEventListener('abort', fail)),
    )
    failureOf('JC16003', true)
    await vi.advanceTimersByTimeAsync(29_999)
    expect(toasts).toEqual([])
    await vi.advanceTimersByTimeAsync(1)
    expect(toasts).toEqual(['failed: 请求超时，请稍后重试'])
  })
})
