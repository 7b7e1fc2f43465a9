// A service bill takes its parts out of stock and puts them back. Only the server says where a line is.
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { passes } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { checkPartState, checkStorage } from '@shop/bills/lineChecks'
import type { BillRecord } from '@shop/bills/records'
import type { Bill } from '@shop/bills/useBill'
import { partApi } from '@shop/parts/partApi'
import { isAdjustment, isCustomers } from '@shop/pricing/lineKinds'
import { isBelowCost } from '@shop/pricing/partMoney'
import type { Part } from '@shop/pricing/records'
import { shallowReactive } from 'vue'
import { ticked } from '../frame/section'
import { isOut, type PartSection, setTaker } from './partSection'

/** What an editor lends its part section, so that it can save the bill before lines are moved. */
export interface StockEditor {
  bill: Pick<Bill<BillRecord & { Part: Part[] }>, 'record' | 'run' | 'store' | 'reload'>
  validate(): boolean
}

export const OUT = 0
export const BACK = 1
const INVALID = '请检查必填项内容'

/** A line's button turns into its opposite. Who taps once more just then has not seen that, and must not undo the move. */
const UNSEEN = 600
export const justMoved = shallowReactive(new Set<string>())

export function acceptsLoss(lines: Part[]) {
  const losing = lines.filter((line) => !isOut(line) && !isAdjustment(line) && isBelowCost(line))
  const names = [...new Set(losing.map(({ PartName }) => PartName))].join('、')
  return !names || dialog.confirm(`商品名称为${names}的商品，低于成本价，继续么？`, { danger: true })
}

/** Saves the bill and moves the lines. Once they have moved, `finish` brings the bill up to date. */
export async function move(
  { bill }: Pick<StockEditor, 'bill'>,
  lines: Part[],
  Flag: typeof OUT | typeof BACK,
  finish: () => unknown = bill.reload,
) {
  const operator = stored.loginUserinfo.get()
  const untaken = Flag === OUT ? lines.filter((line) => !isOut(line) && !line.GetPartEmpName) : []
  if (operator) for (const line of untaken) setTaker(line, operator)
  const moved = lines.map(({ ID }) => ID)
  await bill.store()

  const { master, Part } = bill.record
  // Sent again after a lost answer, they would leave the warehouse twice.
  const isThere = (line: Part) => isOut(line) === (Flag === OUT)
  const ids = Part.filter((line) => moved.includes(line.ID) && !isThere(line)).map(({ ID }) => ID)
  if (ids.length) await partApi.partOut_Inner({ ID: master.ID, DetailID: ids.join(','), Flag }, true)
  toast.succeed(Flag === OUT ? '出库成功!' : '退库成功!')
  await finish()
  for (const ID of moved) justMoved.add(ID)
  setTimeout(() => moved.forEach((ID) => justMoved.delete(ID)), UNSEEN)
}

export function stockMoves(section: PartSection, lent: () => StockEditor | undefined) {
  /** Without an editor there is nobody who could check and save the bill. */
  function command(work: (editor: StockEditor) => Promise<unknown>) {
    const editor = lent()
    return editor ? editor.bill.run(() => work(editor)) : toast.info(INVALID)
  }
  const isValid = (editor: StockEditor) => passes(!editor.validate() && INVALID)
  const hasTicks = () => checkPartState(section.bill, 'hasSeled')
  const mayMove = (Flag: typeof OUT | typeof BACK) =>
    checkStorage(section.bill) && checkPartState(section.bill, 'takePart', Flag)

  return {
    outStorage: (line: Part) =>
      passes(
        isCustomers(line) && `‘${line.PartName}’为自备配件不允许出库`,
        isAdjustment(line) && '调整用料不允许出库',
      ) &&
      command(async (editor) => {
        const goesOn = isValid(editor) && (await acceptsLoss([line])) && checkStorage(section.bill)
        if (goesOn && passes(isOut(line) && '该商品已出库!')) await move(editor, [line], OUT)
      }),

    inStorage: (line: Part) => command(async (editor) => checkStorage(section.bill) && move(editor, [line], BACK)),

    takePart: () =>
      hasTicks() &&
      command(async (editor) => {
        const lines = ticked(section.bill.Part)
        if (isValid(editor) && (await acceptsLoss(lines)) && mayMove(OUT)) await move(editor, lines, OUT)
      }),

    returnPart: () =>
      hasTicks() && command(async (editor) => mayMove(BACK) && move(editor, ticked(section.bill.Part), BACK)),
  }
}
