import { Refusal, untold } from '@shared/server/failure'
import type { Figure } from '../core/records'

/** What its writer may change or delete: nobody has passed it yet. A server may not look. */
export function unaudited<Stored extends { Step?: Figure }>(stored: Stored) {
  if (Number(stored.Step)) throw untold(new Refusal('审核已开始，不能修改或删除'))
  return stored
}
