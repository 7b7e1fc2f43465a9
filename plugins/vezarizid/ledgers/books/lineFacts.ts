import { stored } from '@shared/session/stored'
import { facts } from '@shop/bills/facts'
import { getBillTypeTxt } from '@shop/bills/kinds'
import type { DebtLine } from '../records'
import { isOfCustomers, type DebtLedger } from './directions'

const ifSet = (field: keyof DebtLine, label: string) => ({ [field]: { label, when: (line: DebtLine) => line[field] } })

function closingText({ FinalMoney }: DebtLine) {
  const money = parseFloat(String(FinalMoney))
  return Number.isNaN(money) ? '' : money.toFixed(2)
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
    facts<DebtLine>({
      ShouldMoney: `应${verb}金额`,
      RecvPayMoney: `实${verb}金额`,
      UseCardMoneySum: {
        label: '会员支付金额',
        when: () => ofCustomers && stored.ProductVersion.get() !== 'garviolt',
      },
      QuanBaoMoneySum: { label: '券包金额', when: () => ofCustomers },
      FinalMoney: { label: '期末金额', text: closingText },
      RemainMoney: '本笔余额',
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
  ]
}
