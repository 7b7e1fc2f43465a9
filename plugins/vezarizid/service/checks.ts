// What service-type bills are checked for. Each check tells the user and answers yes or no; a screen lists its own.
import { forceToNumber } from '@shared/helpers/numbers'
import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { setEJWH } from '@shop/bills/checks'
import { checkStorage, checkTimeAndMoney } from '@shop/bills/lineChecks'
import { type BillKey, isSettled } from '@shop/bills/records'
import type { CardInfo } from '@shop/cards/records'
import { checkItemMustDispach, checkSelData, type ChosenField } from '@shop/core/checks'
import { ticked } from '@shop/lines/frame/section'
import { setTaker } from '@shop/lines/parts/partSection'
import { acceptsLoss } from '@shop/lines/parts/stockMoves'
import { checkAgioState, checkCardNum } from '@shop/pricing/limits'
import { isAdjustment } from '@shop/pricing/lineKinds'
import type { Item } from '@shop/pricing/records'
import { figure, sumOf } from '@shop/pricing/rounding'
import { repairersOf } from '@shop/pricing/shares'
import { openRepairsOf } from '@shop/ui/bills/carChecks'
import type { ServiceBill } from './records'
import { serviceBillApi } from './serviceBillApi'

export const INVALID_FORM = '请检查必填项内容'

export const wantsQualityCheck = () => shopOption(400072) === '1'
export const wantsExactShares = () => shopOption(400070) === '1'
const allowsOneBillACar = () => shopOption(400035) === '1'

const alerted = (text: string, title: string) => dialog.alert(text, title).then(() => false)

// Before a save

export const hasCar = ({ master }: ServiceBill) => !!master.CarID || refuse('请选择车辆', 'party')
export const hasPlate = ({ master }: ServiceBill) => !!master.CarCode || refuse('请添加车牌号', 'party')

export const isNotNegative = ({ master }: ServiceBill) =>
  figure(master.BillMoneySum) >= 0 || refuse('其他费用金额过大(负数)，导致单据金额小于0，请重新录入')

/**
 * `open` are the car's unsettled bills. They count when the car `enters`, with its bill's first save. The bill itself may be
 * among them, if the answer to that save was lost.
 */
export async function isNotInShop(
  { ID, BillNo, CarCode }: BillKey & { CarCode: string },
  open: Promise<{ ID?: string }[]>,
  enters = !BillNo,
) {
  const others = (await open).filter((bill) => bill.ID !== ID)
  const isFree = !enters || !allowsOneBillACar() || !others.length
  return isFree || refuse(`监测到车辆【${CarCode}】已在厂,不可重复进厂`)
}

/** The same among the repairs. */
export const isNotInRepair = ({ master }: ServiceBill, enters?: boolean) =>
  isNotInShop(master, openRepairsOf(master.CarCode, master.BillNo), enters)

export const hasCycleEnd = ({ master }: ServiceBill) =>
  !master.ServiceCycleID || !!master.ExceptCompletionDate || refuse('请选择预计完工时间', 'ExceptCompletionDate')

/** Warehouses, the number of cards, and the discounts. */
export const linesHold = (bill: ServiceBill, cardInfo?: CardInfo) =>
  checkStorage(bill) && checkCardNum(bill) && checkAgioState(bill, cardInfo)

export const MAIN_CHOICES: ChosenField[] = ['BusinessCategory', 'InvoiceType']
export const ALL_CHOICES: ChosenField[] = [...MAIN_CHOICES, 'EngineOilLevel', 'OilName']
/** For adjustments and returns: their forms have no oil level, so nobody could mend one that has left its list. */
export const LATER_CHOICES: ChosenField[] = [...MAIN_CHOICES, 'OilName']

export function choicesHold({ master }: ServiceBill, fields: ChosenField[], stale = ':原保存值已无法使用') {
  const { result, remark, field } = checkSelData(master, fields)
  return result || refuse(remark + stale, field)
}

export const itemsAreNamed = ({ Item }: ServiceBill) =>
  Item.every(({ ItemName, ItemCode }) => ItemName && ItemCode) || refuse('项目编码/项目名称 不能为空')

export const sharesAddUp = (bill: ServiceBill) => checkTimeAndMoney(bill, wantsExactShares())

// Before a settlement

export async function isDispatched({ Item, Repairer }: ServiceBill) {
  const missing = checkItemMustDispach(Item, Repairer)
  return !missing.length || alerted(missing.join('\n'), '警告')
}

export const acceptsBelowCost = async ({ Part }: ServiceBill) => acceptsLoss(ticked(Part))

/** With the user's yes, the operator becomes the taker of the parts that have none. */
export async function hasTakers({ Part }: ServiceBill) {
  const untaken = Part.filter((line) => !isAdjustment(line) && !line.GetPartEmpName)
  if (!untaken.length) return true
  const question = '检测到用料未选择领料人!\n是否使用当前操作员作为领料人?'
  const agreed = await dialog.confirm(question, { confirmText: '是', cancelText: '否' })
  if (agreed) for (const line of untaken) setTaker(line, stored.loginUserinfo.get()!)
  return agreed
}

export const passedQualityCheck = ({ master }: ServiceBill) =>
  !wantsQualityCheck() || figure(master.CheckQAPassed) > 1 || refuse('质检合格才能结算')

export const isWashed = ({ master }: ServiceBill) =>
  !master.FlagWashRequired || master.FlagWashFinished || refuse('未完成洗车')

export async function acceptsOverAssignment(bill: ServiceBill) {
  const exceeds = (line: Item, share: 'AssignManHour' | 'AssignItemMoney', whole: unknown) =>
    forceToNumber(sumOf(repairersOf(bill, line), (row) => row[share]) - figure(whole), 6) > 0
  const over = bill.Item.find(
    (line) =>
      repairersOf(bill, line).length &&
      (exceeds(line, 'AssignManHour', line.ManHour) || exceeds(line, 'AssignItemMoney', line.TaxInMoney)),
  )
  return !over || dialog.confirm(`[${over.ItemName}]项目的分配工时或金额大于对应项目的工时或金额。确定要继续吗?`)
}

/** The bill's wash has to be settled first. A wash bill that the server does not know is passed over. */
export async function washIsSettled({ master: { WashBillNo } }: ServiceBill) {
  const wash = WashBillNo && (await serviceBillApi.checkWashBillState({ BillNo: WashBillNo }))
  return !wash || isSettled(wash) || alerted(`洗车单【${WashBillNo}】还未结算，请先结算洗车单`, '提示')
}

/** When the server refuses, its refusal is thrown and ends the command. */
export async function passesUploadCheck({ master: { ID, BillNo, BusinessCategory } }: ServiceBill) {
  if (setEJWH(BusinessCategory)) await serviceBillApi.ejwhCheck({ BillID: ID, BillNo })
  return true
}
