import { Refusal, untold } from '@shared/server/failure'
import type { Figure } from '../core/records'

/** Its writer may change or delete a record only until somebody has passed it. Not every server looks. */
export function unaudited<Stored extends { Step?: Figure }>(stored: Stored) {
  if (Number(stored.Step)) throw untold(new Refusal('审核已开始，不能修改或删除'))
  return stored
}
