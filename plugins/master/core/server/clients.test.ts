import { post } from '@shared/server/request'
import { settings } from '@shared/settings'
import { createHash } from 'node:crypto'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { type SentRequest, serverAnswers, watchToasts } from '../../../../tests/support/wire'
import { tradeStored } from '../stored'
import { clients } from './clients'
import { tradePictures } from './pictures'

type Client = keyof typeof clients

const leavePage = vi.hoisted(() => vi.fn())
vi.mock('../session/pages', () => ({ turnPageToLogin: leavePage }))

const md5 = (text: string) => createHash('md5').update(text).digest('hex')
const NOW = 1_700_000_000_000
const SUM = md5(settings.uploadAppKey + NOW + settings.uploadMixIn)

let sent: SentRequest[]
let toasts: string[]

function call(client: Client, action = 'v1/x', reply: object = { code: 200 }) {
  sent = serverAnswers(reply)
  return post(clients[client], { action, data: { a: [{ b: '&' }] } })
}

beforeEach(() => {
  toasts = watchToasts()
  leavePage.mockClear()
  vi.spyOn(Date, 'now').mockReturnValue(NOW)
  tradeStored.token.set('T')
  tradeStored.clientid.set('C')
})

describe('what is sent', () => {
  const form = { type: 'application/x-www-form-urlencoded', body: 'a%5B0%5D%5Bb%5D=%26' }
  const json = { type: 'application/json', body: '{"a":[{"b":"&"}]}' }
  const signedForm = { ...form, body: `${form.body}&appKey=${settings.uploadAppKey}&currTime=${NOW}&checkSum=${SUM}` }
  const session = { token: 'T', clientid: 'C' }
  const signature = { appKey: settings.uploadAppKey, dataTime: NOW, checkCode: SUM.toUpperCase() }

  test.each<[Client, string, typeof form, object]>([
    ['fetch', 'v1/client/company/selectById', form, session],
    ['fetch', '/v1/client/company/insert', json, session],
    ['fetch', 'v1/client/company/insert', json, session],
    ['fetch', 'v1/client/login/login', form, {}],
    ['fetchJson', 'v1/x', json, session],
    ['epcFetch', 'v1/x', form, session],
    ['epcFetchJson', 'v1/x', json, session],
    ['fetchEpc', 'v1/x', form, { ...session, ...signature }],
    ['inquiryPrice', 'v1/x', form, signature],
    ['serviceManagerAxios', 'v1/x', signedForm, {}],
  ])('%s to %s', async (client, path, { type, body }, own) => {
    await call(client, path)
    const headers = { 'Content-Type': type, ClientType: 'app', ...own }
    expect(sent).toEqual([{ url: settings.partsServerBase + path, body, headers }])
  })

  test.each<[Client, string | undefined]>([
    ['fetch', 'T'],
    ['fetchJson', undefined],
  ])('without a company %s sends the token %s', async (client, token) => {
    tradeStored.clientid.empty()
    await call(client)
    expect([sent[0]!.headers.token, sent[0]!.headers.clientid]).toEqual([token, undefined])
  })

  test('the relay is asked only for a company, with a signed query', async () => {
    await expect(call('weiXinSupport')).rejects.toThrow()
    expect([sent, toasts]).toEqual([[], []])

    tradeStored.pentid.set('77')
    expect(await call('weiXinSupport', ' get_coupon_bycode', { ErrCode: 3 })).toEqual({ ErrCode: 3 })
    const { nonce, ...query } = Object.fromEntries(new URL(sent[0]!.url).searchParams)
    const t = String(NOW / 1000)
    const c = md5(t + settings.relayWord + nonce).toUpperCase()
    expect(query).toEqual({ t, a: ' get_coupon_bycode', pentid: '77', c })
    expect(sent[0]).toMatchObject({ body: json.body, headers: { 'Content-Type': form.type } })
  })
})

describe('what a reply does', () => {
  test.each<[Client, string, object, unknown?]>([
    ['fetch', 'v1/x', { code: 200, data: 1 }],
    ['fetchJson', 'v1/x', { code: 402, msg: '有条件' }],
    ['epcFetch', 'v1/x', { data: 1 }],
    ['serviceManagerAxios', 'v1/x', { code: 200, data: 1 }, 1],
    ['serviceManagerAxios', 'v1/getMessageHistory', { code: 200, page: {} }],
  ])('%s on %s passes %j', async (client, path, reply, result = reply) => {
    expect(await call(client, path, reply)).toEqual(result)
  })

  test.each<[Client, object, string, 'says' | 'quiet', ('leaves' | undefined)?]>([
    ['fetch', { code: 402, msg: '不行' }, '不行', 'says'],
    ['fetch', { code: 500, msg: 'NullPointer' }, '内部服务器错误', 'says'],
    ['fetch', { code: 401, msg: '过期' }, '过期', 'says', 'leaves'],
    ['fetchJson', { code: 1, msg: 'invalid token' }, 'invalid token', 'says', 'leaves'],
    ['fetchHistory', { code: 401, msg: '过期' }, '过期', 'says'],
    ['fetchNoJump', { code: 401, msg: '过期' }, '过期', 'quiet'],
    ['fetchJsonHistory', { code: 401, msg: '过期' }, '过期', 'says'],
    ['fetchJsonHistory', { code: 1, msg: 'invalid token' }, 'invalid token', 'quiet'],
    ['epcFetch', { success: true, statusCode: 2, message: '无此车型' }, '无此车型', 'says'],
    ['epcFetchJson', { success: false, message: 'invalid token' }, 'invalid token', 'says', 'leaves'],
    ['fetchEpc', { success: false, message: '', desc: '签名错误' }, '签名错误', 'quiet'],
    ['serviceManagerAxios', { code: 401, message: '不行' }, '不行', 'quiet'],
  ])('%s fails on %j', async (client, reply, message, voice, leaves) => {
    await expect(call(client, 'v1/x', reply)).rejects.toThrow(message)
    expect(toasts).toEqual(voice === 'says' ? [`info: ${message}`] : [])
    expect(leavePage).toHaveBeenCalledTimes(leaves ? 1 : 0)
  })
})

test('one picture goes as a form, and its address may stand inside `data`', async () => {
  sent = serverAnswers({ code: 200, data: { url: 'a.jpg' } })
  expect(await tradePictures.upload({ photos: ['A'], several: false, target: 'AppIndex' })).toEqual(['a.jpg'])
  expect(decodeURIComponent(sent[0]!.body)).toBe('file=data:image/jpg;base64,A')
})

test('several pictures go without the token, and one refusal fails them all', async () => {
  sent = serverAnswers(({ body }) => ({ code: body.includes('base64,A') ? 200 : 400, url: 'a.jpg' }))
  expect(await tradePictures.upload({ photos: ['A', 'B'], several: true, target: 'AppIndex' })).toEqual([])
  expect(sent.map(({ headers }) => headers.token)).toEqual([undefined, undefined])
})
