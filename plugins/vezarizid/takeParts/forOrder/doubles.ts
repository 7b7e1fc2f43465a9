// What is taken for a repair order is charged there. Nothing must be taken twice, or charged beside what it replaces.
import { sameId } from '@shared/helpers/records'
import type { Asking } from '@shared/screens'
import { isSame } from '@shop/bills/changes'
import { isAdjustment } from '@shop/pricing/lineKinds'
import { countsMoreThan } from '@shop/pricing/partMoney'
import { asQuantity, figure } from '@shop/pricing/rounding'
import { serviceBillApi } from '@shop/service/serviceBillApi'
import { isBack, type OrderPart, type TakeBill, type TakeHead, type TakeLine } from '../records'
import { takePartApi } from '../takePartApi'

const namesOf = (lines: TakeLine[]) => [...new Set(lines.map(({ PartName }) => PartName))]

/** A taken line names that of the order as its `ServiceDetailID`. */
const sourceOf = ({ ServiceDetailID, DetailID }: TakeLine) => ServiceDetailID || DetailID

const isFor =
  ({ DetailID }: OrderPart) =>
  (line: TakeLine) =>
    sameId(DetailID, sourceOf(line))

/**
 * A colleague may have taken the same since it was listed, or some of it; an adviser may need fewer by now; or it may stand on
 * a forgotten draft.
 */
function moreThanWaits(listed: TakeLine[], waiting: OrderPart[]) {
  const waitingFor = (line: TakeLine) => waiting.find((row) => isFor(row)(line))
  const taken = namesOf(listed.filter((line) => !waitingFor(line))).join('、')
  const tooMany = listed.flatMap((line) => {
    const { Amount, Unit, UnitMultiple } = waitingFor(line) ?? line
    const isMore = countsMoreThan(figure(Amount) * (figure(UnitMultiple) || 1), line)
    return isMore
      ? `维修单只待领${asQuantity(Amount)}${Unit}${line.PartName}，本单要领${line.Amount}${line.Unit}。`
      : []
  })
  return taken ? [`维修单已没有待领的${taken}，可能已被领出。`, ...tooMany] : tooMany
}

/** The order goes on charging for what it has planned, also when the store has deleted that line and added another. */
function besidePlanned(added: TakeLine[], leftOut: OrderPart[]) {
  const isPlanned = (line: TakeLine) => leftOut.some(({ PartID }) => sameId(PartID, line.PartID))
  const again = namesOf(added.filter(isPlanned)).map(
    (name) => `${name}是另外添加的，维修单中还有一份待领，可能重复收费。请删除后从“接待用料”领取。`,
  )
  // Another make of it may be meant to take its place. Whoever has chosen a 替换件 has been told.
  const isLike = (line: TakeLine) => leftOut.some(({ PartName }) => PartName === line.PartName)
  const others = namesOf(added.filter((line) => !line.PreID && !isPlanned(line) && isLike(line))).map(
    (name) => `维修单待领的是另一种${name}。如由本单添加的代替，请通知服务顾问核对，以免重复收费。`,
  )
  return [...again, ...others]
}

/** The workshop may have entered the part as an adjustment line. That one is charged too, but never waits to be taken. */
async function besideAdjusted({ ServiceBillID: ID = '', ServiceBillNo: BillNo = '' }: TakeHead, added: TakeLine[]) {
  const { Part } = added.length ? await serviceBillApi.getBillInfo({ ID, BillNo }) : {}
  const adjusted = Part?.filter(isAdjustment) ?? []
  return namesOf(added.filter(({ PartID }) => adjusted.some((line) => sameId(line.PartID, PartID)))).map(
    (name) => `维修单中已有调整商品${name}，领料后会再收费一次。请通知服务顾问删除调整商品，以免重复收费。`,
  )
}

const partsWaiting = async ({ master }: TakeBill) =>
  (await takePartApi.takePart_bottom({ OutType: 0, BillID: master.ServiceBillID })).rows

export async function acceptsDoubles(bill: TakeBill, screen: Asking) {
  const { master, Part } = bill
  if (isBack(master) || !master.ServiceBillID) return true
  const rows = await partsWaiting(bill)
  const listed = Part.filter(sourceOf)
  const added = Part.filter((line) => !sourceOf(line))
  const leftOut = rows.filter((row) => !listed.some(isFor(row)))
  const objections = [
    ...moreThanWaits(listed, rows),
    ...besidePlanned(added, leftOut),
    ...(await besideAdjusted(master, added)),
  ]
  return !objections.length || screen.ask([...objections, '确定仍要领料吗？'].join('\n'), { danger: true })
}

/**
 * The last question before the parts leave may stand for as long as a phone call, while a colleague hands out the same. Called
 * before it, this gives what is to be asked after it.
 */
export async function watchDoubles(bill: TakeBill, screen: Asking) {
  if (isBack(bill.master)) return () => true
  const before = await partsWaiting(bill)
  return async () => isSame(before, await partsWaiting(bill)) || acceptsDoubles(bill, screen)
}
