// What the three transfer editors do alike. Each brings its own checks, in its own order.
import { onShown, useScreen } from '@shared/screens'
import { type ListQuery, type Page, where } from '@shared/server/listQuery'
import { Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { setBillDate } from '@shop/bills/checks'
import { priceLinesFor } from '@shop/bills/party'
import type { Bill } from '@shop/bills/useBill'
import { useEditor } from '@shop/bills/useEditor'
import { MOVE_ANSWERS } from '@shop/lines/followHead'
import { partChangeStorage } from '@shop/lines/insertion/partLine'
import type { MoveHead, SourceHead, Transfer, TransferLine } from '../records'
import { warehouseScreens } from '../routes'
import { type outBill, ownFields } from './transferBills'

interface Steps<Whole> {
  /** The checks of a save, after that of the right to add. */
  isReady(): boolean
  /** Completes a draft that is opened again. */
  opened(bill: Whole): Promise<unknown>
  /** Runs after the save, before the user is asked whether to settle. */
  mayAsk?(): boolean
  /** Runs once the user has said yes. */
  maySettle?(): Promise<boolean>
  /** Tells others of the settled bill. Nothing waits for it. */
  tell?(): unknown
}

export function useTransfer<Whole extends Transfer>(bill: Bill<Whole>, steps: Steps<Whole>) {
  const { isReady, opened, mayAsk = () => true, maySettle = async () => true, tell } = steps
  const screen = useScreen()
  const { begin, reopen, leave } = useEditor(bill, {
    opened(record) {
      setBillDate<'BillDate'>(record.master, 'BillDate')
      return opened(record)
    },
  })
  const ask = (question: string) => screen.ask(question, { title: '提示' })
  // The discount of the customer who was served last is not the other company's.
  priceLinesFor(() => ({}))

  async function checkAndSave() {
    if (!bill.mayStore() || !isReady()) return false
    bill.sum()
    return bill.store()
  }

  function finish() {
    void tell?.()
    toast.succeed('结算完成')
    return leave()
  }

  async function settle() {
    const isAgreed = (await checkAndSave()) && mayAsk() && (await ask('您确定要结算单据吗？'))
    if (isAgreed && bill.may(Right.settle) && (await maySettle())) await bill.settle(finish)
  }

  const wantsVoid = async () => bill.may(Right.void) && ask('您确定要作废单据吗？')
  function voided() {
    if (bill.record.master.BillNo) toast.succeed('删除成功')
    return begin()
  }

  const drafts = () =>
    bill.may(Right.modify) &&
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

/** A draft goes on with the head's own fields, and with the stock of today. */
export const takeUp =
  ({ blank }: typeof outBill) =>
  (record: Transfer<MoveHead>) => {
    const { master } = blank()
    record.master = { ...master, ...ownFields(record.master, master) }
    return Promise.all(
      record.details.map((line) =>
        partChangeStorage(line, line.StorageID ?? '', { transfer: true, keepLocation: true }),
      ),
    )
  }

const MOVE_ALL = { title: '确认切换仓库', lead: "请确认：是否要更改整个清单的仓库名称为 '所选仓库 '?" }

/** The lines move together or not at all. */
export async function offerToMoveLines(bill: Bill<Transfer<MoveHead>>) {
  const { master, details } = bill.record
  if (!details.length || !(await dialog.confirm(`提示：${MOVE_ANSWERS}`, MOVE_ALL))) return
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
      return row && take(row)
    })
  })
}
