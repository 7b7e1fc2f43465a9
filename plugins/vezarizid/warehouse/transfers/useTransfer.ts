// What the three transfer editors do alike. Each brings its own checks, in its own order.
import { onShown, usePicker, useScreen } from '@shared/screens'
import { where, type ListQuery, type Page } from '@shared/server/listQuery'
import { Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { setBillDate } from '@shop/bills/checks'
import { priceLinesFor } from '@shop/bills/party'
import { mayBeReplaced, refuse, useLeaveQuestion } from '@shop/bills/questions'
import type { BillKey } from '@shop/bills/records'
import type { Bill } from '@shop/bills/useBill'
import { partChangeStorage } from '@shop/lines/insertion/partLine'
import type { MoveHead, SourceHead, Transfer, TransferLine } from '../records'

interface Road {
  /** The checks of a save, after that of the right to add. */
  isReady(): boolean
  /** Completes the lines of a draft that was opened. */
  opened(lines: TransferLine[]): Promise<unknown>
  /** Of the saved bill: before the question, and after it. */
  mayAsk?(): boolean
  maySettle?(): Promise<boolean>
  /** Not waited for. */
  tell?(): unknown
}

export function useTransfer<Whole extends Transfer>(bill: Bill<Whole>, road: Road) {
  const { isReady, opened, mayAsk = () => true, maySettle = async () => true, tell } = road
  const leave = useLeaveQuestion(() => bill.isChanged)
  const screen = useScreen()
  const pick = usePicker()
  const ask = (question: string) => screen.isTop() && dialog.confirm(question, { title: '提示' })
  // The discount of the customer who was served last is not the other company's.
  priceLinesFor(() => ({}))

  const reopen = (key: BillKey) =>
    bill.fill(async () => {
      await bill.open(key, ({ master }) => setBillDate<'BillDate'>(master, 'BillDate'))
      await opened(bill.record.details).finally(bill.markUnchanged)
    })

  async function checkAndStore() {
    if (!bill.mayStore() || !isReady()) return false
    await bill.store()
    return true
  }

  async function save() {
    if (await checkAndStore()) toast.succeed('保存成功')
  }

  function finish() {
    void tell?.()
    toast.succeed('结算完成')
    return leave()
  }

  async function settle() {
    const isAgreed = (await checkAndStore()) && mayAsk() && (await ask('您确定要结算单据吗？'))
    if (isAgreed && bill.may(Right.settle) && (await maySettle())) await bill.settle(finish)
  }

  async function discard() {
    if (!bill.may(Right.void) || !(await ask('您确定要作废单据吗？'))) return
    await bill.void(() => {
      if (bill.record.master.BillNo) toast.succeed('删除成功')
      bill.start()
    })
  }

  const drafts = async () =>
    bill.may(Right.modify) &&
    (await mayBeReplaced(bill.isChanged, checkAndStore)) &&
    screen.isTop() &&
    pick('/alloQueryTemp', { paramName: 'history', billType: String(bill.kind.type) }, reopen)

  const actions = [
    { text: '保存', onClick: save },
    { text: '结算', onClick: settle },
  ]
  const more = [
    { text: '打开', onClick: drafts },
    { text: '作废', onClick: discard },
  ]
  return { reopen, commands: { drafts, actions, more } }
}

export function hasQuantities(lines: TransferLine[]) {
  const empty = lines.find(({ Amount }) => !(Amount > 0))
  return !empty || refuse(`“${empty.PartName}”的数量必须大于0`)
}

/** `objection` words the refusal of the first line that takes more than its source has open. */
export function staysWithin(
  lines: TransferLine[],
  open: 'CanOutAmount' | 'CanInAmount',
  objection: (line: TransferLine) => string,
) {
  const over = lines.find((line) => line.Amount > (line[open] ?? Infinity))
  if (over) toast.failed(objection(over))
  return !over
}

/** Gives the lines their stock, cost and location in a warehouse. */
export const placeLines = (lines: TransferLine[], StorageID: string) =>
  Promise.all(lines.map((line) => partChangeStorage(line, StorageID, { transfer: true })))

export const refreshStock = (lines: TransferLine[]) =>
  Promise.all(
    lines.map((line) => partChangeStorage(line, line.StorageID ?? '', { transfer: true, keepLocation: true })),
  )

const MOVE_ALL = `请确认：是否要更改整个清单的仓库名称为 '所选仓库 '?

提示：选择‘确定’，将本单中所有的明细记录中的仓库更新为所选仓库;
选择‘取消’，现有的明细记录仓库保持不变，新输入的记录中的仓库将自动赋值为所选仓库？`

/** The lines move together or not at all. */
export async function offerToMoveLines(bill: Bill<Transfer<MoveHead>>) {
  const { master, details } = bill.record
  if (!details.length || !(await dialog.confirm(MOVE_ALL, { title: '确认切换仓库' }))) return
  await bill.fill(async () => {
    const moved = details.map((line) => ({ ...line }))
    await placeLines(moved, master.StorageID)
    bill.record.details = moved
  })
}

/** A notice in the chat opens the editor with the number of the bill that it is to follow. */
export function onNoticeOpened(
  bill: Bill<Transfer<MoveHead>>,
  sources: (query: ListQuery) => Promise<Page<SourceHead>>,
  take: (row: SourceHead) => Promise<unknown>,
) {
  const { billNo, paramName } = useScreen<{ billNo: string; paramName: string }>().query
  onShown(({ first }) => {
    if (!first || paramName !== 'chatItem' || !billNo) return
    return bill.begin(async () => {
      const [row] = (await sources({ param: [where('BillNo', ': ', billNo)] })).rows
      if (row && (!row.OpNo || row.OpNo === billNo)) await take(row)
    })
  })
}
