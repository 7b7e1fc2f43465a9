import { textOptions } from '@shared/ui/choosers/option'
import { type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import OtCashbankSelector from '@shop/settle/OtCashbankSelector.vue'
import { companyOrAll, contains, equals, person } from '@shop/ui/conditions/rows'
import { moneyQueries } from '../routes'
import { type Side, WAYS } from '../sides'

const ANY = { text: '请选择', value: '' }
const ways = [ANY, ...WAYS.map(({ text, value }) => ({ text, value: String(value) }))]
const origins = [ANY, ...textOptions(['手动生成', '系统自动生成'])]

export function moneyConditions({ name, party, byPart }: Side): ConditionTable {
  const accountsFollowCompany = name === 'pay'
  return {
    screen: moneyQueries[name],
    rows: [
      person('PersonName', '业务员', {
        where: sends('PersonName', '='),
        props: ({ EntInnerCode }) => ({
          typable: true,
          query: { extra: 'guwen', paramName: 'personName', EntInnerCode },
        }),
      }),
      equals('OperatorName', '制单人', {
        control: OperatorRow,
        props: ({ EntInnerCode }) => ({ EntInnerCode, by: 'OperatorName', typable: true, popupTitle: '选择制单人' }),
      }),
      companyOrAll(['PersonName', 'OperatorName', ...(accountsFollowCompany ? ['CashBankCode'] : [])]),
      contains('BillNo', '单据编号'),
      contains('ClientName', `${party}名称`, { placeholder: '请输入客户名称' }),
      contains('ClientCode', `${party}编码 `, { placeholder: '请输入客户编码' }),
      equals('CashBankCode', '结算账户', {
        control: OtCashbankSelector,
        props: ({ EntInnerCode }) => (accountsFollowCompany ? { EntInnerCode } : {}),
      }),
      equals(byPart, '收款方式', { options: ways, props: { clear: false, popupTitle: '选择收款方式' } }),
      equals('SysSummary', '生成方式', {
        options: origins,
        props: { clear: false, popupTitle: '选择生成方式' },
        // Chosen again, 请选择 shows the hint.
        onChange: (con) => (con.SysSummary ||= undefined),
      }),
      contains('Summary', '收款摘要', { placeholder: '请输入摘要' }),
      contains('BillRemark', '单据备注', { placeholder: '请输入备注' }),
    ],
    reset: ({ BeginTime, EndTime }) => ({ BeginTime, EndTime, EntName: '全部公司' }),
  }
}
