import { delay } from '../helpers/async'
import { put } from '../helpers/records'
import { openPath } from '../screens'
import { ask } from './calls'
import { mergeBy, mergeMembers } from './lists'
import { normaliseTeam } from './normalise'
import { updateSearchlist } from './people'
import type { Changes, Message, Team, TeamMember } from './records'
import type { ImError } from './service'
import { state } from './state'

const NO_SUCH_TEAM = 803
const RETRY = 200

export function updateTeamList(teams: Changes<Team> | { invalid: Team[] }) {
  const changed = Array.isArray(teams) ? teams.map(normaliseTeam) : []
  state.teamlist = mergeBy('teamId', state.teamlist, Object.assign(changed, { invalid: teams.invalid }))
}

export function updateTeamInfo(change: Team) {
  const team = state.teamlist.find(({ teamId }) => teamId === change.teamId)
  if (team) put(team, Object.fromEntries(Object.entries(change).filter(([, value]) => value)))
}

export function updateTeamMembers({ teamId, members }: { teamId: string; members: Changes<TeamMember> }) {
  state.teamMembers = { ...state.teamMembers, [teamId]: mergeMembers(state.teamMembers[teamId] ?? [], members) }
}

export function removeTeamMembersByAccounts({ teamId, accounts }: { teamId: string; accounts: string[] }) {
  const members = state.teamMembers[teamId]?.filter(({ account }) => !accounts.includes(account))
  if (members) state.teamMembers = { ...state.teamMembers, [teamId]: members }
}

export function onTeamNotificationMsg({ to: teamId, attach }: Message) {
  if (attach?.type === 'updateTeam' && attach.team) updateTeamInfo(attach.team)
  if (attach?.type === 'transferTeam') updateTeamMembers({ teamId, members: attach.members ?? [] })
}

export async function searchTeam({ teamId }: { teamId: string }) {
  const orNone = (error: ImError) => (error.code === NO_SUCH_TEAM ? undefined : Promise.reject(error))
  const team = await ask((nim) => nim.getTeam(teamId).catch(orNone))
  const list = team ? [normaliseTeam(team)] : []
  updateSearchlist({ type: 'team', list })
  return list
}

/** Asks until they come, for as long as the team's session stays open. */
export async function getTeamMembers(teamId: string) {
  do {
    const members = await state.nim?.getTeamMembers(teamId).catch(() => undefined)
    if (members) return updateTeamMembers({ teamId, members })
    await delay(RETRY)
  } while (state.currSessionId === `team-${teamId}`)
}

/** Calls any operation of the client by its name. */
export function delegateTeamFunction({ functionName, options }: { functionName: string; options?: unknown }): unknown {
  const operation: unknown = state.nim && Reflect.get(state.nim, functionName)
  if (typeof operation !== 'function') throw new Error(`The message client has no operation "${functionName}".`)
  return operation.call(state.nim, options)
}

/** No app has this screen yet; a plain page says so. */
const TEAM_SETTINGS = '/teamsetting'

export const updateTeamSettingConfig = (config: object) => void (state.teamSettingConfig = config)

export function enterSettingPage(config: object) {
  updateTeamSettingConfig(config)
  return openPath(TEAM_SETTINGS)
}
