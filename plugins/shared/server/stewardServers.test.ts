import { createHash } from 'node:crypto'
import { expect, it } from 'vitest'
import { serverAnswers, watchToasts } from '../../../tests/support/wire'
import { stored } from '../session/stored'
import { settings } from '../settings'
import { formBody } from './body'
import { post } from './request'
import { newJsonService, newService, serviceManagerAxios, weiXinSupport } from './stewardServers'

const md5 = (...parts: unknown[]) => createHash('md5').update(parts.join('')).digest('hex')
const fieldsOf = (form: string) => Object.fromEntries(new URLSearchParams(form))
const call = { action: 'getOperator', data: { id: 'a&b' } }

it('writes a form with nested records in brackets, null as empty and nothing for undefined', () => {
  const { data, encode } = formBody({ name: '陈 a=b', rows: [{ id: 1 }], none: null, left: undefined, zero: 0 })
  expect(fieldsOf(encode(data))).toEqual({ name: '陈 a=b', 'rows[0][id]': '1', none: '', zero: '0' })
})

it('signs for the news service', async () => {
  const sent = serverAnswers({ success: true, data: 7 })
  expect(await post(serviceManagerAxios, call)).toBe(7)
  const { nonce, curtime, ...fields } = fieldsOf(sent[0]!.body)
  const [key, sum] = [settings.newsAppKey, md5(settings.newsAppKey, curtime, nonce, settings.newsMixIn)]
  expect(fields).toEqual({ id: 'a&b', appkey: key, appKey: key, dateTime: curtime, checksum: sum, checkCode: sum })
})

it('signs for the steward: a form in its fields, JSON in its headers', async () => {
  const sent = serverAnswers({ code: 200 })
  await post(newService, call)
  await post(newJsonService, call)
  for (const { appKey, currTime, checkSum } of [fieldsOf(sent[0]!.body), sent[1]!.headers]) {
    expect([appKey, checkSum]).toEqual([settings.uploadAppKey, md5(appKey, currTime, settings.uploadMixIn)])
  }
  expect(sent[1]).toMatchObject({ url: `${settings.partsServerBase}getOperator`, body: '{"id":"a&b"}' })
})

it.each([
  [newService, 'getOperator', { code: 200, data: 7 }, 7, []],
  [newService, 'v1/getMessageHistory', { code: 200, page: 7 }, { code: 200, page: 7 }, []],
  [newService, 'getOperator', { code: 500, msg: '无此人' }, 'refused: 无此人', ['failed: error:无此人']],
  [serviceManagerAxios, 'getNews', { success: false, message: '无此人' }, 'refused: 无此人', []],
])('reads a reply (%#)', async (server, action, reply, outcome, said) => {
  const toasts = watchToasts()
  serverAnswers(reply)
  const result = await post(server, { action, data: {} }).catch(({ message }) => `refused: ${message}`)
  expect([result, toasts]).toEqual([outcome, said])
})

it("signs for the relay with the shop's own word, and sends nothing without one", async () => {
  const toasts = watchToasts()
  const sent = serverAnswers({ ErrCode: 3 })
  await expect(post(weiXinSupport, call)).rejects.toThrow()
  expect([sent, toasts]).toEqual([[], []])

  stored.operatorData.set({
    pub: [
      { OptionNo: 400018, OptionValue1: 'shop' },
      { OptionNo: 400019, OptionValue1: 'word' },
    ],
  })
  expect(await post(weiXinSupport, { ...call, action: ' get_coupon_bycode' })).toEqual({ ErrCode: 3 })
  const { t, ...query } = fieldsOf(new URL(sent[0]!.url).search)
  expect(t).toMatch(/^\d{10}$/)
  expect(query).toMatchObject({ a: ' get_coupon_bycode', w: 'shop', c: md5(t, 'word').toUpperCase() })
})
