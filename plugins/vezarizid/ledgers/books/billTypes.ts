import { stored } from '@shared/session/stored'

interface BillTypeChoice {
  /** The code, as text. */
  value: string
  text: string
  /** The account sides on which it occurs; absent: both. */
  type?: 'recv' | 'pay' | 'recv,pay'
  /** The editions that have it, joined by ","; absent: all. */
  product?: string
}

const FULL_CARS = 'garvioqs,garviomr,garviomrev'
const CARS = `${FULL_CARS},garviolt`
const FULL = `${FULL_CARS},delmora,delmoraent`
const ALL = `${FULL},garviolt`

const billTypeCombobox: readonly BillTypeChoice[] = [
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
export function billTypeChoices(side: 'recv' | 'pay') {
  const allows = (list: string | undefined, wanted = '') => !list || list.split(',').includes(wanted)
  const edition = stored.ProductVersion.get()
  return billTypeCombobox
    .filter(({ value, type, product }) => value && allows(type, side) && allows(product, edition))
    .map(({ value, text }) => ({ value, text }))
}
