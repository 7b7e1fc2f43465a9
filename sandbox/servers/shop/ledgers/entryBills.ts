// Debts and claims to an invoice that are entered by hand. Each opens one entry of its book.
import { refuse } from '../../../core/http'
import {
  balanceOf,
  billKind,
  type Book,
  type Clerk,
  figure,
  handledBy,
  type KindDescription,
  ofPartner,
  opens,
  sampleBill,
  sampleDraft,
} from '../books'
import { Right, shopActions } from '../server'

type Own = Pick<KindDescription, 'type' | 'prefix' | 'right' | 'actions' | 'fromWire'>

/**
 * Builds a kind whose bills differ only in book, numbers and actions. Reversing needs the right
 * numbered one above the kind's own, such as 1761 for 1760.
 */
const entryKind = (book: Book, own: Own) =>
  billKind({
    ...own,
    reverseRight: [own.right + 1, Right.open],
    // Only a zero amount is refused. The amount is turned into a number and written to both money
    // fields, so they agree and the posting can use it as it is.
    complete({ master }) {
      const ShouldMoney = figure(master.ShouldMoney) || refuse('金额不能为0')
      Object.assign(master, ofPartner(master.ClientID), { ShouldMoney, BillMoneySum: ShouldMoney })
    },
    money: (bill) => [opens(book, bill, bill.master.ShouldMoney)],
  })

/**
 * Both directions are saved through the same actions. Direction 0 becomes 20105, the receivable
 * kind, and 1 becomes 20106, the payable kind, so these numbers must match the types given below.
 */
const debts: Pick<Own, 'actions' | 'fromWire'> = {
  actions: { load: 'ZJ05001', save: 'ZJ05002', void: 'ZJ05003', settle: 'ZJ05004', reverse: 'ZJ05010' },
  // The head travels bare, with its direction in place of its type.
  fromWire: (head) => ({ master: { ...head, BillType: [20105, 20106][head.BillType] } }),
}

/**
 * Has no fromWire, so the conversion of the direction applies to debts only.
 */
const invoices = {
  actions: { load: 'ZJ08012', save: 'ZJ08013', void: 'ZJ08014', settle: 'ZJ08015', reverse: 'ZJ08016' },
}

const receivableEntries = entryKind('receivable', { ...debts, type: 20105, prefix: 'YS', right: 1760 })
const payableEntries = entryKind('payable', { ...debts, type: 20106, prefix: 'YF', right: 1720 })
const invoiceInEntries = entryKind('invoiceIn', { ...invoices, type: 20203, prefix: 'YSP', right: 1790 })
const invoiceOutEntries = entryKind('invoiceOut', { ...invoices, type: 20204, prefix: 'YKP', right: 1788 })

shopActions({
  // Shows one partner from the buying side: what the shop owes, what it has prepaid and which
  // invoices are still to come in.
  ZJ01012: ({ ClientID }) => ({
    PayAccLeftMoney: balanceOf('payable', ClientID),
    PrePayAccMoney: balanceOf('prepayment', ClientID),
    RecvInvoiceLeftMoney: balanceOf('invoiceIn', ClientID),
  }),
})

/**
 * `terms` is spread last and adds what differs between the books: a way of settling for debts, a
 * type of invoice for claims.
 */
const entry =
  (ID: string, client: number, ShouldMoney: number, Summary: string, terms: object) =>
  ({ person }: Clerk) => ({
    master: { ID, ClientID: `client-${client}`, ...handledBy(person), ShouldMoney, Summary, ...terms },
  })

const OWED = { SettleName: '挂账' }
const TAXED = { InvoiceType: '增值税专用发票' }

// A debt and its invoice are separate bills in separate books. Client 3 owes 600 by entry-1, and
// the invoice for the same 600 is entered on its own as entry-4.
sampleBill(receivableEntries, [20, '10:15', 1], entry('entry-1', 3, 600, '代垫年检费', OWED))
sampleBill(payableEntries, [18, '14:30', 1], entry('entry-2', 23, 350, '加急配送费', OWED))
sampleBill(invoiceInEntries, [17, '09:40', 1], entry('entry-3', 23, 350, '配送费发票', TAXED))
sampleBill(invoiceOutEntries, [16, '11:20', 1], entry('entry-4', 3, 600, '年检费发票', TAXED))
sampleDraft(receivableEntries, [1, '16:00', 1], entry('entry-5', 22, 180, '拖车费', OWED))
