// A technician's progress is written into the bill itself, which is read anew for every tap and saved whole.
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { notify } from '@shop/bills/notices/colleagues'
import { refuse } from '@shared/ui/form/refusal'
import { WorkState } from '@shop/pricing/records'
import { setRepairerState, type Progress } from '@shop/pricing/shares'
import { BillKind } from '@shop/service/records'
import { serviceBillApi } from '@shop/service/serviceBillApi'
import { majorRepairApi } from '../majorRepairApi'
import type { Job } from '../records'

export interface Step {
  text: string
  to: Progress
}

export const STEPS: Step[] = [
  { text: '开工', to: WorkState.started },
  { text: '暂停', to: WorkState.paused },
  { text: '修完', to: WorkState.finished },
]

export const isOfKind = (job: Job, kind: number) => Number(job.BillKind) === kind
export const wantsPictures = () => stored.ProductVersion.get() === 'garviomrev'

function actionsFor(job: Job) {
  const { getBillInfo: load, saveBillInfo, saveBackBillInfo } = serviceBillApi
  if (isOfKind(job, BillKind.fullRepair))
    return { load: majorRepairApi.getDispatchInfo, save: majorRepairApi.saveDispatchInfo }
  return { load, save: isOfKind(job, BillKind.return) ? saveBackBillInfo : saveBillInfo }
}

export const billOf = (job: Job) => actionsFor(job).load({ ID: job.BillID, BillNo: job.BillNo })

/** Answers whether the step was taken. */
export async function takeStep(job: Job, { text, to }: Step) {
  const bill = await billOf(job)
  const { master, Item } = bill
  const line = Item?.find(({ ID }) => ID === job.ItemDetailID)
  if (!line) return refuse('该项目已不在单据中，请下拉刷新')

  const isLast = to === WorkState.finished && Item.every((other) => other === line || Number(other.Process) === to)
  const allDone = isLast && wantsPictures() && !isOfKind(job, BillKind.return)
  const verdict = allDone && (await serviceBillApi.checkImg({ BillType: master.BillType, ID: master.ID }))
  if (verdict) toast.info(verdict)
  if (!(await dialog.confirm(`确定${text}此项目吗？`))) return false

  setRepairerState(bill, line, to)
  await actionsFor(job).save({ ...bill, flag: 2 })
  toast.succeed('操作成功')
  if (allDone) void notify.repaired(master, isOfKind(job, BillKind.service) ? 'quickService' : '')
  return true
}
