// An outside order names its party and its goods in its own words. An import first ties each to a local record.
import { clone } from '@shared/helpers/records'
import { type Screen, usePicker } from '@shared/screens'
import { refuse } from '@shared/ui/form/refusal'
import { customerScreens } from '@shop/customers/routes'
import { useCataloguePickers } from '@shop/parts/pickers'
import { supplierScreens } from '@shop/suppliers/routes'
import type { ClientRow } from '@shop/ui/customers/records'
import { reactive } from 'vue'
import type { PartTie, PartyTie } from '../records'

/** An outside line, as a matching screen shows it. */
export interface ShownLine {
  name: string
  code?: string
  price: number
  amount: number
  money: number
  isMatched: boolean
  local: PartTie
  /** A part is chosen by a tap on the local one only. */
  byLocal?: true
  /** Only where lines are ticked. */
  checked?: boolean
}

/** The order that the list has handed over. What is tied here reaches the list when that loads again. */
export const handedOrder = <Order extends object>(item?: Order) => item && (reactive(clone(item)) as Order)

export const matchText = (isMatched: unknown) => (isMatched ? '已匹配' : '未匹配')

/** Names the first line that is still untied. */
export function allTied<Line>(lines: Line[], tie: keyof Line, objection: (line: Line) => string) {
  const untied = lines.find((line) => !line[tie])
  return !untied || refuse(objection(untied))
}

export function useTiePickers() {
  const pick = usePicker()
  const { pickParts } = useCataloguePickers()
  const party =
    (screen: Screen<object, { item: ClientRow }>, paramName: string) =>
    (take: (party: Required<PartyTie>) => unknown) =>
      pick(screen, { isSelector: true, paramName }, ({ ClientID, ClientCode, ClientName }) =>
        take({ ClientID, ClientCode, ClientName }),
      )

  return {
    pickSupplier: party(supplierScreens.supplierSelector, 'supplerQuery'),
    pickCustomer: party(customerScreens.clientQuery, 'wxSelectClient'),
    // Under this name the selector lets one part be chosen.
    pickPart: (take: (part: Required<PartTie>) => unknown) =>
      pickParts({ paramName: 'easyPayDetail', cardInfo: {} }, ([part]) => {
        const { PartID, PartCode, PartName } = part!
        return take({ PartID, PartCode, PartName })
      }),
  }
}
