// The rows of the item editor, and what follows from each.
import type { FormField } from '@shared/ui/form/fields'
import { typedFigure } from '@shop/lines/frame/fields'
import { itemRows } from '@shop/lines/items/itemPopup'
import { isPriceLocked, type ItemSection } from '@shop/lines/items/itemSection'
import { returnedMoney } from '@shop/lines/serviceLines'
import { getItemPerf, paySeller } from '@shop/pricing/commission'
import { itemTaxOutMoney, itemTaxOutPrice } from '@shop/pricing/itemMoney'
import { isPrepriced } from '@shop/pricing/lineKinds'
import type { Item } from '@shop/pricing/records'
import { setRepairPerf, setWorkers } from '@shop/pricing/shares'
import WorkStationRow from '../head/WorkStationRow.vue'

type Row = FormField<Item>

/** The seller and the technicians get what the line now earns. */
export function payPeople({ bill }: ItemSection, line: Item) {
  // The seller is paid from the line alone, while the technicians' shares need the bill as well.
  paySeller(line)
  setWorkers(bill, line)
}

/**
 * Takes the shared item rows, adds the net and cost figures, and returns them in three groups.
 * `chooseState` is passed through to the shared rows.
 */
export function itemFields(section: ItemSection, chooseState: (line: Item) => unknown) {
  const { kind, bill } = section
  const { hours, discount, prices, listPrices, state } = itemRows(section, chooseState)

  // A prepriced line keeps its figures, unless the kind of bill reprices everything.
  const keepsMoney = (line: Item) => isPrepriced(line) && !kind.repricesAll
  const recomputing = (row: Row): Row => ({
    ...row,
    // The row's own handler has to run first, because the shares are worked out from the money it
    // leaves on the line. Where the line keeps its money, neither runs.
    onChange(line) {
      if (keepsMoney(line)) return
      row.onChange?.(line)
      payPeople(section, line)
    },
  })
  const disabled = (line: Item) => isPriceLocked(line, kind)
  const net: Row[] = [
    typedFigure('TaxOutPrice', '不含税单价', { disabled, onChange: itemTaxOutPrice }),
    typedFigure('TaxOutMoney', '不含税金额', {
      disabled,
      props: returnedMoney(kind, '不含税金额'),
      onChange: itemTaxOutMoney,
    }),
  ]
  // Stays outside `recomputing`, which would skip getItemPerf on a line that keeps its money. The
  // commission is worked out anew from the cost on such a line too, and just the payment of the
  // people is left out.
  const cost = typedFigure<Item>('CostMoney', '成本金额', {
    props: returnedMoney(kind, '成本金额'),
    onChange(line) {
      getItemPerf(line)
      if (!keepsMoney(line)) payPeople(section, line)
    },
  })

  return {
    money: [...[...hours, ...discount, ...prices, ...listPrices, ...net].map(recomputing), cost],
    commission: [
      typedFigure<Item>('WorkerActualPerf', '实际施工提成', { onChange: (line) => setRepairPerf(bill, line) }),
    ],
    others: [
      ...state,
      { field: 'WorkStation', label: '当前工位', control: WorkStationRow },
      { field: 'FlagSelfCheck', label: '自检', control: 'switch' },
      { field: 'FlagNoPrint', label: '不打印', control: 'switch' },
    ] satisfies Row[],
  }
}
