// What a new goods line still lacks when it has been made of its record. Each kind of source has its own way.
import { put } from '@shared/helpers/records'
import { ADJUSTMENT, PURCHASE, RECEPTION, SALE, SERVICE } from '@shop/core/billTypes'
import { getCardAgio } from '@shop/pricing/discounts'
import { isPackageLine, isWeChatLine } from '@shop/pricing/lineKinds'
import { costOf, followCost, partAmount, partGivenMoney, partTaxInMoney, partTaxInPrice } from '@shop/pricing/partMoney'
import type { CardDiscounts, Part } from '@shop/pricing/records'
import { asMoney, asPrice, asQuantity, figure, negative } from '@shop/pricing/rounding'
import type { LinesHead } from './newLine'
import { attributesOf, getPartClient, getPartPrice, getStorageInfo, storageFor } from './partLookups'

/** The bill that a line comes to. */
export interface Target {
  head: LinesHead
  billType: number
  cardInfo?: CardDiscounts
}

export type Completion = (line: Part, target: Target) => Promise<unknown>

const SERVICE_BILLS = [SERVICE, ADJUSTMENT, RECEPTION]

/** What was ordered through WeChat keeps its price, and a part of a kit has the kit's. */
async function takeListPrice(line: Part, { head, billType }: Target) {
  const listed = await getPartPrice(line, head, billType)
  if (isWeChatLine(line)) return
  const price = figure(line.SuitTaxInPrice) || listed
  line.OldPrice = asPrice(price)
  line.OldMoney = asMoney(price * line.Amount)
}

/** In a shop that charges whole yuan, a price of 2.5 would become 3 if it were worked out of its rounded sum. */
function settlePrice(line: Part) {
  const price = asPrice(line.TaxInPrice)
  if (asMoney(price * line.Amount) !== asMoney(line.TaxInMoney)) return partTaxInMoney(line)
  line.TaxInPrice = price
  partTaxInPrice(line)
}

/** Places the line in the bill's warehouse. Only for a sale is the cost known before the goods leave. */
async function place(line: Part, { head, billType }: Target) {
  const StorageID = storageFor(head)
  if (!StorageID) return
  const { place, Location, CostPrice } = await getStorageInfo(line.PartID, StorageID)
  put(line, place, { Location, CostPrice })
  line.CostMoney = billType === SALE && !line.OpBillNo ? costOf(line) : 0
  if (!isPackageLine(line)) settlePrice(line)
  else if (SERVICE_BILLS.includes(billType)) put(line, await getPartClient(line.PartID))
}

/** The charged price stands; the factor follows from the list price. */
export const atListPrice: Completion = async (line, target) => {
  if (line.StorageID || !storageFor(target.head)) return
  if (!line.keepOriginPrice) await takeListPrice(line, target)
  await place(line, target)
}

/** For a record that comes with its list price. */
export const atKnownPrice: Completion = async (line, target) => line.StorageID || place(line, target)

export const whereItLay: Completion = async (line, target) => {
  if (!line.StorageID) return atListPrice(line, target)
  put(line, (await getStorageInfo(line.PartID, line.StorageID)).place)
}

/** For the contents of a card that is being opened, which have no warehouse. */
export const unplaced: Completion = async () => {}

/** A loaded part has no price yet, no supplier and no attributes. */
async function describe(line: Part, target: Target) {
  const [PartAttr, supplier] = await Promise.all([
    attributesOf(line),
    [SALE, PURCHASE].includes(target.billType) ? { ClientID: '', ClientName: '' } : getPartClient(line.PartID),
    takeListPrice(line, target),
  ])
  put(line, supplier, { PartAttr, Agio: getCardAgio('part', line, target.cardInfo) })
}

export const atCardPrice: Completion = async (line, target) => {
  await describe(line, target)
  await atKnownPrice(line, target)
}

export const atPriceOfToday: Completion = async (line, target) => {
  await describe(line, target)
  line.TaxInPrice = asPrice(line.OldPrice * line.Agio)
  line.TaxInMoney = asMoney(line.TaxInPrice * line.Amount)
  await place(line, target)
}

export function countNew(line: Part) {
  partAmount(line)
  followCost(line)
}

/** What comes back whole brings the money that it went for, which its rounded price may miss by a cent. */
export function countReturned(line: Part) {
  partGivenMoney(line)
  followCost(line)
}

/** The net money and the prices of a returned part stay positive. */
export function countChargedBack(line: Part) {
  partGivenMoney(line)
  // What comes back from a bill has the cost that was booked there.
  if (!line.BackServicePartdID) followCost(line)
  line.State = 'zifei'
  for (const field of ['Amount', 'BaseUnitAmount'] as const) line[field] = asQuantity(negative(line[field]))
  for (const field of ['TaxInMoney', 'TaxMoney', 'OldMoney', 'CostMoney'] as const)
    line[field] = asMoney(negative(line[field]))
}
