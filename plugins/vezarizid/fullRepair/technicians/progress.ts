// A technician's progress is written into the bill itself.
import type { Asking } from '@shared/screens'
import { existing, reportUncaught } from '@shared/server/failure'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { changeBill } from '@shop/bills/changeBill'
import { savedQuietly } from '@shop/bills/describeBill'
import { notify } from '@shop/bills/notices/colleagues'
import { WorkState } from '@shop/pricing/records'
import { type Progress, setRepairerState } from '@shop/pricing/shares'
import { BillKind, type ServiceBill } from '@shop/service/records'
import { returnBill, serviceBill } from '@shop/service/serviceBill'
import { serviceBillApi } from '@shop/service/serviceBillApi'
import type { Job } from '../records'
import { dispatchBill } from '../stages'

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

export function kindOf(job: Job) {
  if (isOfKind(job, BillKind.fullRepair)) return dispatchBill
  return isOfKind(job, BillKind.return) ? returnBill : serviceBill
}
export const keyOfBill = ({ BillID, BillNo }: Job) => ({ ID: BillID, BillNo })

/** Answers whether the step was taken. */
export async function takeStep(job: Job, { text, to }: Step, { ask }: Asking) {
  const [kind, key] = [kindOf(job), keyOfBill(job)]
  const isMine = ({ ID }: { ID: string }) => ID === job.ItemDetailID
  const endsWork = ({ Item }: Pick<ServiceBill, 'Item'>) =>
    to === WorkState.finished &&
    wantsPictures() &&
    !isOfKind(job, BillKind.return) &&
    Item.every((line) => isMine(line) || Number(line.Process) === to)

  const seen = await kind.load(key)
  const { BillType, ID } = seen.master
  const verdict = endsWork(seen) && (await serviceBillApi.checkImg({ BillType, ID }))
  if (verdict) toast.info(verdict)

  const changeLine = () =>
    changeBill(savedQuietly(kind), key, (current) => {
      setRepairerState(current, existing(current.Item.find(isMine)), to)
    })
  let changed = undefined as ServiceBill | void
  // The question closes once there is an answer, also when that is a refusal.
  await ask(`确定${text}此项目吗？`, { work: async () => (changed = await changeLine().catch(reportUncaught)) })
  if (!changed) return false
  toast.succeed('操作成功')
  if (endsWork(changed)) void notify.repaired(changed.master, isOfKind(job, BillKind.service) ? 'quickService' : '')
  return true
}
