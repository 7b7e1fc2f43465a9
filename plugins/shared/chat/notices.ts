/*
 * Takes in notices and keeps two lists: the service's own, with one entry per `idServer`, and
 * custom ones, which are simply appended and counted. `takeNotice` also acts on a notice, passing
 * friend changes to the people functions and recalls to `takeRecall`. Entries of both lists get a
 * display time on the way in.
 */
import { parseJson } from '../helpers/records'
import { ask } from './calls'
import { formatDate } from './dates'
import { listOf, mergeBy } from './lists'
import { takeRecall } from './messages'
import { dropFriend, takeNewFriend } from './people'
import type { SystemNotice } from './records'
import { state } from './state'

const KEPT_KINDS = ['addFriend', 'teamInvite', 'applyTeam', 'rejectTeamApply', 'rejectTeamInvite']

/** 0: the service's own notices; 1: custom ones. */
type NoticeList = { type: 0 | 1 }

const dated = (notice: SystemNotice) => ({ ...notice, showTime: formatDate(notice.time) })

export function updateSysMsgs(notices: SystemNotice[]) {
  state.sysMsgs = mergeBy('idServer', state.sysMsgs, notices.map(dated))
}

export function updateSysMsgState(notice: SystemNotice) {
  const kept = state.sysMsgs.find(({ idServer }) => idServer === notice.idServer)
  // Only a notice that is already in the list is touched; nothing is added.
  if (kept) kept.state = notice.state
}

export const updateSysMsgUnread = (counts: { total: number }) => void (state.sysMsgUnread = { ...counts })

export function updateCustomSysMsgUnread({ type, unread = 0 }: { type: 'reset' | 'add'; unread?: number }) {
  // With 2 unread, adding 3 gives 5; a reset without a number gives 0.
  state.customSysMsgUnread = unread + (type === 'add' ? state.customSysMsgUnread : 0)
}

export function updateCustomSysMsgs(notices: SystemNotice[]) {
  state.customSysMsgs.push(...notices.map(dated))
  updateCustomSysMsgUnread({ type: 'add', unread: notices.length })
}

export async function markSysMsgRead({ sysMsgs = state.sysMsgs } = {}) {
  if (sysMsgs.length) await ask((nim) => nim.markSysMsgRead(sysMsgs))
}

export const markCustomSysMsgRead = () => updateCustomSysMsgUnread({ type: 'reset' })

export function resetSysMsgs({ type }: NoticeList) {
  state[type ? 'customSysMsgs' : 'sysMsgs'] = []
  // Emptying the custom list clears its count with it.
  if (type) markCustomSysMsgRead()
}

export function deleteSysMsgs({ type, idServer }: NoticeList & { idServer: string }) {
  const list = type ? 'customSysMsgs' : 'sysMsgs'
  state[list] = state[list].filter((notice) => notice.idServer !== idServer)
}

export async function takeNotice(notice: SystemNotice) {
  const { type, scene, from, to, time, deletedIdClient: idClient = '' } = notice
  // Other kinds take effect below without being listed.
  if (KEPT_KINDS.includes(type)) updateSysMsgs([notice])
  updateSysMsgState(notice)
  if (type === 'addFriend') await takeNewFriend({ account: from })
  if (type === 'deleteFriend') dropFriend(from)
  // For a team the session is named by the receiver, for a single chat by the sender, as in
  // `team-9` or `p2p-a`.
  if (type === 'deleteMsg')
    await takeRecall({ sessionId: scene === 'team' ? `team-${to}` : `p2p-${from}`, idClient, from, time })
}

/**
 * Custom notices whose JSON content has the number 1 as `id` are neither listed nor counted; the
 * string '1' would not match.
 */
const isSignalOnly = ({ type, content }: SystemNotice) =>
  type === 'custom' && parseJson<{ id?: unknown }>(content)?.id === 1

export const takeCustomNotices = (notices: SystemNotice | SystemNotice[]) =>
  updateCustomSysMsgs(listOf(notices).filter((notice) => !isSignalOnly(notice)))
