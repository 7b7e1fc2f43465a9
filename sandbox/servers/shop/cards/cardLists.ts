/*
 * Answers requests for lists of cards, for one card in detail, and for the items and parts that
 * can still be drawn from cards. Stored records are read from the shared cards collection and
 * turned into fresh rows, with balances, state and holder worked out on each request. Car filters
 * all go through serves, which compares a car with the plates that a card covers. Nothing here
 * changes a card.
 */
import type { Fields } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { carByPlate, cars } from '../customers/cars'
import { shopActions } from '../server'
import { type Card, cardById, cardHead, cards, CardState, contentsOf, hasEnded, passwordMark, stateOf } from './cards'

/**
 * The mask must come after the spread, because cardHead copies the real password along with the
 * rest of the card.
 */
const shownHead = (record: Card): Fields => ({ ...cardHead(record), CardPass: passwordMark(record.card) })

/** A card serves the cars that are bound to it; without any, all of its holder's. */
function platesOf({ card, cardCars }: Card): string[] {
  const owned = () => cars.map(({ master }) => master).filter(({ ClientID }) => ClientID === card.ClientID)
  return (cardCars.length ? cardCars : owned()).map(({ CarCode }) => CarCode)
}

/**
 * Plates are resolved to cars and compared by ID; a plate that belongs to no known car simply does
 * not match.
 */
export const serves = (cardId: string, carId: string) =>
  platesOf(cardById(cardId)).some((plate) => carByPlate(plate)?.master.ID === carId)

/**
 * Finds the text anywhere in a value, ignoring case. Plates are not in the row, so they are looked
 * up through the card's ID.
 */
const isFoundBy = ({ ID, CardCode, ClientName, ClientNameSpell, ClientCode, ClientMobile }: Fields, text: string) =>
  [CardCode, ClientName, ClientNameSpell, ClientCode, ClientMobile, ...platesOf(cardById(ID))].some((value) =>
    value.toUpperCase().includes(text.toUpperCase()),
  )

function detail({ ID }: Fields) {
  const record = cardById(ID)
  const [cardItems, cardParts, cardPackages] = [record.cardItems, record.cardParts, record.cardPackages].map((lines) =>
    contentsOf(record, lines),
  )
  return { ...record, card: shownHead(record), cardItems, cardParts, cardPackages, Accounts: [] }
}

/** What can still be drawn from all cards. */
export function drawable(list: 'cardItems' | 'cardParts' | 'cardPackages') {
  const usable = cards.filter(({ card }) => stateOf(card) === CardState.usable)
  const lines = usable.flatMap((record) => contentsOf(record, record[list]))
  // A line without a limit has no count to run down, so it passes with an Amount of 0. Its own end
  // date still applies, apart from the card's.
  return lines.filter((line) => (line.Amount > 0 || line.FlagNoLimit) && !hasEnded(line))
}

const contentList = (list: 'cardItems' | 'cardParts') => (query: Fields) =>
  listPage(drawable(list), query, { CarID: (line, carId) => serves(line.CardID, carId) })

const TO_PAY_WITH = 2

shopActions({
  HY02001(query) {
    // Only flag 2 narrows the list to usable cards; otherwise disabled and expired ones are listed
    // too.
    const listed = cards.filter(({ card }) => Number(query.flag) !== TO_PAY_WITH || stateOf(card) === CardState.usable)
    return listPage(listed.map(shownHead), query, { CarID: (row, carId) => serves(row.ID, carId), ComCon: isFoundBy })
  },
  HY02007: detail,
  HY02012: detail,
  HY02019: contentList('cardItems'),
  HY02020: contentList('cardParts'),
})
