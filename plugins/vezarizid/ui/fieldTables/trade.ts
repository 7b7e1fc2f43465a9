/*
 * Holds the default field tables of purchase and sales bills and of their orders. The records at
 * the top are shared building blocks: variants spread them, drop a field or override single rows,
 * and `base` or `table` turns the result into entries. A change to a shared record therefore
 * reaches every variant built from it, and the order of its keys is the order of the entries.
 */
import { base, hidden, off, required, table, without } from './rows'

const PURCHASE_RETURN = {
  InvoiceType: '发票类型',
  StorageID: required('入库仓库'),
  PersonName: '业务员',
  SelfNo: '手工单号',
  BillRemark: '单据备注',
  BillDate: '单据日期',
  WuLiuFee: '物流费用',
  WClientName: '物流公司',
  WuLiuBillNo: '物流单号',
  WuLiuPayType: '运费支付方式',
  FlagSettleStorageIn: '商品执行入库',
}
/**
 * An overridden key keeps the place it had in the spread, so BillDate stays sixth and only becomes
 * mandatory.
 */
const PURCHASE = { ...without(PURCHASE_RETURN, 'WuLiuBillNo'), BillDate: required('单据日期') }
/**
 * Has to be spread after the purchase record, or the optional row there would win.
 */
const FREIGHT_REQUIRED = { WuLiuPayType: required('运费支付方式') }

/** The light edition keeps only the warehouse, the remark and the date. */
const LIGHT_PURCHASE_RETURN = {
  InvoiceType: off('发票类型'),
  StorageID: required('入库仓库'),
  PersonName: off('业务员'),
  SelfNo: off('手工单号'),
  BillRemark: '单据备注',
  BillDate: required('单据日期'),
  WuLiuFee: off('物流费用'),
  WClientName: off('物流公司'),
  WuLiuBillNo: off('物流单号'),
  WuLiuPayType: off('运费支付方式'),
  FlagSettleStorageIn: off('商品执行入库'),
}

/**
 * MCardCode is switched off rather than left out, so that a company's entry for it still finds a
 * default name and flags to fill what it leaves open.
 */
const SALE = {
  MCardCode: off('会员卡号'),
  InvoiceType: '发票类型',
  StorageID: required('出货仓库'),
  PersonName: '业务员',
  SelfNo: '手工单号',
  BillRemark: '单据备注',
  BillDate: '单据日期',
  WuLiuAddr: '送货地址',
  WClientName: '物流公司',
  WuLiuBillNo: '物流单号',
  WuLiuRecvName: '收货人',
  WuLiuRecvTel: '联系电话',
  SettleName: '结算方式',
  FlagSettleStorageOut: '商品执行出库',
}

/**
 * Goes through `table`, not `base`, so its entries carry neither a tab nor a tab name.
 */
const SALES_RETURN = {
  ClientName: required('客户名称'),
  InvoiceType: '发票类型',
  StorageID: required('入库仓库'),
  MCardCode: ' 会员卡号',
  BillDate: required('单据日期'),
  PersonName: '业务员',
  BillRemark: '单据备注',
  SelfNo: '手工单号',
  OperatorName: '制单人',
  EntName: '公司名称',
  FlagSettleStorageOut: '商品执行出库',
  ClientMobile: hidden('客户手机号'),
  ClientTel: hidden('客户电话'),
}

/**
 * An ending such as "-garviolt" is what `editionTable` looks for. An edition without a key of its
 * own gets the plain table, as garviolt does for sale-out.
 */
export default {
  'buy-Order': base({
    StorageID: '仓库',
    InvoiceType: '发票类型',
    PersonName: '业务员',
    PriorityLevel: '优先级别',
    ExceptDate: '预计到货日期',
    TransportMethod: '运输方式',
    PackMethod: '包装方式',
    OrderMoney: '定金',
    SelfNo: '手工单号',
    BillRemark: '单据备注',
    BillDate: required('单据日期'),
  }),
  'buy-In': base(PURCHASE),
  'buy-In-delmora': base({ ...PURCHASE, ...FREIGHT_REQUIRED }),
  'buy-In-garviolt': base(without(LIGHT_PURCHASE_RETURN, 'WuLiuBillNo')),
  'buy-Out': base(PURCHASE_RETURN),
  'buy-Out-delmora': base({ ...PURCHASE_RETURN, ...FREIGHT_REQUIRED }),
  'buy-Out-garviolt': base(LIGHT_PURCHASE_RETURN),
  'sale-order': base({
    StorageID: '仓库',
    PersonName: '业务员',
    BillRemark: '单据备注',
    InvoiceType: '发票类型',
    PriorityLevel: '优先级别',
    ExceptDate: '期望到货日期',
    WuLiuClientName: '物流公司',
    DeliveryMethod: '配送方式',
    WuLiuRecvName: '收件人名称',
    WuLiuRecvTel: '收件人电话',
    WuLiuAddr: '收件地址',
    SelfNo: '手工编号',
    BillDate: '单据日期',
  }),
  'sale-out': base(SALE),
  'sale-out-delmora': base(SALE),
  'sale-In': table(SALES_RETURN),
  'sale-In-delmora': table({ ...SALES_RETURN, MCardCode: off(' 会员卡号') }),
}
