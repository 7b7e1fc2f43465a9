// What the detail of a service-type bill says of its head. A row without a value is left out.
import type { FormField } from '@shared/ui/form/fields'
import { facts, moneyFact } from '@shop/bills/facts'
import { QUALITY_RESULTS, type ServiceHead } from '../records'
import { cycleNameOf } from '../serviceBill'

type Row = FormField<ServiceHead>

const filled = (rows: Row[]) => rows.map((row): Row => ({ when: (head) => head[row.field], ...row }))
const known = (rows: Parameters<typeof facts<ServiceHead>>[0]) => filled(facts<ServiceHead>(rows))
const sums = (rows: Partial<Record<Row['field'], string>>) =>
  Object.entries(rows).map(([field, label]) => moneyFact<ServiceHead>(field as Row['field'], label))

// prettier-ignore
export const repairMoney = [
  ...filled(sums({
    ZFItemMoneySum: '自费工时费用', ZFPartMoneySum: '自费材料费用', OtherItemMoneySum: '其他费用', ManageMoney: '管理费合计',
    BillMoneySum: '单据金额', BillCheapMoney: '优惠金额',
  })),
  ...sums({ ShouldMoney: '应收金额' }),
  ...filled(sums({ PreRecvMoney: '预收冲抵', QuanBaoMoneySum: '红包/优惠券', UseCardMoneySum: '会员卡支付' })),
  ...sums({ ThisRecvMoney: '本次收款' }),
  ...known({ ServiceSettleDate: '结算时间', BillSettlePerson: '结算人', InvoiceType: '发票类型', SettleName: '结算方式' }),
]

// prettier-ignore
export const repairFacts = [
  ...known({
    BackBillNo: '原单号', BillDate: '进厂时间', BusinessCategory: '业务类别', PersonName: '服务顾问', MainRepairer: '主修人',
    ThisMileage: '本次里程', ThisOil: '本次存油', WorkStation: '当前工位', PackageName: '套餐', TroubleExplain: '故障描述',
    ServiceCycleID: { label: '服务周期', when: cycleNameOf, text: (head) => cycleNameOf(head) ?? '' },
    ExceptCompletionDate: '预计完工时间', SelfNo: '手工单号', EntName: '门店', OperatorName: '制单人', BillRemark: '单据备注',

    CarVIN: 'VIN码', CarEngineerNo: '发动机号', CarEnergyType: '车辆类型', BatteryBarCode: 'BarCode', BatteryPackNo: 'Pack号',
    ClientTypeName: '客户类别', ClientLinkMan: '联系人', ClientMobile: '手机', SendPerson: '送修人', SendMobile: '送修人手机',

    CompletionDate: '完工时间', CheckPersonName: '质检人', CheckQADate: '质检日期',
    CheckQAPassed: { label: '质检结果', options: QUALITY_RESULTS }, CheckResult: '质检描述',

    EngineOilLevel: '机油等级', OilName: '常用机油', NextMainTainMileage: '下次保养里程', NextMainTainDate: '下次保养时间',
    ServiceSuggestion: '本次建议', CbClientName: '承保公司', DsPersonName: '定损员',
  }),
  ...filled(sums({
    BXItemMoneySum: '保险工时费用', BXPartMoneySum: '保险材料费用', SBItemMoneySum: '三包工时费用', SBPartMoneySum: '三包材料费用',
  })),
]

export const PICTURE_TITLES = {
  CarImg: '接待图片',
  RepaireImg: '维修图片',
  QAImg: '质检图片',
  CompleteImg: '完工图片',
  JDSignImg: '接待签名',
  JSSignImg: '结算签名',
} as const
