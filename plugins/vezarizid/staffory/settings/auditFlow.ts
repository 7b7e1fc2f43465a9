/*
 * Converts an audit flow from its stored rows into one list of auditors per level and back, and
 * words what is missing from it. A level's number is its index in `levels` plus one, in both
 * directions.
 */
import type { Person } from '../core/records'
import type { AuditSetting, StoredFlow } from './records'

/** A flow as it is edited. */
export interface Flow {
  users: Person[]
  levels: Person[][]
}

/**
 * `Steps` alone sets the number of levels: with "2" and rows for steps 1 and 3, the result is two
 * levels, the second empty and the third step's row left out.
 */
export const flowOf = ({ users, Steps, flows }: StoredFlow): Flow => ({
  users: users ?? [],
  levels: Array.from({ length: Number(Steps) }, (_level, place) =>
    (flows ?? [])
      .filter(({ Step }) => Number(Step) === place + 1)
      .map(({ AuditPersonID, AuditPerson }) => ({ UserID: AuditPersonID, UserName: AuditPerson })),
  ),
})

export function gapIn({ users, levels }: Flow) {
  if (!users.length) return '请至少添加一个员工'
  if (!levels.length) return '请至少添加一级审核'
  // Levels `[[a], [], []]` give "请添加2级,3级审核人员".
  const empty = levels.flatMap((auditors, place) => (auditors.length ? [] : [`${place + 1}级`]))
  if (empty.length) return `请添加${empty.join(',')}审核人员`
}

export const settingOf = ({ users, levels }: Flow, detailType: string, SetID?: string): AuditSetting => ({
  users,
  flows: levels.flatMap((auditors, place) =>
    auditors.map(({ UserID, UserName }) => ({ AuditPerson: UserName, AuditPersonID: UserID, step: place + 1 })),
  ),
  steps: levels.length,
  detailType,
  SetID,
})
