import { type ConditionTable, sends } from '@shared/ui/conditions/conditions'
import OperatorRow from '@shop/bills/pickers/OperatorRow.vue'
import { CARD_OPENING, RECHARGE } from '@shop/core/billTypes'
import OtCashbankSelector from '@shop/settle/OtCashbankSelector.vue'
import OtSettleTypeSelector from '@shop/ui/choosers/OtSettleTypeSelector.vue'
import { codedOptions } from '@shop/ui/choosers/selectorOptions'
import { companyOrAll, contains, equals, periodRows, pickedOn } from '@shop/ui/conditions/rows'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { cardScreens } from '../routes'

const BILL_TYPES = [
  { text: '开卡', value: String(CARD_OPENING) },
  { text: '充值', value: String(RECHARGE) },
]

const cardType = pickedOn(
  'CardTypeName',
  '卡类型',
  {
    screen: cardScreens.cardTypePicker,
    query: { extra: '', paramName: 'cardType' },
    take: ({ ID, CardTypeName }) => ({ CardTypeID: ID, CardTypeName }),
  },
  { where: sends('CardTypeID', '='), onChange: (con) => (con.CardTypeID = '') },
)

const salesman = pickedOn(
  'PersonName',
  '业务员',
  {
    screen: pickerScreens.operatorPicker,
    query: ({ EntInnerCode }) => ({ extra: 'guwen', paramName: 'personName', EntInnerCode }),
    typable: true,
    take: ({ EmpName }) => ({ PersonName: EmpName }),
  },
  { where: sends('PersonName', '=') },
)

export const cardBillConditions: ConditionTable = {
  screen: cardScreens.openRechargeCardCondition,
  title: '开卡充值单高级查询',
  reset: ({ BeginTime, EndTime }) => ({ BeginTime, EndTime, EntInnerCode: '', EntName: '全部公司' }),
  rows: {
    单据日期: periodRows,
    其他条件: [
      companyOrAll(['PersonName', 'OperatorName', 'CashBankCode']),
      contains('BillNo', '单据编号'),
      equals('BillType', '单据类型', { options: BILL_TYPES, where: sends('BillType', '=', 'select') }),
      contains('ClientName', '客户名称'),
      contains('ClientCode', '客户编码'),
      contains('ClientLinkMan', '联系人'),
      contains('ClientMobile', '手机', { control: 'tel' }),
      contains('ClientTel', '电话', { control: 'tel' }),
      cardType,
      equals('CardSort', '卡分类', { options: () => codedOptions('cardSort'), props: { popupTitle: '选择卡分类' } }),
      equals('SettleName', '结算方式', { control: OtSettleTypeSelector }),
      equals('CashBankCode', '结算账户', {
        control: OtCashbankSelector,
        props: ({ EntInnerCode }) => ({ EntInnerCode }),
      }),
      salesman,
      equals('OperatorName', '制单人', {
        control: OperatorRow,
        props: ({ EntInnerCode }) => ({ EntInnerCode, by: 'OperatorName', typable: true, popupTitle: '选择制单人' }),
      }),
      contains('BillRemark', '备注'),
    ],
  },
}
