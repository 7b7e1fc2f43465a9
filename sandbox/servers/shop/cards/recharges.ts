// The recharge bill, whose settlement adds to a member card, and the lists of both card bills.
import { type Fields, refuse } from '../../../core/http'
import { removeWhere } from '../../../core/world'
import { type Bill, billKind, billList, bills, figure, isSettled, onBills, refuseOddTotal, takings } from '../books'
import { shopActions } from '../server'
import { cardById, CardState, noteChange } from './cards'
import { CARD_BILL, cardLoads, cardOpenings } from './openings'

const LISTS = ['cardItems', 'cardParts', 'cardPackages'] as const
const KEYS = ['ItemID', 'ItemTypeInnerCode', 'PartID', 'PartTypeInnerCode', 'PackageID']

/**
 * A missing key and an empty one count as equal. The price must match too, so the same item at
 * another price is different content.
 */
const isSameContent = (line: Fields, held: Fields) =>
  KEYS.every((key) => (line[key] || '') === (held[key] || '')) &&
  ['TaxInPrice', 'FlagNoLimit'].every((key) => figure(line[key]) === figure(held[key]))

/** Each line of the bill, with the card's own line that it adds to. The bill's lines have new ids. */
function linesOf(bill: Bill) {
  // The returned list is the card's own array, not a copy, so a push by the caller changes the
  // card.
  const record = cardById(bill.master.CardID)
  return LISTS.flatMap((list) =>
    ((bill[list] ?? []) as Fields[]).map((line) => {
      // Only lines flagged as old are looked up on the card, and the first match wins. A new line
      // has no held line, even if the card has the same content.
      const held = figure(line.FlagOld) ? record[list].find((other) => isSameContent(line, other)) : undefined
      return { line, held, list: record[list] }
    }),
  )
}

export const cardRecharges = billKind({
  ...CARD_BILL,
  type: 31002,
  prefix: 'CZ',
  right: 2615,
  actions: { load: 'HY03026', save: 'HY03027', void: 'HY03028', settle: 'HY03029' },
  // The client gets the master under the name "card", as HY03005 also returns it.
  toWire: ({ master, ...lists }) => ({ ...lists, card: master }),
  check({ master: { CardID, SCardID, UseSCardMoney } }) {
    const { FlagState } = cardById(CardID).card
    if (FlagState === CardState.disabled || FlagState === CardState.returned) refuse('该会员卡当前不能充值')
    if (figure(UseSCardMoney) && SCardID === CardID) refuse('不能用本卡的储值给本卡充值')
  },
  money(bill) {
    refuseOddTotal(bill)
    // Lines that match one on the card take that line's ID, so the loads refer to the card's line
    // and not to the bill's newly numbered one.
    const contents = linesOf(bill).map(({ line, held }) => ({ ...line, ID: (held ?? line).ID }))
    return [...takings(bill), ...cardLoads(bill, contents)]
  },
})

const TERMS = `CardTypeID CardTypeName CardSort EndDate UseRule ValidMonth IntegralRate IntegralExchgRate ItemAgioKind
  ItemAgio PartAgioKind PartAgio`.split(/\s+/)

const isRecharge = ({ master }: Bill) => master.BillType === cardRecharges.type

// Both hooks check the bill's type first, because other kinds of bills reach them as well.
onBills({
  settled(bill, clerk) {
    if (!isRecharge(bill)) return
    const { master } = bill
    const record = cardById(master.CardID)
    // A held line only gets new dates and a new remark. A new line is stored with the bill's ID,
    // by which reversed finds it again.
    for (const { line, held, list } of linesOf(bill)) {
      if (held) Object.assign(held, { StartDate: line.StartDate, EndDate: line.EndDate, Remark: line.Remark })
      else list.push({ ...line, BillID: master.ID })
    }
    // This must run before the terms are copied below; afterwards the card would already have the
    // new values and no change would be noted.
    for (const [field, name] of Object.entries({ CardTypeName: '卡类型', EndDate: '到期日期' })) {
      const [before, after] = [record.card[field], master[field] ?? record.card[field]]
      if (before !== after) noteChange(record, `修改${name}`, `${before || '无'} → ${after || '无'}`, clerk)
    }
    // Only a null or missing term keeps the card's value; an empty string replaces it.
    for (const field of TERMS) record.card[field] = master[field] ?? record.card[field]
    // The clone keeps later changes to the card's cars from reaching the bill.
    record.cardCars = structuredClone(bill.cardCars ?? record.cardCars)
  },
  reversed(bill) {
    if (!isRecharge(bill)) return
    // Only lines that this bill added carry its ID, so those of other bills stay.
    for (const list of LISTS) removeWhere(cardById(bill.master.CardID)[list], ({ BillID }) => BillID === bill.master.ID)
  },
})

const kindsOfCards = [cardOpenings, cardRecharges]

shopActions({
  HY03030: billList(() =>
    bills.filter((bill) => isSettled(bill) && kindsOfCards.some(({ type }) => type === bill.master.BillType)),
  ),

  HY03005({ ID }) {
    // The ID alone does not tell the kind, so recharges are searched first and whatever is not
    // found there is taken as an opening.
    const kind = cardRecharges.find({ ID }) ? cardRecharges : cardOpenings
    const { master, ...lists } = kind.get({ ID })
    return { ...lists, card: kind.head({ ...lists, master }) }
  },
})
