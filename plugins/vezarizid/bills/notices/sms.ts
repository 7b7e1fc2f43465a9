import { currDate } from '@shared/helpers/date'
import { isOn } from '@shared/helpers/records'
import { reportUncaught, reportUnexpected } from '@shared/server/failure'
import { SERVICE, WASH } from '@shop/core/billTypes'
import { ref } from 'vue'
import { distinct, itemLines, namesOf, partLines } from './lines'
import { noticeApi } from './noticeApi'
import type { NoticeBill, SmsNoticeRow, SmsSource } from './records'

const smsNoticeRow = (TemplateCode: string, source: SmsSource): SmsNoticeRow => ({
  TemplateCode,
  CardCode: source.CardCode || source.MCardCode || '',
  CardTypeName: source.CardTypeName || source.MCardTypeName || '',
  ItemName: source.ItemName || '',
  PartName: source.PartName || '',
  BillNo: source.BillNo || '',
  BillID: source.BillID || '',
  BillType: source.BillType || '0',
  TiXingTime1: source.TiXingTime1 || currDate(),
  TiXingTime2: source.TiXingTime2 || '',
  PhoneNumbers: source.ClientMobile || '',
  Mobile: source.ClientMobile || '',
  ClientID: source.ClientID || '',
  ClientCode: source.ClientCode || '',
  ClientName: source.ClientName || '',
  LinkMan: source.ClientLinkMan || '',
  CarCode: source.CarCode || '',
  CurrentNumber: source.CurrentNumber || '',
  BillMoney: source.BillMoney || 0,
  ...(TemplateCode === 'chongzhi' && { CurrentCardMoney: source.CurrentCardMoney || 0 }),
  ...(TemplateCode === 'zhuijia' && { BillMoney: source.BillMoneySum || 0, BillReason: source.BillRemark || '' }),
})

/** One SMS for each record; true once they are sent. Nobody need wait: a failure is told, and goes no further. */
export async function sendMessage(code: string, records: SmsSource[]) {
  if (!records.length) return
  try {
    await noticeApi.sendMessage(records.map((record) => smsNoticeRow(code, record)))
    return true
  } catch (error) {
    reportUncaught(error)
  }
}

/** Whether the shop has switched this template on. */
export const checkMessageTemplate = async (TemplateCode: string) =>
  isOn((await noticeApi.getMessageTemplate({ TemplateCode }))?.State)

/** The same for a screen that offers to send it. `guess` stands until the answer is there, or if there is no code. */
export function useMessageTemplate(code: string | false, guess = false) {
  const sends = ref(guess)
  if (code) checkMessageTemplate(code).then((isOn) => (sends.value = isOn), reportUnexpected)
  return sends
}

export const sendHeadDX = (head: SmsSource, code: string) =>
  sendMessage(code, [{ ...head, TiXingTime1: head.BillDate, BillID: head.ID }])

/** With the names of the bill's items and parts. */
export const sendDX = (bill: NoticeBill, code: string) =>
  sendHeadDX(
    { ...bill.master, ItemName: namesOf(itemLines(bill), 'ItemName'), PartName: namesOf(partLines(bill), 'PartName') },
    code,
  )

/** The rows name no mobile: the server writes to each card's holder, who need not be the bill's customer. */
export function sendCardDX(bill: NoticeBill, BillType = SERVICE) {
  const { ID, BillNo, CarCode, ClientID, ClientName, ClientCode, MCardCode, SCardCode } = bill.master
  const ofLines = [...itemLines(bill), ...partLines(bill)].map(({ CardCode }) => CardCode)
  const about = { BillID: ID, BillNo, BillType, CarCode, ClientID, ClientName, ClientCode }
  return sendMessage(
    'xiaofei',
    distinct([MCardCode, SCardCode, ...ofLines]).map((CardCode) => ({ ...about, CardCode })),
  )
}

const whenOn = (code: string, send: (code: string) => Promise<unknown>) =>
  checkMessageTemplate(code).then((on) => (on ? send(code) : undefined), reportUnexpected)

export const sendRepairDX = (bill: NoticeBill) =>
  Promise.all([whenOn('jiesuan', (code) => sendDX(bill, code)), whenOn('xiaofei', () => sendCardDX(bill))])

export const sendXiCheDX = (bill: NoticeBill) =>
  Promise.all([
    whenOn('xichejiesuan', (code) => sendHeadDX(bill.master, code)),
    whenOn('xiaofei', () => sendCardDX(bill, WASH)),
  ])
