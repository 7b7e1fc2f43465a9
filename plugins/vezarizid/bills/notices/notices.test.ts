import { imStore } from '@shared/chat/imStore'
import type { CompanyBaseInfo } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { beforeEach, expect, test, vi } from 'vitest'
import { serverAnswers, shopSession } from '../../../../tests/support/wire'
import { notify } from './colleagues'
import type { NoticeBill } from './records'
import { sendMessage, sendRepairDX } from './sms'
import { sendWXInfo } from './weChat'

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- whatever went over the wire
type Data = any

/** Gives what was posted to an action. */
function shopAnswers(answers: Record<string, (data: Data) => unknown> = {}) {
  const sent = serverAnswers(({ body }) => {
    const { action, data } = JSON.parse(body)
    return { code: 0, data: answers[action]?.(data) ?? '' }
  })
  return (code: string): Data[] =>
    sent.map(({ body }) => JSON.parse(body)).flatMap(({ action, data }) => (action === code ? [data] : []))
}

const CALL_US = '如有疑问,请致电110联系我们'
const setCountMode = (on: boolean) =>
  stored.operatorData.set({ pub: [{ OptionNo: 200038, OptionValue1: on ? '1' : '0' }] })

beforeEach(() => {
  shopSession()
  stored.operatorbaseinfo.set({ EntTel: '110', OperatorName: '陈远' } as CompanyBaseInfo)
  setCountMode(false)
})

const oil = { PartID: 'p', PartName: '机油', Unit: '桶', FlagCard: 1, CardID: 'Y', CardCode: 'VY' }
const service = (): NoticeBill => ({
  master: { ID: 'b', BillType: 30101, ClientID: 'c', SCardID: 'X', SCardCode: 'VX', UseSCardMoney: 80 },
  Item: [{ ItemID: 'i', ItemName: '洗车', TaxInMoney: 30, FlagCard: 1, CardID: 'Y', CardCode: 'VY' }],
  Part: [
    { ...oil, Amount: 2, TaxInMoney: 20 },
    { ...oil, Amount: 3, TaxInMoney: '30.00' },
  ],
})

const card = ({ ID }: Data) => ({
  card: { ClientID: `holder-${ID}`, ClientOpenID: 'wx', CardCode: `V${ID}`, CurrMoney: 5 },
  cardItems: [{ ItemID: 'i', ItemName: '洗车', FlagNoLimit: 1 }],
  cardParts: [{ PartID: 'p', PartName: '机油', Amount: 1 }],
})
const CONTENTS = '使用卡内项目：洗车使用1次（不限次）,使用卡内商品：机油使用5桶剩余1桶'

test.each([
  [false, `本次卡支付合计：80元,卡内商品或项目金额：80元,${CONTENTS},${CALL_US}`],
  [true, `本次卡支付合计：0元,当前卡内项目消费次数：1次,当前卡内商品消费数量：5,${CONTENTS},${CALL_US}`],
])('each card’s holder hears of that card alone (count mode %s)', async (counted, remark) => {
  setCountMode(counted)
  const posted = shopAnswers({ HY02007: card })
  await sendWXInfo(service(), 8)
  const told = posted('WGV03008').map(({ clientid, msgtype, template }) => [clientid, msgtype, template.remark.value])
  expect(told.sort()).toEqual([
    ['holder-X', '008', `本次卡支付合计：80元,${CALL_US}`],
    ['holder-Y', '008', remark],
  ])
})

test('a card that paid nothing sends nothing, and a notice leaves the caller’s bill alone', async () => {
  const posted = shopAnswers({ HY02007: card })
  const wash = { master: { BillType: 30103, MCardID: 'M', SCardID: 'S', UseSCardMoney: 15 }, items: [], Part: [{}] }
  const before = JSON.stringify(wash)
  await sendWXInfo(wash, 8, 'wash')
  expect(posted('WGV03008')).toMatchObject([
    { clientid: 'holder-S', template: { keyword3: { value: '洗车' }, remark: { value: CALL_US } } },
  ])
  expect(JSON.stringify(wash)).toBe(before)
})

test.each([
  ['', `卡支付合计：10元，本次现收:60元,本次欠款:30元,欠款总额:430元,信用额度:500,${CALL_US}`],
  ['tui', `卡支付合计：10元，本次现付:60元,本次欠款:30元,${CALL_US}`],
] as const)('a settled sale tells what is owed, a return does not (%s)', async (kind, remark) => {
  const posted = shopAnswers({ ZJ03001: () => ({ Credit: 500, RecvAccLeftMoney: 430 }) })
  await sendWXInfo({ master: { ShouldMoney: 100, ThisRecvMoney: 60, UseCardMoneySum: 10 } }, 14, kind, 'main')
  expect(posted('WGV03008')).toMatchObject([
    { msgtype: '014', hasmainwx: '1', template: { remark: { value: remark } } },
  ])
})

test('a long list of items is cut, and floating point makes no arrears', async () => {
  const posted = shopAnswers()
  const Item = Array.from({ length: 10 }, () => ({ ItemName: '更换前后刹车片' }))
  await sendWXInfo({ master: { ShouldMoney: 0.8, PreRecvMoney: 0.1, ThisRecvMoney: 0.7 }, Item }, 5)
  const { keyword3, remark } = posted('WGV03008')[0].template
  expect(keyword3.value).toMatch(/^.{62}\.\.\.$/)
  expect(remark.value).toBe(`本次现付：0.7元,${CALL_US}`)
})

test('only the SMS templates that are on are sent, one row for each card', async () => {
  const posted = shopAnswers({ TY04041: ({ TemplateCode }) => ({ State: Number(TemplateCode === 'xiaofei') }) })
  await sendRepairDX(service())
  expect(posted('TY04042')).toMatchObject([
    ['VX', 'VY'].map((CardCode) => ({ TemplateCode: 'xiaofei', CardCode, BillID: 'b' })),
  ])
})

test('two SMS templates have fields of their own', async () => {
  const posted = shopAnswers()
  const source = { BillMoney: 1, BillMoneySum: 2, BillRemark: '漏油', CurrentCardMoney: 3 }
  for (const code of ['kaika', 'chongzhi', 'zhuijia']) await sendMessage(code, [source])
  expect(posted('TY04042').map(([row]) => [row.BillType, row.BillMoney, row.CurrentCardMoney, row.BillReason])).toEqual(
    [
      ['0', 1, undefined, undefined],
      ['0', 1, 3, undefined],
      ['0', 2, undefined, '漏油'],
    ],
  )
})

test.each([
  [
    [{ EmpID: 'a' }, { EmpID: 'b' }],
    ['im-a', 'im-b'],
  ],
  [[], []],
])('a transfer is told to the other company’s subscribers, and to nobody else', async (staff, accounts) => {
  const sendMsg = vi.spyOn(imStore, 'sendMsg').mockResolvedValue()
  shopAnswers({
    JC19010: ({ MsgType }) => (MsgType === 'entMoveOut' ? staff : []),
    JC19013: ({ EmpID }) => (EmpID || 'everybody').split(',').map((id: string) => ({ YunXinID: `im-${id}` })),
  })
  await notify.entMoveOut({ ID: 'b', BillNo: 'DC1' }, '001001')
  expect(sendMsg.mock.calls.map(([{ to }]) => to)).toEqual(accounts)
})
