// The read-only rows of a payment and a receipt, on their details and on their approval pages.
import { yuanText } from '@shared/ui/figures/money'
import { moneyFact, plainFacts } from '@shop/bills/facts'
import { figure } from '@shop/pricing/rounding'
import type { MoneyBill, MoneyHead } from './records'
import { isAhead, isByPart, PAYMENT, RECEIPT, type Side } from './sides'

const rows = plainFacts<MoneyHead>
const money = moneyFact<MoneyHead>

const paidWith = (side: Side) =>
  rows({ ClientName: `${side.party}名称`, SettleName: '结算方式', CashBankCode: '结算账户' })
const way = (side: Side) =>
  rows({
    [side.byPart]: {
      label: `${side.verb}款方式`,
      text: (head: MoneyHead) => (isByPart(side, head) ? '按商品' : '按单据'),
    },
  })
const ahead = (side: Side) => rows({ [side.ahead]: { label: `是否预${side.verb}`, control: 'switch' } })

const date = rows({ BillDate: '单据日期' })
const salesman = rows({ PersonName: '业务员' })
const card = rows({ MCardCode: { label: '会员卡号', when: (head) => head.MCardCode } })
const settler = rows({ BillSettlePerson: { label: '结算人', when: (head) => head.BillSettlePerson } })
const covers = [
  money('UseSCardMoney', '储值支付'),
  money('UseMCardIntegralAsMoney', '积分抵扣'),
  money('UseCardMoneySum', '卡支付合计'),
  money('QuanBaoMoneySum', '券包使用金额'),
  money('UseMCardItemPartMoney', '卡内金额支付'),
]

export const detailFacts = (side: Side) => [
  ...paidWith(side),
  money(side.entered, side === PAYMENT ? '付款金额' : '本次现收'),
  ...date,
  ...way(side),
  ...ahead(side),
  ...salesman,
]

const restOfAdvance = ({ RemainMoney }: MoneyHead) => (figure(RemainMoney) ? yuanText(RemainMoney) : '0')

export const foldedFacts = (side: Side) => [
  money('RemainMoney', `预${side.verb}款余额`, side === RECEIPT ? { text: restOfAdvance } : {}),
  ...rows({ Summary: `${side.verb}款摘要` }),
  ...(side === RECEIPT ? [...card, ...covers] : []),
  ...rows({
    OperatorName: '制单人',
    DeptName: { label: '所属部门', when: () => side === RECEIPT },
    EntName: '公司名称',
    BillSettlePerson: '结算人',
  }),
]

/** An approval page shows the head and the balances together. */
type Examined = MoneyHead & Pick<MoneyBill, 'PrePayAccMoney' | 'PayAccLeftMoney'>

const unlessZero = (row: ReturnType<typeof moneyFact<Examined>>) => ({
  ...row,
  when: (head: Examined) => figure(head[row.field]),
})

export const APPROVAL_FACTS = {
  pay: [
    ...paidWith(PAYMENT),
    money('PayMoneySum', '付款金额'),
    ...date,
    ...way(PAYMENT),
    ...ahead(PAYMENT),
    ...salesman,
    unlessZero(moneyFact('PrePayAccMoney', '预付款')),
    unlessZero(moneyFact('PayAccLeftMoney', '欠款总额')),
    ...rows({ Summary: '付款摘要', OperatorName: '制单人', EntName: '公司名称' }),
    ...settler,
    ...rows({ BillRemark: '单据备注' }),
  ],
  rece: [
    ...paidWith(RECEIPT),
    ...ahead(RECEIPT),
    money('ThisRecvMoney', '预收款金额', { when: (head) => isAhead(RECEIPT, head) }),
    ...date,
    ...way(RECEIPT),
    ...salesman,
    ...rows({ Summary: '收款摘要', BillRemark: '单据备注' }),
    ...card,
    ...covers.map(unlessZero),
    ...rows({ OperatorName: '制单人', DeptName: '所属部门', EntName: '公司名称' }),
    ...settler,
  ],
}
