// The payment service and the paying customer. The last digit of the payment code says how the customer behaves.
import { randomUUID } from 'node:crypto'
import type { ScanPayment } from '../../../../plugins/vezarizid/settle/records'
import { refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { hasForeignManners } from '../../../core/manners'
import { now } from '../../../core/time'
import { collection, removeWhere } from '../../../core/world'
import { billById, figure, isSettled, onBills } from '../books'
import { shopActions } from '../server'

interface Payment extends ScanPayment {
  PayMoney: number
  CashBankCode: string
  isRefused: boolean
  /** How often it is still reported as waiting. */
  waits: number
}

const SLOW_PAYER = '2'
const EMPTY_WALLET = '9'

/** Newest first, since several may fall into one second. */
const payments = collection<Payment>()

// Some servers drop the payment when the settlement is reversed, and others keep it.
onBills({
  reversed: ({ master }) => void (hasForeignManners || removeWhere(payments, ({ BillID }) => BillID === master.ID)),
})

function outcome(payment: Payment) {
  if (payment.isRefused) refuse('支付失败', { data: { Message: '余额不足' } })
  if (payment.waits-- > 0) refuse('等待用户支付', { code: 2 })
  return { Message: '支付成功' }
}

shopActions({
  ZJ20001({ ID, paycode, paymoney, cashbankcode }) {
    const bill = billById(ID) ?? refuse('单据不存在或已被删除')
    if (isSettled(bill)) refuse('单据已结算')
    if (!/^\d{16,24}$/.test(paycode)) refuse('支付失败', { data: { Message: '付款码无效' } })
    if (figure(paymoney) < 0.01) refuse('支付失败', { data: { Message: '支付金额不能小于0.01' } })
    const serial = randomUUID()
    payments.unshift({
      BillID: ID,
      Trxid: serial,
      Reqsn: `${bill.master.BillNo}-${serial}`,
      CreateTime: now(),
      PayMoney: figure(paymoney),
      CashBankCode: cashbankcode,
      isRefused: paycode.endsWith(EMPTY_WALLET),
      waits: paycode.endsWith(SLOW_PAYER) ? 2 : 0,
    })
    return outcome(payments[0]!)
  },
  ZJ20002: ({ trxid, reqsn }) =>
    outcome(payments.find(({ Trxid, Reqsn }) => Trxid === trxid && Reqsn === reqsn) ?? refuse('交易不存在')),
  ZJ20003: (query) => listPage(payments, query),
})
