import { newGuid } from '@shared/helpers/ids'
import { put } from '@shared/helpers/records'
import { reportUncaught } from '@shared/server/failure'
import { where } from '@shared/server/listQuery'
import { listPrices } from '@shop/bills/listPrices'
import { useCommands } from '@shop/bills/useCommands'
import { SERVICE, TRANSFER_OUT, TRANSFER_REQUEST } from '@shop/core/billTypes'
import { isTraceabilityOn } from '@shop/core/traceability'
import { asPrice, figure } from '@shop/pricing/rounding'
import { computed, reactive } from 'vue'
import { partApi } from '../partApi'
import type { PartSelectorQuery } from '../pickers'
import type { PartSelectorLine, PartUnit } from '../records'
import { type ListedPart, type OfferedPart, offerPart, partSelectorLine, setListPrice, unitOf } from './lines'
import { useSelection } from './selection'

/** These openers only want one part, to put into the line of a package or a card. */
const SEARCH_ONLY = ['meal_select_part', 'card_part']
const SINGLE = [...SEARCH_ONLY, 'examination_select_part', 'easyPayDetail']

/** The bill part selector's rows: their prices, units and quantities, and the lines that they become. */
export function usePartOffers(query: Partial<PartSelectorQuery>) {
  const { paramName = '', ClientId: ClientID } = query
  const BillType = query.BillType || SERVICE
  const isSingle = SINGLE.includes(paramName)
  const { chosen, twinOf, add, remove, finish } = useSelection<OfferedPart>(({ PartID }) => PartID)
  const lines = computed(() => chosen.value.map((row) => partSelectorLine(row, query)))

  async function addPrices(rows: OfferedPart[]) {
    const type = Number(BillType) === TRANSFER_REQUEST ? SERVICE : BillType
    for (const [ID, price] of await listPrices(rows, { ClientID, BillType: type })) {
      const row = rows.find((row) => row.ID === ID)
      if (row) setListPrice(row, price)
    }
  }

  /** A part that was chosen under an earlier search is listed as it was left. */
  function offer(parts: ListedPart[]) {
    const rows = parts.map((part) => reactive(offerPart(part, newGuid(), query)))
    if (rows.length) addPrices(rows).catch(reportUncaught)
    return rows.map((row) => twinOf(row) ?? row)
  }

  function count(row: OfferedPart, quantity: unknown) {
    if (isSingle && figure(quantity)) for (const other of chosen.value) count(other, 0)
    row.num = figure(quantity)
    if (row.num) add(row)
    else remove(row)
  }

  const { fill, run } = useCommands()

  async function takeUnit(row: OfferedPart, unit: PartUnit) {
    if (unit.Unit === row.Unit) return
    const price = await partApi.getPartPrice({ ID: '', PartID: row.PartID, ClientID, BillType, Unit: unit.Unit })
    // 0 means that the unit has no price of its own: it is not free.
    const listPrice = figure(price) || asPrice((figure(row.oldPrice) * unit.UnitMultiple) / row.UnitMultiple)
    put(row, unitOf(unit))
    setListPrice(row, listPrice)
  }

  async function completed(lines: PartSelectorLine[]) {
    const PartID = lines.map((line) => line.PartID).join()
    const lineOf = (id: string) => lines.find((line) => line.PartID === id) ?? {}
    if (lines.length && isTraceabilityOn()) {
      const codes = await partApi.setZhuiSuCode({ param: [where('partid', '()', PartID)] }).catch(reportUncaught)
      for (const { PartID, TraceCode } of codes ?? []) put(lineOf(PartID), { TraceCode })
    } else if (Number(query.BillType) === SERVICE) {
      for (const { PartID: id, ClientID, ClientName } of await partApi.getSupply4Part({ PartID }))
        put(lineOf(id), { ClientID, ClientName })
    }
    return lines
  }

  return {
    BillType,
    isSingle,
    isSearchOnly: SEARCH_ONLY.includes(paramName),
    offersUnits: !isSingle && ![TRANSFER_REQUEST, TRANSFER_OUT].includes(Number(BillType)),
    chosen,
    lines,
    offer,
    count,
    /** The row shows its unit with the price; `confirm` waits for both. */
    changeUnit: (row: OfferedPart, unit: PartUnit) => fill(() => takeUnit(row, unit)),
    confirm: () => run(async () => finish(await completed(lines.value))),
  }
}
