import type { AnyScreen } from '@shared/screens'
import {
  CARD_CLEARING,
  INNER_TAKE_PART,
  INSURANCE_CLAIM,
  INVOICE_ISSUED,
  INVOICE_RECEIVED,
  OPENING_RECEIVABLE,
  POINTS_EXCHANGE,
  RESERVATION,
  SERVICE_RETURN,
  STOCK_IN,
  STOCK_OUT,
  STOCK_TAKING,
  WARRANTY_CLAIM,
} from '@shop/core/billTypes'
import type { Report } from './print/templates'

interface Printable extends Report {
  right: number
  /** The bill type in the print's record, where that is not the bill's own. */
  masterType?: number
}

/** What others know of a kind of bill. A trade lists its kinds in `billKinds.ts`, which is found by itself. */
export interface BillKind {
  type: number
  name?: string
  detail?: {
    screen: AnyScreen
    /** The right to view it, whichever way leads there. */
    funCode?: number
    /** It finds its bill by number alone. */
    byNumber?: true
    /** It is also told the bill type. */
    typed?: true
  }
  print?: Printable
  /** The form for a settled bill. */
  reprint?: Printable
  /** Its prints go into the print history. */
  printsRecorded?: true
  /** Its public page. The service bill's finds its bill by number. */
  share?: { word: string; path: string; byNumber?: true }
  /** The screen that a colleague's reminder opens, and the one where the approver decides. */
  editor?: AnyScreen
  decision?: AnyScreen
  /** What the page 结算成功 offers for this kind. */
  settled?: {
    /** What that page's query calls this kind. */
    name: string
    /** The right to view it from there, where the detail asks for none. */
    funCode?: number
    /** The forms that the page prints, by the head's `BillKind`. */
    prints?: ('print' | 'reprint')[]
    share?: true
    /** The detail offers 重新结算 also when it was opened from that page. */
    reopens?: true
  }
}

/** Kinds that have a name only. */
const NAMES: Record<number, string> = {
  0: '期初',
  10200: '报价单',
  10204: '换货单',
  [STOCK_IN]: '入库单',
  [STOCK_OUT]: '出库单',
  [STOCK_TAKING]: '盘点单',
  10304: '移库单',
  10305: '成本调整单',
  [INNER_TAKE_PART]: '内部领料单',
  10315: '组装单',
  10316: '拆卸单',
  10321: '其他入库单',
  10322: '其他出库单',
  10501: '组装拆卸单',
  20107: '物流回款单',
  20109: '其他支出单',
  20110: '核销冲账',
  [INVOICE_RECEIVED]: '收票',
  [INVOICE_ISSUED]: '开票',
  [RESERVATION]: '预约单',
  [WARRANTY_CLAIM]: '三包索赔单',
  [INSURANCE_CLAIM]: '保险理赔单',
  31003: '会员退单',
  [POINTS_EXCHANGE]: '积分兑换单',
  [CARD_CLEARING]: '会员清算单',
  90101: '商品期初录入',
  90102: '商品上期结转',
  [OPENING_RECEIVABLE]: '应收期初录入',
  [SERVICE_RETURN]: '服务退单',
}

const found = import.meta.glob<BillKind[]>('../*/billKinds.ts', { eager: true, import: 'default' })
export const billKinds = Object.values(found).flat()
const byType = new Map(billKinds.map((kind) => [kind.type, kind]))

export const billKind = (type: number | string | undefined) => byType.get(Number(type))

/** Empty for an unknown code. */
export const billTypeName = (code: number | string) => billKind(code)?.name ?? NAMES[Number(code)] ?? ''

/** As `billTypeName`, among the types that the ledgers name. */
export const getBillTypeTxt = (code: number | string) => (Number(code) === SERVICE_RETURN ? '' : billTypeName(code))
