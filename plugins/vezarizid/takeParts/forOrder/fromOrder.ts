// What a take-part bill gets from its repair order.
import { sameId } from '@shared/helpers/records'
import type { useScreen } from '@shared/screens'
import { headStorage, taxRateOf } from '@shop/bills/defaults'
import { Source } from '@shop/pricing/lineKinds'
import { countsMoreThan } from '@shop/pricing/partMoney'
import { asQuantity, figure } from '@shop/pricing/rounding'
import type { WriteOff } from '@shop/bills/records'
import type { ServiceHead } from '@shop/service/records'
import { FROM_ORDER, isBack, type OrderPart, type TakeBill, type TakeHead, type TakeLine } from '../records'
import { takePartApi } from '../takePartApi'

export const headOfOrder = (order: ServiceHead): Partial<TakeHead> => ({
  ...Object.fromEntries(FROM_ORDER.map((field) => [field, order[field] ?? ''])),
  ...headStorage(),
  ServiceBillID: order.ID,
  ServiceBillNo: order.BillNo,
  ServiceBillDate: order.BillDate,
  ServiceName: order.PersonName,
  BillKind: order.BillKind,
  TaxRate: taxRateOf(order.InvoiceType),
  CardID: order.MCardID ?? '',
  CardCode: order.MCardCode ?? '',
})

/** A return offers all that can still come back. */
export function partOfOrder(row: OrderPart, goesBack: boolean, writeOffs: WriteOff[]) {
  const part = { ...row, ServiceDetailID: row.DetailID, calculate: true }
  if (goesBack) part.Amount = 0 - figure(row.CanBackAmount)
  const delivered = writeOffs.find(({ DetailID }) => DetailID === row.DetailID)
  if (!delivered) return part
  const { OpBillID, OpBillNo, OpDetailID } = delivered
  return { ...part, OpBillType: Source.weChatOrder, OpBillID, OpBillNo, OpDetailID }
}

/**
 * A colleague may have taken the same parts since they were listed, or some of them; an adviser may need fewer by now; or
 * they may stand on a forgotten draft. All that is taken is charged.
 */
export async function acceptsRepeats({ master, Part }: TakeBill, screen: Pick<ReturnType<typeof useScreen>, 'ask'>) {
  // A taken line names that of the order as its `ServiceDetailID`.
  const sourceOf = ({ ServiceDetailID, DetailID }: TakeLine) => ServiceDetailID || DetailID
  const listed = Part.filter(sourceOf)
  if (isBack(master) || !master.ServiceBillID) return true
  const { rows } = await takePartApi.takePart_bottom({ OutType: 0, BillID: master.ServiceBillID })
  const waitingFor = (line: TakeLine) => rows.find(({ DetailID }) => sameId(DetailID, sourceOf(line)))

  const repeated = listed.filter((line) => !waitingFor(line))
  const names = [...new Set(repeated.map(({ PartName }) => PartName))].join('、')
  const objections = names ? [`维修单已没有待领的${names}，可能已被领出。`] : []
  for (const line of listed) {
    const { Amount, Unit, UnitMultiple } = waitingFor(line) ?? line
    if (countsMoreThan(figure(Amount) * (figure(UnitMultiple) || 1), line))
      objections.push(`维修单只待领${asQuantity(Amount)}${Unit}${line.PartName}，本单要领${line.Amount}${line.Unit}。`)
  }
  // Whoever has deleted a line and then scans its part: the repair charges for what it planned, and for this one.
  const leftOut = rows.filter(({ DetailID }) => !listed.some((line) => sameId(DetailID, sourceOf(line))))
  const added = Part.filter((line) => !sourceOf(line))
  const again = added.filter((line) => leftOut.some(({ PartID }) => sameId(PartID, line.PartID)))
  for (const name of new Set(again.map(({ PartName }) => PartName)))
    objections.push(`${name}是另外添加的，维修单中还有一份待领，可能重复收费。请删除后从“接待用料”领取。`)
  // Or adds another of its kind in its place. Whoever has chosen a 替换件 has been told.
  const others = added.filter((line) => !line.PreID && !again.includes(line))
  for (const { PartName, PartTypeInnerCode: kind } of leftOut) {
    const instead = kind && others.find(({ PartTypeInnerCode }) => PartTypeInnerCode === kind)
    if (instead)
      objections.push(`维修单中的${PartName}还未领。如由${instead.PartName}代替，请通知服务顾问核对，以免重复收费。`)
  }
  return !objections.length || screen.ask([...objections, '确定仍要领料吗？'].join('\n'), { danger: true })
}
