import { put } from '@shared/helpers/records'
import { type Screen, useScreen } from '@shared/screens'
import { ownCompany } from '@shared/session/operator'
import { Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import type { FormChecks } from '@shared/ui/form/control'
import { refuse } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { isSubmitted } from '@shop/bills/approval/standing'
import { useApproval } from '@shop/bills/approval/useApproval'
import { checkBill, setBillDate } from '@shop/bills/checks'
import { nameSalesman } from '@shop/bills/defaults'
import type { BillDescription } from '@shop/bills/describeBill'
import { priceLinesFor } from '@shop/bills/party'
import { isBegun } from '@shop/bills/questions'
import { type Bill, useBill } from '@shop/bills/useBill'
import type { Work } from '@shop/bills/useCommands'
import { useEditor } from '@shop/bills/useEditor'
import { partnerRow } from '@shop/customers/clientApi'
import type { BillParty } from '@shop/ui/bills/billParty'
import type { ClientRow } from '@shop/ui/customers/records'
import { ref, shallowRef } from 'vue'
import type { PurchaseRecord } from '../records'
import { purchaseScreens, type SettleQuery } from '../routes'
import { copySupplier, setDefaultInfo } from './supplier'

/** What a kind adds to the common commands. */
interface OwnSteps<Head> {
  /** Further head fields that a chosen supplier decides. */
  agreed?(supplier: ClientRow): Partial<Head>
  /** Before the form's own check. */
  check?(head: Head): boolean
  /** The bill is stored or voided: what it has lost since is no longer used. */
  sent?(): unknown
  /** For the new bill that takes a voided one's place. */
  restart?(head: Head): unknown
  /** Once it is saved, the drafts open over it as it was sent. Others are read again first. */
  staysAsSent?: true
}

/** What becomes of a bill that is not settled yet: another draft takes its place, or it is voided. */
function useDrafts<Whole extends PurchaseRecord>(
  bill: Bill<Whole>,
  steps: OwnSteps<Whole['master']> & { begin(): Promise<unknown>; mayGiveWay(): Promise<boolean> },
) {
  const screen = useScreen()
  const head = () => bill.record.master

  const openDrafts = async () =>
    bill.may(Right.modify) &&
    (await steps.mayGiveWay()) &&
    screen.goOn(purchaseScreens.purchaseDrafts, {
      paramName: 'linshi',
      clientName: head().ClientName ?? '',
      billType: bill.kind.type,
    })

  async function voided() {
    steps.sent?.()
    toast.succeed('操作成功!')
    await steps.begin()
    bill.quietly(() => steps.restart?.(head()))
  }

  const discard = () =>
    bill.may(Right.void) &&
    (!isSubmitted(head()) || refuse('已提交审核的单据不允许删除')) &&
    dialog.confirm('确定删除该单据？', { danger: true, work: () => bill.void(voided) })

  return {
    openDrafts,
    /** The two entries that every menu has. */
    draftEntries: [
      { text: '打开', onClick: openDrafts },
      { text: '作废', onClick: discard },
    ],
  }
}

export type Purchase<Whole extends PurchaseRecord> = ReturnType<typeof usePurchase<Whole>>

/** An order, a bill or a return under edit, and the commands that all three have. */
export function usePurchase<Whole extends PurchaseRecord>(
  kind: BillDescription<Whole>,
  own: OwnSteps<Whole['master']>,
) {
  const screen = useScreen()
  const bill = useBill(kind)
  const approval = useApproval(bill)
  const supplier = ref<Partial<BillParty>>({})
  const form = shallowRef<FormChecks>()
  const head = () => bill.record.master
  // No customer's discount applies to what the shop buys, not even when it buys for that customer's car.
  priceLinesFor(() => ({}))

  const { begin, leave, ...editor } = useEditor(bill, {
    begun({ master }) {
      supplier.value = {}
      setDefaultInfo(master)
      return nameSalesman(master)
    },
    opened({ master }) {
      setBillDate(master, 'BillDate')
      supplier.value = { ClientName: master.ClientName }
      return readSupplier()
    },
  })

  async function readSupplier() {
    const { record } = bill
    const { ClientID } = record.master
    const row = ClientID && (await partnerRow(ClientID))
    if (row) copySupplier(record, (supplier.value = row))
  }

  /** Without one, the bill gets the shop's defaults alone. */
  async function takeSupplier(chosen?: ClientRow) {
    if (chosen) copySupplier(bill.record, (supplier.value = chosen))
    setDefaultInfo(head(), chosen)
    put(head(), chosen && own.agreed?.(chosen))
    await nameSalesman(head())
  }

  /** A mall names its seller also while that is none of the shop's suppliers. */
  const hasSupplier = () =>
    bill.mayStore() && (!!(head().ClientID && head().ClientName) || refuse('请选择供应商!', 'party'))

  const isComplete = () => hasSupplier() && own.check?.(head()) !== false && form.value!.validate()

  const checkAndSave = async (stored?: Work) =>
    isComplete() &&
    (await bill.save(async () => {
      await own.sent?.()
      await stored?.()
    })) &&
    approval.known()

  /** Saves, and answers whether rights and approval let the bill take its last step. */
  const saveForSettling = async (hasLines = () => true) =>
    approval.mayTrySettling() &&
    bill.may(Right.settle) &&
    hasSupplier() &&
    hasLines() &&
    (await checkAndSave()) &&
    (await approval.maySettle())

  async function toSettlement(to: Screen<SettleQuery>, name: string, checkCode: number) {
    const isReady =
      (await saveForSettling(() => bill.record.details.length > 0 || refuse(`${name}没有明细，不能结算!`))) &&
      (head().EntInnerCode === ownCompany() || refuse('暂不支持跨公司结算')) &&
      (await checkBill(kind.type, head().ID, checkCode))
    if (isReady) await screen.goOn(to, { billInfo: bill.record, clientInfo: supplier.value })
  }

  async function saveBeforeDrafts() {
    if (own.staysAsSent) return isComplete() && bill.store()
    if (!(await checkAndSave())) return false
    await bill.begin(readSupplier)
    return true
  }

  const mayGiveWay = async () => !isBegun(bill.record) || editor.mayGiveWay(saveBeforeDrafts)

  return {
    bill,
    approval,
    supplier,
    form,
    leave,
    begin,
    mayGiveWay,
    goOn: screen.goOn,
    takeSupplier,
    pickSupplier: (row: ClientRow) => bill.fill(() => takeSupplier(row)),
    checkAndSave,
    save: async () => (await checkAndSave()) && toast.succeed('保存成功!'),
    saveForSettling,
    toSettlement,
    ...useDrafts(bill, { ...own, begin, mayGiveWay }),
  }
}
