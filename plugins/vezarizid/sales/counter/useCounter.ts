import { onPicked, useScreen } from '@shared/screens'
import type { BillParty } from '@shop/ui/bills/billParty'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { setBillDate } from '@shop/bills/checks'
import { headStorage, nameSalesman, partyDefaults, shopDefaults, storageFields, taxRateOf } from '@shop/bills/defaults'
import type { BillDescription } from '@shop/bills/describeBill'
import { loadParty, partyFields, priceLinesFor } from '@shop/bills/party'
import { mayBeReplaced, refuse } from '@shop/bills/questions'
import type { BillKey } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { idOfCard, type CardInfo } from '@shop/cards/records'
import { showOpenTips } from '@shop/customers/blocks/showOpenTips'
import { refreshCard } from '@shop/lines/cards/headCard'
import { reactive } from 'vue'
import type { SaleKind } from '../lines/saleLine'
import type { CounterBill, CounterHead } from './counterBill'

/** What is a bill's own. */
interface Rules<Whole> {
  lines: SaleKind
  sum(bill: Whole): unknown
  /** For a customer who was just chosen, before the head names them. */
  setCustomer(bill: Whole, customer: BillParty): void
  /** Without it, the bill takes no member card. */
  setCardInfo?(bill: Whole, cardInfo: CardInfo): void
  /** For a draft that is taken up again. */
  reopened?(bill: Whole): void
}

export type Counter<Whole extends CounterBill> = ReturnType<typeof useCounter<Whole>>

/** A draft comes from the draft picker, or is the bill that a colleague's reminder names. */
export function onDraftHanded(reopen: (draft: BillKey) => unknown) {
  for (const opener of ['linshi', 'chat']) onPicked<BillKey>(opener, reopen)
}

/** A default warehouse that is not the operator's is none: the head would name one and sell from another. */
export function setDefaultInfo(head: CounterHead, customer: Partial<BillParty> = {}) {
  Object.assign(
    head,
    shopDefaults('PersonID', 'InvoiceType', 'SettleName', 'CashBankCode'),
    storageFields(headStorage(head).StorageID),
    partyDefaults(customer, 'PersonID', 'InvoiceType', 'SettleName'),
  )
  head.TaxRate = taxRateOf(head.InvoiceType)
}

const cardNames = ({ MCardID, MCardCode = '', MCardTypeName = '' }: Partial<CounterHead> = {}): CardInfo => ({
  CardCode: MCardCode,
  CardTypeName: MCardTypeName,
  ...(MCardID && { CardID: MCardID }),
})

/** A sale, an order or a return under edit, with the customer and the card that outlive its reloads. */
export function useCounter<Whole extends CounterBill>(kind: BillDescription<Whole>, rules: Rules<Whole>) {
  const screen = useScreen()
  const bill = useBill(kind)
  const beside = reactive({
    customer: {} as Partial<BillParty>,
    cardInfo: {} as CardInfo,
    /** Opened from a stored bill, whose lack of a card is a decision. */
    isHistory: false,
  })
  /** The card of a reopened draft, until the card block has brought it. Its discounts are in the lines already. */
  let awaitedCard = ''
  priceLinesFor(() => beside.customer)

  const sum = () => rules.sum(bill.record)

  function clear() {
    bill.start()
    Object.assign(beside, { customer: {}, cardInfo: cardNames(), isHistory: false })
    awaitedCard = ''
    setDefaultInfo(bill.record.master)
    bill.markUnchanged()
  }

  async function takeCustomer(customer: BillParty) {
    const { record } = bill
    beside.customer = customer
    showOpenTips(customer)
    record.flag = 1
    rules.setCustomer(record, customer)
    setDefaultInfo(Object.assign(record.master, partyFields(customer)), customer)
    await nameSalesman(record.master)
  }

  function takeCard(cardInfo: CardInfo) {
    const card = cardInfo.card ?? {}
    const isRestored = awaitedCard && awaitedCard === idOfCard(card)
    awaitedCard = ''
    beside.cardInfo = cardInfo
    if (!isRestored) return rules.setCardInfo?.(bill.record, cardInfo)
    bill.quietly(() => refreshCard(bill.record.master, card))
  }

  async function reopen(draft: BillKey) {
    await bill.open(draft, (record) => {
      setBillDate<'BillDate'>(record.master, 'BillDate')
      rules.reopened?.(record)
    })
    const { MCardID = '', ClientID, ClientName } = bill.record.master
    awaitedCard = MCardID
    Object.assign(beside, { customer: { ClientName }, cardInfo: cardNames(bill.record.master), isHistory: true })
    if (ClientID) beside.customer = await loadParty(ClientID)
  }

  function store() {
    sum()
    Object.assign(bill.record, { Client: beside.customer }, rules.setCardInfo && { CardInfo: beside.cardInfo })
    return bill.store()
  }

  async function openDrafts(path: string, checkAndSave: () => Promise<boolean>) {
    if (await mayBeReplaced(!!bill.record.master.ClientID && bill.isChanged, checkAndSave))
      await screen.goOn(path, { paramName: 'linshi', clientName: bill.record.master.ClientName })
  }

  async function discard(doneText?: string) {
    if (!(await dialog.confirm('确定删除该单据？', { danger: true }))) return
    await bill.void(() => {
      clear()
      if (doneText) toast.succeed(doneText)
    })
  }

  clear()
  return {
    bill,
    beside,
    rules,
    sum,
    clear,
    takeCustomer,
    sellTo: (ClientID: string) => bill.fill(async () => takeCustomer(await loadParty(ClientID))),
    takeCard,
    reopen,
    hasCustomer: () => !!bill.record.master.ClientID || refuse('请选择客户', 'party'),
    hasLines: () => bill.record.details.length > 0 || refuse('选择商品才能结算'),
    store,
    save: () => store().then(bill.reload),
    openDrafts,
    discard,
  }
}
