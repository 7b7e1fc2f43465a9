import { imStore } from '@shared/chat/imStore'
import { words } from '@shared/helpers/words'
import { reportUncaught } from '@shared/server/failure'
import { where } from '@shared/server/listQuery'
import { lookupApi } from '@shared/server/shopApi'
import { stored } from '@shared/session/stored'
import type { Item, Repairer } from '@shop/pricing/records'
import type { NoticeHead } from './records'

/** A card in a colleague's chat, which opens the bill when tapped. */
interface ImCustomMessage {
  msgType: string
  msgTitle: string
  msgBody: string
  msgFooter: string
  msgData: object
  sendTime?: number
}

/** Finds the accounts that are to get a kind of notice. */
type Recipients = (MsgType: string) => Promise<{ YunXinID: string; EmpName?: string }[]>

const employees =
  (EmpID: string, loading?: boolean): Recipients =>
  (MsgType) =>
    lookupApi.getYunXinID({ EmpID, MsgType }, loading)

const subscribers = employees('')
/** Looked up under the busy sign. */
const awaited = employees('', true)

/** The subscribers in the company at the other end of a transfer. */
const transferStaff =
  (company: string): Recipients =>
  async (MsgType) => {
    const param = [where('MsgType', '=', MsgType), where('EntInnerCode', '=', company)]
    const staff = await lookupApi.getYunXinUser({ param, MsgType })
    // Without ids the server would name the subscribers of every company.
    return staff.length ? employees(staff.map(({ EmpID }) => EmpID).join(','))(MsgType) : []
  }

/**
 * `bodyFor` gives each employee's own text, by name; without one, nothing is sent. False when the recipients could not be
 * looked up, which the user is told.
 */
async function send(recipients: Recipients, content: ImCustomMessage, bodyFor = (_name?: string) => content.msgBody) {
  try {
    for (const { YunXinID: to, EmpName } of await recipients(content.msgType)) {
      const own = { ...content, msgBody: bodyFor(EmpName) }
      if (own.msgBody) void imStore.sendMsg({ type: 'custom', scene: 'p2p', to, content: own })
    }
    return true
  } catch (error) {
    reportUncaught(error)
    return false
  }
}

const operator = () => stored.operatorbaseinfo.get()?.OperatorName ?? ''
const employee = () => stored.loginUserinfo.get()?.EmpName ?? ''

const card = (msgType: string, msgTitle: string, msgBody: string, msgData: object, from = operator()) => ({
  msgType,
  msgTitle,
  msgBody,
  msgData,
  msgFooter: from && `来自:${from}`,
})

const aboutBill = (head: NoticeHead) => ({ billNo: head.BillNo, billId: head.ID, billDate: head.BillDate })
const aboutTransfer = (head: NoticeHead) => ({ ...aboutBill(head), OpName: operator() })
const aboutCar = (head: NoticeHead) => ({
  ...aboutTransfer(head),
  carCode: head.CarCode,
  carType: head.CarType,
  carBrand: head.CarBrand,
})

const isRepaired = (head: NoticeHead) => words`${head.CarCode}已经修理完毕,请及时处理`

type Technician = Pick<Repairer, 'EmpID' | 'EmpName'>

/** `itemsOf` gives what a technician is to hear of. Of two with one name, both hear of the first one's. */
const dispatch =
  (msgType: string, title: string, beforeIds = '') =>
  (head: NoticeHead, technicians: Technician[], itemsOf: (who?: Technician) => Pick<Item, 'ItemName'>[]) => {
    const ids = beforeIds + [...new Set(technicians.map(({ EmpID }) => EmpID))].join(',')
    const data = { ...aboutCar(head), OpName: employee() }
    return send(employees(ids), card(msgType, title, '', data, employee()), (name) => {
      const items = itemsOf(technicians.find(({ EmpName }) => EmpName === name)).map(({ ItemName }) => ItemName)
      return items.length ? words`${head.CarCode}已经分配您，进行以下项目:${items.join('/')},请及时处理` : ''
    })
  }

const orderPayment =
  (msgType: string, title: string, word: string) => (head: NoticeHead, orderMoney: number | string) => {
    const { ID: billID, BillNo: billNo, BillDate: billDate } = head
    const data = {
      billID,
      billNo,
      billDate,
      clientID: head.ClientID,
      clientCode: head.ClientCode,
      clientName: head.ClientName,
    }
    const body = `单号：${billNo}已经下单 ${word}：${orderMoney}请相关人员及时处理`
    return send(subscribers, card(msgType, title, body, { ...data, orderMoney }))
  }

/** Tells the colleagues whom it concerns, by kind of notice. */
export const notify = {
  jinchang(head: NoticeHead) {
    const body = words`${head.CarCode}已经进厂,服务类型:${head.BusinessCategory}，请相关人员及时处理`
    const data = { ...aboutCar(head), serviceType: head.BusinessCategory, expectDateTime: head.ExceptCompletionDate }
    return send(awaited, card('jinchang', '接待进厂', body, data))
  },
  paigong_fw: dispatch('paigong_fw', '派工通知'),
  /** The same of an adjustment, where a comma stands before each id. */
  adjustment: dispatch('paigong_fw', '派工通知', ','),
  paigong_dd: dispatch('paigong_dd', '调度派工'),
  repaired: (head: NoticeHead, jumType: 'quickService' | '' = '') =>
    send(awaited, card('repaired', '项目修理完毕', isRepaired(head), { ...aboutCar(head), jumType })),
  wangong: (head: NoticeHead) => send(awaited, card('wangong', '完工结算', isRepaired(head), aboutCar(head))),
  zhuijia(head: NoticeHead) {
    const body = '此车辆需要继续追加维修项目及用料，请及时和车主联系确认维修！'
    return send(subscribers, card('zhuijia', '维修追加', body, { ...aboutCar(head), OpName: employee() }, ''))
  },

  entrequest(head: NoticeHead, supplyingCompany: string) {
    const body = `请调单,单号${head.BillNo}已经下单,请相关人员及时处理`
    const data = { ...aboutTransfer(head), ClientCode: head.ClientCode }
    return send(transferStaff(supplyingCompany), card('entrequest', '请调消息', body, data))
  },
  entMoveOut(head: NoticeHead, receivingCompany: string) {
    const body = `单号${head.BillNo}已经出库,请相关人员及时处理`
    return send(transferStaff(receivingCompany), card('entMoveOut', '调拨待入库', body, aboutTransfer(head)))
  },

  feesettle(head: NoticeHead) {
    const body = `单号：${head.BillNo}的费用单已经结算完成！`
    return send(awaited, card('feesettle', '费用结算提醒', body, { ...aboutBill(head), billType: head.BillType }))
  },
  dingdandingjin: orderPayment('dingdandingjin', '预付定金', '定金'),
  dingdanweikuan: orderPayment('dingdanweikuan', '预付单尾款', '尾款'),

  lpUnSignAll(account: string, memberShop: string, billNo: string) {
    const body = `会员店${memberShop},单号为:${billNo}的发货单未全部签收!`
    return send(async () => [{ YunXinID: account }], {
      ...card('lpUnSignAll', '消息', body, { billNo }, employee()),
      sendTime: Date.now(),
    })
  },
}
