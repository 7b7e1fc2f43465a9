// What the three transfer editors do alike. Each brings its own checks, in its own order.
import { onShown, useScreen } from '@shared/screens'
import { where, type ListQuery, type Page } from '@shared/server/listQuery'
import { Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { setBillDate } from '@shop/bills/checks'
import { priceLinesFor } from '@shop/bills/party'
import { refuse } from '@shared/ui/form/refusal'
import type { Bill } from '@shop/bills/useBill'
import { useEditor } from '@shop/bills/useEditor'
import { partChangeStorage } from '@shop/lines/insertion/partLine'
import type { MoveHead, SourceHead, Transfer, TransferLine } from '../records'
import { warehouseScreens } from '../routes'

interface Steps {
  /** The checks of a save, after that of the right to add. */
  isReady(): boolean
  /** Looks up what a server doesn't store with the lines of a draft. */
  complete(lines: TransferLine[]): Promise<unknown>
  /** Runs after the save, before the user is asked whether to settle. Gets the lines as they were sent. */
  mayAsk?(sent: TransferLine[]): boolean
  /** Runs once the user has said yes. */
  maySettle?(): Promise<boolean>
  /** Tells others of the settled bill. Nothing waits for it. */
  tell?(): unknown
}

export function useTransfer<Whole extends Transfer>(bill: Bill<Whole>, steps: Steps) {
  const { isReady, complete, mayAsk = () => true, maySettle = async () => true, tell } = steps
  const screen = useScreen()
  const { begin, reopen, leave, mayGiveWay } = useEditor(bill, {
    opened({ master, details }) {
      setBillDate<'BillDate'>(master, 'BillDate')
      return complete(details)
    },
  })
  const ask = (question: string) => screen.ask(question, { title: '提示' })
  // The discount of the customer who was served last is not the other company's.
  priceLinesFor(() => ({}))

  async function checkAndSave() {
    if (!bill.mayStore() || !isReady()) return false
    const stocks = new Map(bill.record.details.map(({ ID, StorageAmount }) => [ID, StorageAmount]))
    await bill.save()
    bill.quietly(() => {
      for (const line of bill.record.details) line.StorageAmount = stocks.get(line.ID) ?? line.StorageAmount
    })
    return true
  }

  function finish() {
    void tell?.()
    toast.succeed('结算完成')
    return leave()
  }

  async function settle() {
    const { details } = bill.record
    const isAgreed = (await checkAndSave()) && mayAsk(details) && (await ask('您确定要结算单据吗？'))
    if (isAgreed && bill.may(Right.settle) && (await maySettle())) await bill.settle(finish)
  }

  const wantsVoid = async () => bill.may(Right.void) && ask('您确定要作废单据吗？')
  function voided() {
    if (bill.record.master.BillNo) toast.succeed('删除成功')
    return begin()
  }

  const drafts = async () =>
    bill.may(Right.modify) &&
    (await mayGiveWay(checkAndSave)) &&
    screen.goOn(warehouseScreens.transferDrafts, { paramName: 'history', billType: bill.kind.type })

  const actions = [
    { text: '保存', onClick: async () => (await checkAndSave()) && toast.succeed('保存成功') },
    { text: '结算', onClick: settle },
  ]
  const more = [
    { text: '打开', onClick: drafts },
    { text: '作废', onClick: async () => (await wantsVoid()) && bill.void(voided) },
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
  const screen = useScreen<{ billNo: string; paramName: string }>()
  const { billNo, paramName } = screen.query
  onShown(({ first }) => {
    if (!first || paramName !== 'chatItem' || !billNo) return
    return bill.begin(async () => {
      const { rows } = await sources({ param: [where('BillNo', ': ', billNo)] })
      const row = rows.find(({ OpNo }) => !OpNo || OpNo === billNo)
      if (row) return take(row)
      // Several colleagues get the notice. Whoever comes second must not send the goods once more by hand.
      if (screen.isTop()) void dialog.alert(`没有找到单据${billNo}待调拨的商品，可能已由同事处理。`)
    })
  })
}
