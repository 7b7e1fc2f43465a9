// The rows of the part editor, and its refusals.
import { put } from '@shared/helpers/records'
import { usePicker } from '@shared/screens'
import type { Employee } from '@shared/session/records'
import type { FormField } from '@shared/ui/form/fields'
import type { Objection } from '@shared/ui/form/refusal'
import { isTraceabilityOn } from '@shop/core/traceability'
import { tapped, typedFigure } from '@shop/lines/frame/fields'
import { priceRow } from '@shop/lines/goodsFields'
import type { PartKind } from '@shop/lines/parts/partKinds'
import { partRows } from '@shop/lines/parts/partPopup'
import * as rules from '@shop/lines/parts/partSection'
import { maySeeCost } from '@shop/parts/rights'
import { isAdjustment, isCardLine, isPackageLine, isWeChatLine } from '@shop/pricing/lineKinds'
import type { Part } from '@shop/pricing/records'
import { supplyScreens } from '@shop/supply/routes'
import { pickerScreens } from '@shop/ui/pickers/routes'

type Row = FormField<Part>

/**
 * Returns the first objection that holds, or something falsy when the price may be changed. A
 * fixed price comes before a missing right, and an adjustment needs no such right. The shared
 * check then runs with `guardsPrices` off, since the right has been judged here.
 */
export const referPriceObjection = (line: Part, kind: PartKind): Objection =>
  (rules.hasFixedPrice(line, kind) && rules.OUT_PRICE_FIXED) ||
  (!rules.mayChangePrices(kind) && !isAdjustment(line) && '没有修改服务用料价格的权限') ||
  rules.referPriceObjection(line, { ...kind, guardsPrices: false })

/** Without a quantity the net price cannot be derived from the money, so it starts as the price that was typed. */
const withNetPrice = (row: Row): Row => ({
  ...row,
  onChange(line) {
    // Has to come before the row's own handler, or it would overwrite a net price derived there.
    // With 113 typed and no quantity, the net price starts as 113.
    if (row.field === 'TaxInPrice') line.TaxOutPrice = line.TaxInPrice
    row.onChange?.(line)
  },
})

/**
 * Builds the rows of the part editor in three groups. The caller supplies the pickers for the unit
 * and the warehouse, while those for the seller, the taker and the trace code are made here and
 * write straight to the line that was tapped.
 */
export function usePartFields(section: rules.PartSection, pickers: Parameters<typeof partRows>[1]) {
  const pick = usePicker()
  const rows = partRows(section, pickers)

  /** A commission that was set by hand passes to the new person. */
  const person = (paramName: string, take: (line: Part, who: Employee) => Partial<Part>) => (line: Part) =>
    pick(pickerScreens.operatorPicker, { isSelector: true, paramName }, (who) => put(line, take(line, who)))
  // An actual commission of 0 counts as not set by hand. With a norm of 20, an actual 0 becomes
  // 20, while an actual 35 stays 35 for the new seller.
  const pickSeller = person('part_saller', (line, { EmpID, EmpName }) => {
    return { SellerID: EmpID, SellerName: EmpName, SellerActualPerf: line.SellerActualPerf || line.SellerNormPerf }
  })
  const pickTaker = person('part_worker', (line, { EmpID, EmpName }) => {
    return {
      GetPartEmpId: EmpID,
      GetPartEmpName: EmpName,
      WorkerActualPerf: line.WorkerActualPerf || line.WorkerNormPerf,
    }
  })
  const pickTraceCode = (line: Part) =>
    pick(
      supplyScreens.traceCodePicker,
      { partid: line.PartID, paramName: 'traceCode' },
      (row) => (line.TraceCode = row.TraceCode),
    )

  // Both net figures share one lock and pay the people again after a change.
  const net = { disabled: (line: Part) => rules.isPriceLocked(line, section.kind), onChange: rules.payPeople }
  // A card or WeChat line keeps its unit whatever the kind of bill, a package line just where the
  // kind does not reprice everything.
  const keepsUnit = (line: Part) =>
    rules.isAmountLocked(line, section.kind) ||
    isCardLine(line) ||
    isWeChatLine(line) ||
    (isPackageLine(line) && !section.kind.repricesAll)

  // Once a part is out, its warehouse and its taker are fixed, but the seller can still be
  // changed. The cost price appears for those who may see it and cannot be typed.
  return {
    goods: [
      ...rows.amount,
      tapped('Unit', '单位', pickers.unit, { disabled: keepsUnit }),
      tapped('StorageName', '仓库', pickers.warehouse, { disabled: rules.isOut }),
      ...rows.state,
    ] satisfies Row[],
    prices: [
      ...rows.lockedDiscount,
      ...rows.prices.map(withNetPrice),
      ...rows.listPrices,
      priceRow('TaxOutPrice', net),
      priceRow('TaxOutMoney', net),
      typedFigure('CostPrice', '成本单价', { when: maySeeCost, disabled: true }),
    ] satisfies Row[],
    others: [
      tapped('SellerName', '销售人', pickSeller),
      tapped('GetPartEmpName', '领料人', pickTaker, { disabled: rules.isOut }),
      ...rows.supplier,
      tapped('TraceCode', '追溯码', pickTraceCode, { when: isTraceabilityOn }),
      { field: 'FlagNoPrint', label: '不打印', control: 'switch' },
    ] satisfies Row[],
  }
}
