import { forceToNumber } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import { refuse } from '@shared/ui/form/refusal'
import { isAdjustment, isAnyWeChatLine, isCardLine, isPackageLine, type LineMarks } from '@shop/pricing/lineKinds'
import type { Item, Part } from '@shop/pricing/records'

type Figure = number | string

type CheckedItem = Pick<Item, 'ID' | 'ItemName'> & Partial<Item>
type CheckedPart = LineMarks & Pick<Part, 'PartName' | 'selected' | 'StorageID' | 'FlagOut'>

interface Dispatch {
  ItemDetailID: string
  AssignManHour?: Figure
  AssignItemMoney?: Figure
}

const ticked = <Line extends { selected?: boolean }>(lines: Line[]) => lines.filter((line) => line.selected)

export function checkItemState({ Item }: { Item: CheckedItem[] }, mode: 'hasSeled' | 'hasPai') {
  if (mode === 'hasSeled') return ticked(Item).length > 0 || refuse('未选择任何项目!')
  return ticked(Item).every(({ Process }) => Number(Process) !== 0) || refuse('必须先对项目进行派工!')
}

function stockMoveObjection(lines: CheckedPart[], back: boolean) {
  const out = lines.filter(({ FlagOut }) => isOn(FlagOut))
  const names = `[${lines.map(({ PartName }) => PartName).join(',')}]`
  if (out.length && out.length < lines.length) return '商品出入状态不一致!'
  if (!back && out.length) return `${names}已出库!`
  if (back && out.length < lines.length) return `${names}未出库!`
  if (lines.some(isAdjustment)) return '调整的服务用料不能出库!'
}

function discountObjection(line: CheckedPart) {
  if (isPackageLine(line)) return '套餐商品不允许折扣授权!'
  if (isCardLine(line)) return '使用卡内商品后不允许折扣授权!'
  if (isAnyWeChatLine(line)) return '微信订单商品不允许折扣授权!'
}

/** `direction`, for "takePart": 0 out of stock, 1 back into it. */
export function checkPartState(
  { Part }: { Part: CheckedPart[] },
  mode: 'hasSeled' | 'takePart' | 'giveAgio',
  direction: 0 | 1 = 0,
) {
  const lines = ticked(Part)
  if (mode === 'hasSeled') return lines.length > 0 || refuse('未选择任何商品!')
  const objection =
    mode === 'takePart' ? stockMoveObjection(lines, direction === 1) : lines.map(discountObjection).find(Boolean)
  return !objection || refuse(objection)
}

/** Six decimals take away what binary fractions leave over: 0.1 and 0.2 hours make 0.3. */
function addsUpTo(shares: (Figure | undefined)[], whole?: Figure) {
  const sum = shares.reduce<number>((sum, share) => sum + forceToNumber(share), 0)
  return forceToNumber(sum, 6) === forceToNumber(whole, 6)
}

/** Where the shop demands it, the technicians' shares make up each dispatched item's hours and money. */
export function checkTimeAndMoney({ Item, Repairer }: { Item: CheckedItem[]; Repairer: Dispatch[] }, flag: boolean) {
  function isSharedOut({ ID, ItemName, ManHour, TaxInMoney }: CheckedItem) {
    const rows = Repairer.filter(({ ItemDetailID }) => ItemDetailID === ID)
    if (!rows.length) return true
    const [hours, money] = [rows.map((row) => row.AssignManHour), rows.map((row) => row.AssignItemMoney)]
    if (!addsUpTo(hours, ManHour)) return refuse(`[${ItemName}]的分配工时与项目工时不一致`)
    return addsUpTo(money, TaxInMoney) || refuse(`[${ItemName}]的分配金额与项目金额不一致`)
  }
  return !flag || Item.every(isSharedOut)
}

export const checkStorage = ({ Part }: { Part: CheckedPart[] }) =>
  Part.every(({ StorageID, PartName }) => StorageID || refuse(`${PartName}的仓库不能为空!`))
