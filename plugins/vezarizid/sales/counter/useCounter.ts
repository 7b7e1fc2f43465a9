import { put, sameId } from '@shared/helpers/records'
import { type Screen, useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { setBillDate } from '@shop/bills/checks'
import { headStorage, nameSalesman, partyDefaults, shopDefaults, storageFields, taxRateOf } from '@shop/bills/defaults'
import type { BillDescription, Loaded } from '@shop/bills/describeBill'
import { loadParty, partyFields, priceLinesFor } from '@shop/bills/party'
import type { DraftQuery } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import type { Work } from '@shop/bills/useCommands'
import { useEditor } from '@shop/bills/useEditor'
import type { CardInfo } from '@shop/cards/records'
import { useBillCard } from '@shop/lines/cards/useBillCard'
import type { BillParty } from '@shop/ui/bills/billParty'
import { reactive } from 'vue'
import type { SaleKind } from '../lines/saleLine'
import type { CounterBill, CounterHead } from './counterBill'

/** What is a bill's own. */
interface Rules<Whole extends CounterBill> {
  lines: SaleKind
  /** For a customer who was just chosen, before the head names them. */
  setCustomer?(bill: Whole, customer: BillParty, formerCard: CardInfo): void
  /** Without it, the bill takes no member card. */
  setCardInfo?(bill: Loaded<Whole>, cardInfo: CardInfo, former: CardInfo): void
  /** For a draft that is taken up again. */
  opened?(bill: Whole, customer: Partial<BillParty>): void
  afterOpening?(): unknown
  /** For the new bill that takes a voided one's place. */
  afterVoiding?(head: Whole['master']): unknown
}

export type Counter<Whole extends CounterBill> = ReturnType<typeof useCounter<Whole>>

/** A default warehouse that is not the operator's is none: the head would name one and sell from another. */
export function setDefaultInfo(head: CounterHead, customer: Partial<BillParty> = {}) {
  put(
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
  CardID: MCardID,
})

/** A sale, an order or a return under edit, with the customer and the card that outlive its reloads. */
export function useCounter<Whole extends CounterBill>(kind: BillDescription<Whole>, rules: Rules<Whole>) {
  const screen = useScreen()
  const beside = reactive({
    customer: {} as Partial<BillParty>,
    cardInfo: cardNames(),
    isHistory: false,
  })
  const bill = useBill(kind)
  const applyCard = (cardInfo: CardInfo, former: CardInfo) => rules.setCardInfo?.(bill.record, cardInfo, former)
  const takeCard = useBillCard(bill, beside, applyCard)
  priceLinesFor(() => beside.customer)

  const { begin, reopen, mayGiveWay } = useEditor(bill, {
    begun({ master }) {
      put(beside, { customer: {}, cardInfo: cardNames(), isHistory: false })
      setDefaultInfo(master)
      return nameSalesman(master)
    },
    async opened(record) {
      const { master } = record
      setBillDate<'BillDate'>(master, 'BillDate')
      const { ClientID, ClientName } = master
      put(beside, { customer: { ClientName }, cardInfo: cardNames(master), isHistory: true })
      if (ClientID) beside.customer = await loadParty(ClientID)
      rules.opened?.(record, beside.customer)
    },
    afterOpening: rules.afterOpening,
  })

  async function takeCustomer(customer: BillParty) {
    const { record } = bill
    rules.setCustomer?.(record, customer, beside.cardInfo)
    // That a stored bill has no card was meant for the former customer.
    if (!sameId(record.master.ClientID, customer.ClientID)) put(beside, { cardInfo: cardNames(), isHistory: false })
    beside.customer = customer
    record.flag = 1
    setDefaultInfo(put(record.master, partyFields(customer)), customer)
    await nameSalesman(record.master)
  }

  const sellTo = (ClientID: string) => bill.fill(async () => takeCustomer(await loadParty(ClientID)))

  /** Customer and card travel with the bill. */
  const attach = () =>
    bill.quietly(() =>
      put<CounterBill>(bill.record, { Client: beside.customer }, rules.setCardInfo && { CardInfo: beside.cardInfo }),
    )

  return {
    bill,
    beside,
    rules,
    begin,
    reopen,
    mayGiveWay,
    takeCustomer,
    sellTo,
    takeCard,
    hasCustomer: () => !!bill.record.master.ClientID || refuse('请选择客户', 'party'),
    hasLines: () => bill.record.details.length > 0 || refuse('选择商品才能结算'),

    /** Without a reload: the lists of a settlement that was begun stay with the bill. */
    store() {
      attach()
      bill.sum()
      return bill.store()
    },
    save(stored?: Work) {
      attach()
      return bill.save(stored)
    },

    openDrafts: async (drafts: Screen<DraftQuery>, checkAndSave: () => Promise<boolean>) =>
      (!bill.record.master.ClientID || (await mayGiveWay(checkAndSave))) &&
      screen.goOn(drafts, { paramName: 'linshi', clientName: bill.record.master.ClientName }),

    discard(doneText?: string) {
      async function voided() {
        await begin()
        bill.quietly(() => rules.afterVoiding?.(bill.record.master))
        if (doneText) toast.succeed(doneText)
      }
      return dialog.confirm('确定删除该单据？', { danger: true, work: () => bill.void(voided) })
    },
  }
}
