import { purchaseScreens } from '../routes'
import { onPicked, openScreen, useScreen } from '@shared/screens'
import { ownCompany } from '@shared/session/operator'
import { Right } from '@shared/session/rights'
import type { BillParty } from '@shop/ui/bills/billParty'
import { dialog } from '@shared/ui/dialog'
import type { FormChecks } from '@shared/ui/form/control'
import { toast } from '@shared/ui/toast'
import { isSubmitted } from '@shop/bills/approval/standing'
import { useApproval } from '@shop/bills/approval/useApproval'
import { checkBill, setBillDate } from '@shop/bills/checks'
import { nameSalesman } from '@shop/bills/defaults'
import type { BillDescription } from '@shop/bills/describeBill'
import { loadParty, priceLinesFor } from '@shop/bills/party'
import { mayBeReplaced, refuse, useLeaveQuestion } from '@shop/bills/questions'
import type { BillKey } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { purchasePrice } from '@shop/pricing/sums'
import { ref, shallowRef } from 'vue'
import type { PurchaseRecord } from '../records'
import { copySupplier, setDefaultInfo } from './supplier'

/** What a kind adds to the common roads. */
interface OwnSteps<Head> {
  /** Further head fields that a chosen supplier decides. */
  agreed?(supplier: BillParty): Partial<Head>
  /** Before the form's own check. */
  check?(head: Head): boolean
  afterStore?(): void
  /** While the voided record is still there. */
  afterVoid?(): void
  /** For the new bill that takes a voided one's place. */
  restart?(head: Head): void
}

export type Purchase<Whole extends PurchaseRecord> = ReturnType<typeof usePurchase<Whole>>

/** An order, a bill or a return under edit, and the roads that all three have. */
export function usePurchase<Whole extends PurchaseRecord>(
  kind: BillDescription<Whole>,
  own: OwnSteps<Whole['master']> = {},
) {
  const screen = useScreen()
  const bill = useBill(kind)
  const approval = useApproval(bill)
  const leave = useLeaveQuestion(() => bill.isChanged)
  const supplier = ref<Partial<BillParty>>({})
  const form = shallowRef<FormChecks>()
  const head = () => bill.record.master
  const sumUp = () => purchasePrice(bill.record)
  // No customer's discount applies to what the shop buys, not even when it buys for that customer's car.
  priceLinesFor(() => ({}))

  async function takeSupplier(chosen: BillParty) {
    supplier.value = chosen
    copySupplier(bill.record, chosen)
    setDefaultInfo(head(), chosen)
    Object.assign(head(), own.agreed?.(chosen))
    await nameSalesman(head())
  }

  async function reopen(draft: BillKey) {
    await bill.open(draft, ({ master }) => setBillDate(master, 'BillDate'))
    const { ClientID, ClientName } = head()
    supplier.value = { ClientName }
    if (!ClientID) return
    const current = await loadParty(ClientID)
    supplier.value = current
    copySupplier(bill.record, current)
    bill.markUnchanged()
  }
  for (const opener of ['linshi', 'chat']) onPicked<BillKey>(opener, (draft) => bill.fill(() => reopen(draft)))

  const hasSupplier = () => bill.mayStore() && (!!head().ClientName || refuse('请选择供应商!', 'party'))

  async function checkAndSave() {
    if (!hasSupplier() || own.check?.(head()) === false || !form.value!.validate()) return false
    sumUp()
    await bill.store()
    own.afterStore?.()
    await bill.reload()
    return true
  }

  async function save() {
    if (await checkAndSave()) toast.succeed('保存成功!')
  }

  /** Saves, and answers whether rights and approval let the bill take its last step. */
  const saveForSettling = async (hasLines = () => true) =>
    approval.mayTrySettling() &&
    bill.may(Right.settle) &&
    hasSupplier() &&
    hasLines() &&
    (await checkAndSave()) &&
    (await approval.maySettle()) &&
    screen.isTop()

  async function toSettlement(path: string, name: string, checkCode: number) {
    const isReady =
      (await saveForSettling(() => bill.record.details.length > 0 || refuse(`${name}没有明细，不能结算!`))) &&
      (head().EntInnerCode === ownCompany() || refuse('暂不支持跨公司结算')) &&
      (await checkBill(kind.type, head().ID, checkCode))
    if (isReady && screen.isTop()) await openScreen(path, { billInfo: bill.record, clientInfo: supplier.value })
  }

  async function openDrafts() {
    if (!bill.may(Right.modify) || !(await mayBeReplaced(!!head().ClientName && bill.isChanged, checkAndSave))) return
    const query = { paramName: 'linshi', clientName: head().ClientName ?? '', billType: kind.type }
    await screen.goOn(purchaseScreens.purchaseDrafts, query)
  }

  async function clear() {
    own.afterVoid?.()
    bill.start()
    supplier.value = {}
    setDefaultInfo(head())
    own.restart?.(head())
    toast.succeed('操作成功!')
    await nameSalesman(head()).finally(bill.markUnchanged)
  }

  async function discard() {
    const isAllowed = bill.may(Right.void) && (!isSubmitted(head()) || refuse('已提交审核的单据不允许删除'))
    if (isAllowed && (await dialog.confirm('确定删除该单据？', { danger: true }))) await bill.void(clear)
  }

  return {
    bill,
    approval,
    supplier,
    form,
    leave,
    sumUp,
    takeSupplier,
    checkAndSave,
    save,
    saveForSettling,
    toSettlement,
    openDrafts,
    /** The two entries that every menu has. */
    draftEntries: [
      { text: '打开', onClick: openDrafts },
      { text: '作废', onClick: discard },
    ],
  }
}
