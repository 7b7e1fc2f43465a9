import { filledOnly, isOn, put } from '@shared/helpers/records'
import { onShown, useScreen } from '@shared/screens'
import { existing } from '@shared/server/failure'
import { Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { setBillDate } from '@shop/bills/checks'
import { nameSalesman, partyDefaults, shopDefaults } from '@shop/bills/defaults'
import type { BillDescription } from '@shop/bills/describeBill'
import { loadParty } from '@shop/bills/party'
import { useBill } from '@shop/bills/useBill'
import type { Work } from '@shop/bills/useCommands'
import { useEditor } from '@shop/bills/useEditor'
import { holderFields } from '@shop/lines/cards/openingBill'
import type { BillParty } from '@shop/ui/bills/billParty'
import { shallowReactive } from 'vue'
import { memberCardApi } from '../memberCardApi'
import type { CardBill, CardBillHead, CardType, CardTypeData } from '../records'

export type CardWork = ReturnType<typeof useCardBill>

/** An opening or a recharge under edit, with its customer and its card type. `termsOf`: what the head takes from the type. */
export function useCardBill(kind: BillDescription<CardBill>, termsOf: (type: CardType) => Partial<CardBillHead>) {
  const screen = useScreen<{ ClientID: string }>()
  const bill = useBill(kind)
  const beside = shallowReactive<{ customer: Partial<BillParty>; type?: CardTypeData }>({ customer: {} })
  const head = () => bill.record.master

  async function takeCustomer(ClientID: string) {
    const customer = (beside.customer = await loadParty(ClientID))
    put(
      head(),
      holderFields(customer),
      { InvoiceType: customer.InvoiceType ?? '' },
      shopDefaults('PersonID', 'InvoiceType', 'SettleName', 'CashBankCode'),
      partyDefaults(customer, 'PersonID', 'InvoiceType', 'SettleName'),
    )
    await nameSalesman(head())
  }

  async function takeType(ID: string) {
    const type = await memberCardApi.getCardTypeData({ ID })
    existing(type?.cardtype)
    beside.type = type
    put(head(), termsOf(type.cardtype))
    return type
  }

  /** A contact typed into the bill stays if the customer's record has none. */
  async function takeHolder(ClientID: string) {
    const customer = (beside.customer = await loadParty(ClientID))
    put(head(), filledOnly(holderFields(customer)))
  }

  const { begin, leave } = useEditor(bill, {
    begun: () => put(beside, { customer: {}, type: undefined }),
    opened({ master }) {
      setBillDate(master, 'BillDate')
      put(beside, { customer: { ClientName: master.ClientName }, type: undefined })
      return Promise.all([takeType(master.CardTypeID), takeHolder(master.ClientID)])
    },
  })
  const { ClientID: buyer } = screen.query
  onShown(({ first }) => first && buyer && bill.begin(() => takeCustomer(buyer)))

  async function save(stored?: Work) {
    await bill.save(stored)
    // A recharge is sent without it.
    put(head(), filledOnly({ ClientOpenID: beside.customer.ClientOpenID }))
    await takeType(head().CardTypeID)
    return screen.isTop()
  }

  /** True once the bill is gone. */
  const discard = async (finish: Work = () => {}) =>
    bill.may(Right.void) &&
    (!bill.record.Part.some(({ FlagOut }) => isOn(FlagOut)) || refuse('已经有商品出库，不允许删除!')) &&
    dialog.confirm('确定删除该单据？', { danger: true, work: () => bill.void(finish) })

  return { bill, beside, head, begin, leave, save, takeCustomer, takeType, discard }
}
