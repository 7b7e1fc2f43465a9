/** The types of bills: the codes that every `BillType` holds. The server gives them. */

export const PURCHASE_ORDER = 10101
export const PURCHASE = 10102
export const PURCHASE_RETURN = 10103
export const SALE_ORDER = 10201
export const SALE = 10202
export const SALE_RETURN = 10203

export const STOCK_IN = 10301
export const STOCK_OUT = 10302
export const STOCK_TAKING = 10303
export const TAKE_PART = 10306
export const INNER_TAKE_PART = 10312
/** Between the stores of one company: one asks, the other sends, the first receives. */
export const TRANSFER_REQUEST = 10401
export const TRANSFER_OUT = 10402
export const TRANSFER_IN = 10403

export const PAYMENT_BILL = 20101
export const RECEIPT_BILL = 20102
export const SUPPLIER_ADVANCE = 20103
export const CUSTOMER_ADVANCE = 20104
export const RECEIVABLE_ENTRY = 20105
export const PAYABLE_ENTRY = 20106
export const OTHER_INCOME = 20108
export const CASH_ENTRY = 20111
export const CASH_TRANSFER = 20112
/** Invoices themselves, and then what is entered because one is still to come or to go. */
export const INVOICE_RECEIVED = 20201
export const INVOICE_ISSUED = 20202
export const INVOICE_TO_RECEIVE = 20203
export const INVOICE_TO_ISSUE = 20204

export const SERVICE = 30101
export const RESERVATION = 30102
export const WASH = 30103
export const ADJUSTMENT = 30104
/** Work added to a full repair that is under way. */
export const ADD_ON = 30105
export const WARRANTY_CLAIM = 30106
export const INSURANCE_CLAIM = 30107
export const OUTSOURCING_ORDER = 30108
export const ESTIMATE = 30109
export const INSPECTION = 30201
/** The three stages of a full repair, which share one record. */
export const RECEPTION = 3010101
export const COMPLETION = 3010102
export const SETTLEMENT_BILL = 3010103
export const SERVICE_RETURN = 3010105

export const CARD_OPENING = 31001
export const RECHARGE = 31002
export const POINTS_EXCHANGE = 31004
export const CARD_CLEARING = 31005
export const EXPENSE_CLAIM = 40101
export const LOAN = 40201
export const LOAN_REPAYMENT = 40202
export const INSURANCE = 50402
export const OPENING_RECEIVABLE = 90103
