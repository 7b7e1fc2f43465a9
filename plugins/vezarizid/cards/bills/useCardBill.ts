import { judgeDate } from '@shared/helpers/date'
import { filledOnly, isOn } from '@shared/helpers/records'
import { Right } from '@shared/session/rights'
import type { BillParty } from '@shop/ui/bills/billParty'
import { dialog } from '@shared/ui/dialog'
import { setBillDate } from '@shop/bills/checks'
import { nameSalesman, partyDefaults, shopDefaults } from '@shop/bills/defaults'
import type { BillDescription } from '@shop/bills/describeBill'
import { loadParty, partyFields } from '@shop/bills/party'
import { refuse } from '@shop/bills/questions'
import type { BillKey } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { isUncharged } from '@shop/settle/scanPayments'
import { shallowReactive } from 'vue'
import { memberCardApi } from '../memberCardApi'
import type { CardBill, CardBillHead, CardType, CardTypeData } from '../records'

export type CardWork = ReturnType<typeof useCardBill>

/** An opening or a recharge under edit, with its customer and its card type. `termsOf`: what a type gives the head. */
export function useCardBill(kind: BillDescription<CardBill>, termsOf: (type: CardType) => Partial<CardBillHead>) {
  const bill = useBill(kind)
  const beside = shallowReactive<{ customer: Partial<BillParty>; type?: CardTypeData }>({ customer: {} })
  const head = () => bill.record.master

  async function takeCustomer(ClientID: string) {
    const customer = (beside.customer = await loadParty(ClientID))
    Object.assign(
      head(),
      partyFields(customer),
      shopDefaults('PersonID', 'InvoiceType', 'SettleName', 'CashBankCode'),
      partyDefaults(customer, 'PersonID', 'InvoiceType', 'SettleName'),
    )
    await nameSalesman(head())
  }

  const copyTerms = () => beside.type && Object.assign(head(), termsOf(beside.type.cardtype))

  async function takeType(ID: string) {
    const type = (beside.type = await memberCardApi.getCardTypeData({ ID }))
    copyTerms()
    return type
  }

  /** What a bill has from its type need not come back with it. */
  const reload = () => bill.reload().then(copyTerms).then(bill.markUnchanged)
  const save = () => bill.store().then(reload)

  /** A contact that was typed into the bill stays where the customer's record has none. */
  async function refreshCustomer() {
    const customer = (beside.customer = await loadParty(head().ClientID))
    Object.assign(head(), filledOnly(partyFields(customer)))
  }

  async function reopen(draft: BillKey) {
    await bill.open(draft, ({ master }) => setBillDate(master, 'BillDate'))
    const { ClientName, CardTypeID } = head()
    Object.assign(beside, { customer: { ClientName }, type: undefined })
    await Promise.all([takeType(CardTypeID), refreshCustomer()])
    bill.markUnchanged()
  }

  const endsAfterBeginning = () => !judgeDate(head().EndDate, head().BeginDate) || refuse('到期日期不能小于开始日期')

  const wantsVoid = async () =>
    bill.may(Right.void) &&
    (!bill.record.Part.some(({ FlagOut }) => isOn(FlagOut)) || refuse('已经有商品出库，不允许删除!')) &&
    (await isUncharged(head())) &&
    dialog.confirm('确定删除该单据？', { danger: true })

  return { bill, beside, head, save, reload, takeCustomer, takeType, reopen, endsAfterBeginning, wantsVoid }
}
