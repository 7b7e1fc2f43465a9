import { profile } from '../profile'
import { reportUnexpected } from '../server/failure'
import { stored } from '../session/stored'
import { ask } from './calls'
import { mergeSessions } from './lists'
import { searchUsers } from './people'
import type { Session } from './records'
import { state } from './state'
import { parseSession } from './texts'

/** An app that prints keeps its talk with the print station out of sight. */
export const isPrintSession = ({ id }: Session) => !!profile.sendsShopNotices && id === `p2p-${stored.printUser.get()}`

/** With messages, and not those that one writes to oneself. */
export const isTalk = ({ lastMsg }: Session) => !!lastMsg && lastMsg.from !== lastMsg.to

function setSessions(list: Session[]) {
  state.sessionlist = list
  state.sessionMap = Object.fromEntries(list.map((session) => [session.id, session]))
}

export const updateSessions = (sessions: Session[]) => setSessions(mergeSessions(state.sessionlist, sessions))

export const deleteSessions = (ids: string[]) => setSessions(state.sessionlist.filter(({ id }) => !ids.includes(id)))

export function takeSessions(sessions: Session[]) {
  const accounts = sessions.filter(({ scene, to }) => scene === 'p2p' && !state.userInfos[to]).map(({ to }) => to)
  if (accounts.length) searchUsers({ accounts }).catch(reportUnexpected)
  updateSessions(sessions)
}

export const onUpdateSession = (session: Session) => takeSessions([session])

export async function deleteSession(id: string) {
  const session = parseSession(id)
  if (!session) return
  await ask((nim) => nim.deleteSession(session))
  await ask((nim) => nim.deleteLocalSession(id))
  deleteSessions([id])
}

export const updateLocalSession = ({ id, setTag }: { id: string; setTag: string }) =>
  ask((nim) => nim.updateLocalSession({ id, localCustom: setTag }))
