import { useLoad } from '@shared/helpers/async'
import type { Operation } from '@shared/server/actions'
import { refuse } from '@shared/ui/form/refusal'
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

  const exists = () => !!flow.data?.length || refuse('未设置审核流程，不能提交审核')
  return Object.assign(flow, { exists })
}
