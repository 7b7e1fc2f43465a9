import { useLoad } from '@shared/helpers/async'
import type { Operation } from '@shared/server/actions'
import { toast } from '@shared/ui/toast'
import { watch } from 'vue'
import type { ByID } from '../core/server/staffServer'
import type { AuditFlowRow, AuditProcessRow } from './records'

/** One step for each level, captioned by all its auditors. */
export const levelsOf = (rows: AuditFlowRow[]): AuditProcessRow[] =>
  [...new Set(rows.map(({ Steps }) => Number(Steps)))].map((level) => ({
    Describtion: rows.flatMap(({ Steps, AuditPerson }) => (Number(Steps) === level ? [AuditPerson] : [])).join(','),
  }))

export type PlannedFlow = ReturnType<typeof usePlannedFlow>

/** The flow that a record for this employee will run through. */
export function usePlannedFlow(load: Operation<ByID, AuditFlowRow[]>, employee: () => string | false) {
  const flow = useLoad(() => load({ nameOrID: employee() || '' }), { lazy: true })
  watch(employee, (isKnown) => isKnown && flow.restart(), { immediate: true })

  /** Tells the user when there is none, or why it is not known. The next try finds one that was set meanwhile. */
  function exists(): boolean {
    const missing = !flow.data?.length && '未设置审核流程，不能提交审核'
    const problem = flow.state === 'failed' ? flow.failure || '审核流程加载失败' : missing
    if (!problem) return true
    toast.info(problem)
    flow.reload()
    return false
  }

  return Object.assign(flow, { exists })
}
