import { stored } from '@shared/session/stored'
import {
  CARD_CLEARING,
  CARD_OPENING,
  CUSTOMER_ADVANCE,
  INSURANCE,
  INSURANCE_CLAIM,
  OPENING_RECEIVABLE,
  PAYABLE_ENTRY,
  PAYMENT_BILL,
  POINTS_EXCHANGE,
  PURCHASE,
  PURCHASE_RETURN,
  RECEIPT_BILL,
  RECEIVABLE_ENTRY,
  RECHARGE,
  SALE,
  SALE_RETURN,
  SERVICE,
  SUPPLIER_ADVANCE,
  TRANSFER_IN,
  TRANSFER_OUT,
  WARRANTY_CLAIM,
  WASH,
} from '@shop/core/billTypes'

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
  { value: String(SALE), text: '销售单', type: 'recv', product: FULL },
  { value: String(SALE_RETURN), text: '销退单', type: 'recv', product: FULL },
  { value: String(TRANSFER_OUT), text: '公司间调出单', type: 'recv', product: FULL },
  { value: String(RECEIPT_BILL), text: '收款单', type: 'recv', product: FULL },
  { value: String(RECEIVABLE_ENTRY), text: '应收款录入单', type: 'recv', product: ALL },
  { value: String(SERVICE), text: '服务单', type: 'recv,pay', product: CARS },
  { value: String(CARD_OPENING), text: '会员开卡单', type: 'recv', product: FULL },
  { value: String(RECHARGE), text: '会员充值单', type: 'recv', product: FULL },
  { value: String(POINTS_EXCHANGE), text: '积分兑换单', type: 'recv', product: FULL },
  { value: String(CARD_CLEARING), text: '会员清算单', type: 'recv', product: FULL },
  { value: String(OPENING_RECEIVABLE), text: '应收期初录入', type: 'recv', product: FULL },
  { value: String(CUSTOMER_ADVANCE), text: '预收款结算单', type: 'recv', product: FULL },
  { value: String(WASH), text: '洗车单', type: 'recv', product: CARS },
  { value: String(PAYMENT_BILL), text: '付款单', type: 'pay', product: FULL },
  { value: String(PURCHASE), text: '采购单', type: 'pay', product: ALL },
  { value: String(PURCHASE_RETURN), text: '采退单', type: 'pay', product: ALL },
  { value: String(WARRANTY_CLAIM), text: '三包索赔单', type: 'pay', product: FULL_CARS },
  { value: String(TRANSFER_IN), text: '公司间调入单', type: 'pay', product: FULL },
  { value: String(PAYABLE_ENTRY), text: '应付款录入', type: 'pay', product: ALL },
  { value: String(SUPPLIER_ADVANCE), text: '预付款结算单', type: 'pay', product: FULL },
  { value: String(INSURANCE), text: '保险项目处理单', product: FULL_CARS },
  { value: String(INSURANCE_CLAIM), text: '保险理赔单', product: FULL_CARS },
]

/** What the receivable or the payable queries offer in the session's edition. */
export function billTypeChoices(side: 'recv' | 'pay') {
  const allows = (list: string | undefined, wanted = '') => !list || list.split(',').includes(wanted)
  const edition = stored.ProductVersion.get()
  return billTypeCombobox
    .filter(({ value, type, product }) => value && allows(type, side) && allows(product, edition))
    .map(({ value, text }) => ({ value, text }))
}
