import { latest, type LoadState } from '@shared/helpers/async'
import type { Operation } from '@shared/server/actions'
import { Overtaken, reportUnexpected } from '@shared/server/failure'
import { toast } from '@shared/ui/toast'
import { reactive, watch } from 'vue'
import type { ByID } from '../core/server/fetch'
import type { AuditFlowRow, AuditProcessRow } from './records'

/** One step for each level, captioned by all its auditors. */
export const levelsOf = (rows: AuditFlowRow[]): AuditProcessRow[] =>
  [...new Set(rows.map(({ Steps }) => Number(Steps)))].map((level) => ({
    Describtion: rows.flatMap(({ Steps, AuditPerson }) => (Number(Steps) === level ? [AuditPerson] : [])).join(','),
  }))

export type PlannedFlow = ReturnType<typeof usePlannedFlow>

/** The flow that a record for this employee will run through. */
export function usePlannedFlow(load: Operation<ByID, AuditFlowRow[] | null>, employee: () => string | false) {
  const ask = latest(load)

  async function reload() {
    const nameOrID = employee()
    if (!nameOrID) return
    flow.state = 'loading'
    try {
      flow.rows = (await ask({ nameOrID })) ?? []
      flow.state = 'ready'
    } catch (error) {
      if (!(error instanceof Overtaken)) flow.state = 'failed'
      reportUnexpected(error)
    }
  }

  /** Tells the user when there is none. */
  function exists(): boolean {
    if (!flow.rows.length) toast.info('未设置审核流程，不能提交审核')
    return flow.rows.length > 0
  }

  const flow = reactive({ rows: [] as AuditFlowRow[], state: 'loading' as LoadState, reload, exists })
  watch(employee, reload, { immediate: true })
  return flow
}
