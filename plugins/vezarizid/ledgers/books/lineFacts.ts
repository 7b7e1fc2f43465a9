import { stored } from '@shared/session/stored'
import { yuanText } from '@shared/ui/figures/money'
import { facts, moneyFact } from '@shop/bills/facts'
import { getBillTypeTxt } from '@shop/bills/kinds'
import type { DebtLine } from '../records'
import { type DebtLedger, isOfCustomers } from './directions'

const ifSet = (field: keyof DebtLine, label: string) => ({ [field]: { label, when: (line: DebtLine) => line[field] } })

function closingText({ FinalMoney }: DebtLine) {
  const money = parseFloat(String(FinalMoney))
  return Number.isNaN(money) ? '' : yuanText(money.toFixed(2))
}

/** The two panels of a ledger line. */
export function lineFacts(ledger: DebtLedger) {
  const { party, verb } = ledger
  const ofCustomers = isOfCustomers(ledger)
  return [
    facts<DebtLine>({
      BillNo: '单号',
      BillDate: '单据日期',
      ClientName: `${party}名称`,
      BillType: { label: '单据类型', text: ({ BillType }) => getBillTypeTxt(BillType) },
      ...(ofCustomers && ifSet('CarCode', '车牌号')),
      Summary: '摘要',
      ...ifSet('BillRemark', '单据备注'),
    }),
    [
      moneyFact<DebtLine>('ShouldMoney', `应${verb}金额`),
      moneyFact<DebtLine>('RecvPayMoney', `实${verb}金额`),
      moneyFact<DebtLine>('UseCardMoneySum', '会员支付金额', {
        when: () => ofCustomers && stored.ProductVersion.get() !== 'garviolt',
      }),
      moneyFact<DebtLine>('QuanBaoMoneySum', '券包金额', { when: () => ofCustomers }),
      moneyFact<DebtLine>('FinalMoney', '期末金额', { text: closingText }),
      moneyFact<DebtLine>('RemainMoney', '本笔余额'),
      ...facts<DebtLine>({
        BusinessType: { label: '业务类型', text: (line) => (String(line.BusinessType) === '0' ? `${verb}款` : '欠款') },
        SettleName: '结算方式',
        CashBankCode: '结算账户',
        Settle: { label: '结算状态', text: (line) => (String(line.Settle) === '0' ? '已清' : '未清') },
        ClientLinkMan: '联系人',
        ...ifSet('ClientTel', '电话'),
        ...ifSet('ClientMobile', '手机'),
        ...ifSet('PersonName', '业务员'),
        OperatorName: '制单人',
        EntName: '公司',
        ...ifSet('FlagCross', '跨公司付款'),
      }),
    ],
  ]
}
