import { stored } from '@shared/session/stored'

export interface BillTypeName {
  /** The code, as text. */
  value: string
  text: string
}

interface BillTypeChoice extends BillTypeName {
  /** The account sides on which it occurs; absent: both. */
  type?: 'recv' | 'pay' | 'recv,pay'
  /** The editions that have it, joined by ","; absent: all. */
  product?: string
}

// prettier-ignore
const NAMES: [value: string, text: string][] = [
  ['0', '期初'], ['10101', '采购订单'], ['10102', '采购单'], ['10103', '采退单'],
  ['10200', '报价单'], ['10201', '销售订单'], ['10202', '销售单'], ['10203', '销退单'],
  ['10204', '换货单'], ['10301', '入库单'], ['10302', '出库单'], ['10322', '其他出库单'],
  ['10321', '其他入库单'], ['10303', '盘点单'], ['10304', '移库单'], ['10305', '成本调整单'],
  ['10306', '领料单'], ['10312', '内部领料单'], ['10401', '公司间请调单'], ['10402', '公司间调出单'],
  ['10403', '公司间调入单'], ['10501', '组装拆卸单'], ['20101', '付款单'], ['20102', '收款单'],
  ['20202', '开票'], ['20201', '收票'], ['50402', '保险项目处理单'], ['30103', '洗车单'],
  ['30107', '保险理赔单'], ['20103', '预付款结算单'], ['20104', '预收款结算单'], ['20105', '应收款录入'],
  ['20106', '应付款录入'], ['20107', '物流回款单'], ['20108', '其他收入单'], ['20109', '其他支出单'],
  ['20110', '核销冲账'], ['20111', '现金银行录入'], ['20112', '现金银行转账'], ['30101', '服务单'],
  ['3010105', '服务退单'], ['30102', '预约单'], ['30104', '服务调整单'], ['90101', '商品期初录入'],
  ['90102', '商品上期结转'], ['90103', '应收期初录入'], ['31001', '会员开卡单'], ['31002', '会员充值单'],
  ['31005', '会员清算单'], ['31003', '会员退单'], ['31004', '积分兑换单'], ['40101', '费用单'],
  ['40201', '借款单'], ['40202', '还款单'], ['30106', '三包索赔单'], ['10315', '组装单'],
  ['10316', '拆卸单'],
]

const namesWithout = (...codes: string[]): BillTypeName[] =>
  NAMES.filter(([value]) => !codes.includes(value)).map(([value, text]) => ({ value, text }))

/** A new list at each call, which the caller may change. */
export const billType = () => namesWithout('10315', '10316')

export const billTypeListAll: readonly BillTypeName[] = namesWithout('3010105')

/** Empty for an unknown code. */
export const billTypeName = (code: number | string) => NAMES.find(([value]) => value === String(code))?.[1] ?? ''

/** As `billTypeName`, among the types that the ledgers name. */
export const getBillTypeTxt = (code: number | string) =>
  billTypeListAll.find(({ value }) => value === String(code))?.text ?? ''

const FULL_CARS = 'garvioqs,garviomr,garviomrev'
const CARS = `${FULL_CARS},garviolt`
const FULL = `${FULL_CARS},delmora,delmoraent`
const ALL = `${FULL},garviolt`

export const billTypeCombobox: readonly BillTypeChoice[] = [
  { value: '', text: '全部' },
  { value: '10202', text: '销售单', type: 'recv', product: FULL },
  { value: '10203', text: '销退单', type: 'recv', product: FULL },
  { value: '10402', text: '公司间调出单', type: 'recv', product: FULL },
  { value: '20102', text: '收款单', type: 'recv', product: FULL },
  { value: '20105', text: '应收款录入单', type: 'recv', product: ALL },
  { value: '30101', text: '服务单', type: 'recv,pay', product: CARS },
  { value: '31001', text: '会员开卡单', type: 'recv', product: FULL },
  { value: '31002', text: '会员充值单', type: 'recv', product: FULL },
  { value: '31004', text: '积分兑换单', type: 'recv', product: FULL },
  { value: '31005', text: '会员清算单', type: 'recv', product: FULL },
  { value: '90103', text: '应收期初录入', type: 'recv', product: FULL },
  { value: '20104', text: '预收款结算单', type: 'recv', product: FULL },
  { value: '30103', text: '洗车单', type: 'recv', product: CARS },
  { value: '20101', text: '付款单', type: 'pay', product: FULL },
  { value: '10102', text: '采购单', type: 'pay', product: ALL },
  { value: '10103', text: '采退单', type: 'pay', product: ALL },
  { value: '30106', text: '三包索赔单', type: 'pay', product: FULL_CARS },
  { value: '10403', text: '公司间调入单', type: 'pay', product: FULL },
  { value: '20106', text: '应付款录入', type: 'pay', product: ALL },
  { value: '20103', text: '预付款结算单', type: 'pay', product: FULL },
  { value: '50402', text: '保险项目处理单', product: FULL_CARS },
  { value: '30107', text: '保险理赔单', product: FULL_CARS },
]

/** What the receivable or the payable queries offer in the session's edition. */
export function billTypeChoices(side: 'recv' | 'pay'): BillTypeName[] {
  const allows = (list: string | undefined, wanted = '') => !list || list.split(',').includes(wanted)
  const edition = stored.ProductVersion.get()
  return billTypeCombobox
    .filter(({ value, type, product }) => value && allows(type, side) && allows(product, edition))
    .map(({ value, text }) => ({ value, text }))
}
