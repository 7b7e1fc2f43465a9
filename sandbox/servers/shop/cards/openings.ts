// The opening bill, whose settlement makes a member card.
import { filledOnly } from '../../../../plugins/shared/helpers/records'
import { type Fields, refuse } from '../../../core/http'
import { removeWhere } from '../../../core/world'
import {
  baseAmount,
  type Bill,
  billById,
  billKind,
  figure,
  type KindDescription,
  type MoneyPosting,
  ofPartner,
  onBills,
  refuseOddTotal,
  takingFigures,
  takings,
} from '../books'
import { type Card, cards, CardState, passwordMark } from './cards'
import { cardTypeById } from './cardTypes'

/**
 * Joins the bill's own lines as they stand, with a missing list counting as empty. Unlike the
 * function of the same name in cards.ts, it adds no balances.
 */
const contentsOf = ({ cardItems = [], cardParts = [], cardPackages = [] }: Bill): Fields[] => [
  ...cardItems,
  ...cardParts,
  ...cardPackages,
]

/** What an opening or a recharge puts on a card: money, points, and the uses of these content lines. */
export function cardLoads({ master }: Bill, contents: Fields[]): MoneyPosting[] {
  const holder = master.CardID
  // The uses are posted against the line's ID and marked "due", because the card's contents count
  // exactly such entries as given when they work out UsedMoney. The holder is the CardID on the
  // bill, which cardOf also makes the new card's ID.
  return [
    { book: 'cardMoney', holder, amount: figure(master.IncCardMoney) },
    { book: 'points', holder, amount: figure(master.IncCardIntegral) + figure(master.ExtraCardIntegral) },
    ...contents.map((line): MoneyPosting => ({
      book: 'uses',
      holder,
      against: line.ID,
      amount: baseAmount(line),
      why: 'due',
    })),
  ]
}

/** What an opening and a recharge have in common. */
export const CARD_BILL = {
  // The editor sends its head and lines twice, under its own names too.
  fromWire: ({ card, master, Item, Part, Package, ...lists }) => ({ ...lists, master: card ?? master }),
  complete({ master }) {
    if (!master.ClientID) return
    // Gathered before the partner's data overwrites the head and applied last, so contact details
    // typed for this bill win over the partner's.
    const typed = filledOnly({
      ClientLinkMan: master.ClientLinkMan,
      ClientTel: master.ClientTel,
      ClientMobile: master.ClientMobile,
    })
    Object.assign(master, ofPartner(master.ClientID), typed)
  },
  figures: (bill) => ({ ...takingFigures(bill), CardPass: passwordMark(bill.master), FlagUnSettle: undefined }),
} satisfies Partial<KindDescription>

export const cardOpenings = billKind({
  ...CARD_BILL,
  type: 31001,
  prefix: 'KK',
  right: 2610,
  actions: { load: 'HY03020', save: 'HY03021', void: 'HY03022', settle: 'HY03023' },
  // Sends the CardPass of the stored bill in place of the one in the head passed in, which may be
  // only the mask set by figures.
  toWire: ({ master, ...lists }) => ({ ...lists, card: { ...master, CardPass: billById(master.ID)?.master.CardPass } }),
  check({ master: { ClientID, CardID, CardCode, CardTypeID }, cardCars = [] }) {
    if (!ClientID) refuse('请选择客户')
    if (!CardID || !CardCode) refuse('会员卡号不能为空')
    // Both must be new: people know a card by its code, while the ledger and the reversal below go
    // by its ID.
    if (cards.some(({ card }) => card.CardCode === CardCode || card.ID === CardID)) refuse('该会员卡号已存在')
    // The lookup also refuses a type that does not exist.
    if (cardTypeById(CardTypeID).cardtype.FlagCardCar && !cardCars.length) refuse('该类型的会员卡必须绑定车辆')
  },
  money(bill) {
    // Comes before any posting is built, so a bill refused here returns none.
    refuseOddTotal(bill)
    return [...takings(bill), ...cardLoads(bill, contentsOf(bill))]
  },
})

const KEPT = `CardCode CardTypeID CardTypeName CardSort ClientID BeginDate EndDate CardPass UseRule IntegralRate
  IntegralExchgRate ItemAgioKind ItemAgio PartAgioKind PartAgio EntInnerCode EntName`.split(/\s+/)

/** A bill that leaves these as they are gives the card its type's. */
const NO_DISCOUNTS = { ItemAgioKind: 0, ItemAgio: 1, PartAgioKind: 0, PartAgio: 1 }

function cardOf({ master, cardItems = [], cardParts = [], cardPackages = [], cardCars = [] }: Bill): Card {
  const { cardtype, itemAgiods, partAgiods } = cardTypeById(master.CardTypeID)
  // The four fields count as a whole. A PartAgio of 0.95 on the bill is enough to keep the bill's
  // discounts; if all four are missing or neutral, the type's replace them.
  const hasOwnDiscounts = Object.entries(NO_DISCOUNTS).some(([field, none]) => Number(master[field] ?? none) !== none)
  // For kept fields the bill comes before the type, and a blank is the last resort. Only null or
  // missing values fall through, so a 0 or an empty string on the bill stands. The type's
  // discounts are spread later in order to override these.
  const card = {
    ...Object.fromEntries(KEPT.map((field) => [field, master[field] ?? cardtype[field] ?? ''])),
    ...(hasOwnDiscounts ? {} : Object.fromEntries(Object.keys(NO_DISCOUNTS).map((field) => [field, cardtype[field]]))),
    ValidMonth: cardtype.ValidMonth,
    ID: master.CardID,
    OpenCardDate: master.BillDate.slice(0, 10),
    FlagState: CardState.usable,
    Remark: master.BillRemark ?? '',
  }
  // A deep copy, so that later changes to the card, such as its password or state, reach neither
  // the bill nor the type.
  return structuredClone({ card, cardItems, cardParts, cardPackages, cardCars, itemAgiods, partAgiods })
}

const isOpening = ({ master }: Bill) => master.BillType === cardOpenings.type

// Both handlers check the bill's type first, so a recharge neither makes nor removes a card.
// Settling puts the card in front, which keeps the collection newest first; reversing removes it
// by the bill's CardID.
onBills({
  settled: (bill) => isOpening(bill) && cards.unshift(cardOf(bill)),
  reversed: (bill) => isOpening(bill) && removeWhere(cards, ({ card }) => card.ID === bill.master.CardID),
})
