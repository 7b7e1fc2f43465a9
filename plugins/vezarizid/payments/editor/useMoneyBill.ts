import { latest } from '@shared/helpers/async'
import { blanks, put } from '@shared/helpers/records'
import { reportUncaught } from '@shared/server/failure'
import { where } from '@shared/server/listQuery'
import { lookupApi } from '@shared/server/shopApi'
import { ownCompany } from '@shared/session/operator'
import type { Fact } from '@shared/ui/figures/fact'
import { useApproval } from '@shop/bills/approval/useApproval'
import { setBillDate } from '@shop/bills/checks'
import { nameSalesman, partyDefaults, shopDefaults } from '@shop/bills/defaults'
import { useBill } from '@shop/bills/useBill'
import { useEditor } from '@shop/bills/useEditor'
import { type CardInfo, idOfCard } from '@shop/cards/records'
import { clientApi } from '@shop/customers/clientApi'
import { chooseCard, putMemberCard, refreshCard } from '@shop/lines/cards/headCard'
import { usualAccount } from '@shop/settle/accounts'
import type { BillParty } from '@shop/ui/bills/billParty'
import type { ClientRow } from '@shop/ui/customers/records'
import { reactive } from 'vue'
import type { Side } from '../sides'
import { emptyBill } from '../writeOff'

/** What a purchase order's card in chat says of the deposit or the balance that is due. */
export type OrderCard = Record<'id' | 'billNo' | 'clientID' | 'clientCode' | 'clientName', string> & {
  orderMoney: string | number
}

/** What a picker's row says of a customer or a supplier. */
type ChosenParty = Pick<ClientRow, 'ID' | 'ClientCode' | 'ClientName'> &
  Partial<Pick<ClientRow, 'LinkManID' | 'LinkMan' | 'Mobile' | 'EmpID' | 'SettleType'>>

export type MoneyEdit = ReturnType<typeof useMoneyBill>

const nobody = () => ({
  party: {} as Partial<BillParty>,
  balances: [] as Fact[],
  cardInfo: {} as CardInfo,
  isHistory: false,
})

/** A payment or a receipt under edit. Its party is kept beside it, so that it stays when the bill reloads. */
export function useMoneyBill(side: Side) {
  const bill = useBill(side.bill)
  const beside = reactive(nobody())
  const head = () => bill.record.master
  const setDate = () => setBillDate(head(), 'BillDate')
  const approval = useApproval(bill, () => bill.quietly(setDate))
  const isOurs = () => head().EntInnerCode === ownCompany()
  const askBalances = latest<[string], Record<string, number>>(side.balances)

  /** The bill can be made without the balances, so this may fail. */
  function showBalances() {
    beside.balances = []
    askBalances(head().ClientID).then((found) => {
      beside.balances = Object.entries(found).map(([label, value]) => ({ label, value, money: true }))
    }, reportUncaught)
  }

  /** Finds the account to pay with, since each company has its own. */
  async function fitAccount(wanted = '') {
    const master = head()
    const { SettleName, EntInnerCode } = master
    const accounts = isOurs() ? undefined : await lookupApi.getCashBankCode({ EntInnerCode })
    master.CashBankCode = usualAccount(SettleName, wanted, accounts)
  }

  const takeParty = (party: ChosenParty) =>
    bill.fill(async () => {
      beside.party = party
      const { ID: ClientID, ClientCode, ClientName, LinkManID, LinkMan, Mobile } = party
      put(
        head(),
        { ClientID, ClientCode, ClientName, LinkManID, LinkMan, Mobile },
        isOurs() && {
          ...blanks('SettleName', 'CashBankCode'),
          ...shopDefaults('PersonID', 'SettleName', 'CashBankCode'),
        },
        partyDefaults(party, 'PersonID', 'SettleName'),
      )
      showBalances()
      await Promise.all([fitAccount(head().CashBankCode), nameSalesman(head(), head().EntInnerCode)])
    })

  const payOrder = ({ id, billNo, orderMoney, clientID, clientCode, clientName }: OrderCard) =>
    bill.begin(async () => {
      const order = { FlagPrePay: 1, BuyOrderID: id, BuyOrderNo: billNo, PayMoneySum: Number(orderMoney) }
      put(head(), order, { ClientID: clientID, ClientCode: clientCode, ClientName: clientName })
      beside.party = { ClientName: clientName }
      const param = [where('ClientCode', '=', clientCode)]
      const { rows } = await clientApi.getEntityList({ pageIndex: 1, pageSize: 1, orderby: '', param })
      await takeParty(rows[0] ?? { ID: clientID, ClientCode: clientCode, ClientName: clientName })
    })

  const { begin } = useEditor(bill, {
    begun() {
      askBalances.cancel()
      put(beside, nobody())
    },
    opened({ master }) {
      setDate()
      const { ClientID, ClientName, ClientLinkMan: LinkMan, ClientMobile: Mobile } = master
      put(beside, { party: { ClientID, ClientName, LinkMan, Mobile }, cardInfo: {}, isHistory: true })
      showBalances()
    },
  })

  function takeCard(cardInfo: CardInfo) {
    const { card = {} } = (beside.cardInfo = cardInfo)
    const isSame = !!head().MCardID && idOfCard(card) === head().MCardID
    const take = () => (isSame ? refreshCard : chooseCard)(head(), card)
    // A new receipt gets the card along with its customer.
    if (isSame || !head().BillNo) bill.quietly(take)
    else take()
  }

  function switchedAhead() {
    emptyBill(side, bill.record)
    if (side.name === 'pay') return
    beside.cardInfo = {}
    putMemberCard(head(), {})
    put(head(), { UseSCardMoney: 0, UseMCardIntegralAsMoney: 0 })
  }

  return {
    side,
    bill,
    approval,
    beside,
    isOurs,
    begin,
    fitAccount,
    takeParty,
    payOrder,
    takeCard,
    switchedAhead,
  }
}
