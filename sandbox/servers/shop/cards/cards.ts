// Member cards. A card is made by its opening bill; what is left on it stands in the money ledger.
import { type Fields, refuse } from '../../../core/http'
import { daysAgo, now } from '../../../core/time'
import { collection } from '../../../core/world'
import { cents, type Clerk, figure, sum } from '../books/bills'
import { balanceOf, entriesOf } from '../books/ledgers'
import { partnerRow } from '../customers/partners'

export interface Card {
  card: Fields & { ID: string }
  cardItems: Fields[]
  cardParts: Fields[]
  cardPackages: Fields[]
  cardCars: Fields[]
  itemAgiods: Fields[]
  partAgiods: Fields[]
}

export const CardState = { awaitsActivation: -1, usable: 0, disabled: 1, returned: 2, expired: 10 } as const

/** Newest first. */
export const cards = collection<Card>()

export const cardById = (id: string) => cards.find(({ card }) => card.ID === id) ?? refuse('该会员卡不存在')

/** Oldest first. */
export const cardChanges = collection<Fields>()

export function noteChange({ card }: Card, Title: string, ChangeContent: string, { person, at = now() }: Clerk) {
  const { EmpName: OperatorName, EntInnerCode, EntName } = person
  cardChanges.push({
    FlagType: 6,
    SourceID: card.ID,
    Title,
    ChangeContent,
    CreateTime: at,
    OperatorName,
    EntInnerCode,
    EntName,
  })
}

/** Lists and details only tell that there is a payment password. */
export const passwordMark = ({ CardPass }: Fields) => (CardPass ? '******' : '')

export const hasEnded = ({ EndDate }: Fields) => !!EndDate && EndDate < daysAgo(0)

/** A card's end disables it by itself, and a recharge that moves the end brings it back. */
export const stateOf = (card: Fields): number =>
  card.FlagState === CardState.usable && hasEnded(card) ? CardState.expired : card.FlagState

export function usableCard(id: string) {
  const record = cardById(id)
  if (stateOf(record.card) !== CardState.usable) refuse('该会员卡当前不能使用')
  return record
}

/** Content lines with the uses that are left. */
export const contentsOf = ({ card }: Card, lines: Fields[]) =>
  lines.map((line): Fields => {
    const Amount = balanceOf('uses', card.ID, line.ID)
    const given = sum(
      entriesOf('uses', card.ID),
      (entry) => entry.against === line.ID && entry.why === 'due' && entry.amount,
    )
    const worth = (uses: number) => cents(uses * figure(line.TaxInPrice))
    const { ID: CardID, CardCode, CardTypeID, CardTypeName } = card
    return {
      ...line,
      CardID,
      CardCode,
      CardTypeID,
      CardTypeName,
      Amount,
      TaxInMoney: worth(Amount),
      UsedMoney: worth(given - Amount),
    }
  })

export function holderOf({ ClientID }: Fields) {
  const holder = partnerRow(ClientID)
  return {
    ClientCode: holder?.ClientCode ?? '',
    ClientName: holder?.ClientName ?? '',
    ClientNameSpell: holder?.ClientNameSpell ?? '',
    ClientLinkMan: holder?.LinkMan ?? '',
    ClientMobile: holder?.Mobile ?? '',
    ClientTel: holder?.Tel ?? '',
    ClientOpenID: holder?.OpenID ?? '',
  }
}

/** The head with its balances and its holder as they are now. */
export function cardHead(record: Card): Fields {
  const { card, cardItems, cardParts } = record
  const CurrIntegral = balanceOf('points', card.ID)
  return {
    ...card,
    CardID: card.ID,
    FlagState: stateOf(card),
    ...holderOf(card),
    CurrMoney: balanceOf('cardMoney', card.ID),
    CurrIntegral,
    CurrIntegralForMoney: card.IntegralExchgRate ? Math.floor((100 * CurrIntegral) / card.IntegralExchgRate) / 100 : 0,
    ItemPartCurrMoney: sum(contentsOf(record, [...cardItems, ...cardParts]), (line) => line.TaxInMoney),
  }
}
