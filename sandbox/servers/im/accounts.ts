import type { ImUser, Team, TeamMember } from '../../../plugins/shared/chat/records'
import { collection } from '../../core/world'
import { HEAD_OFFICE, PENT_ID, people } from '../shop/people'

/** Those without a token never log in. */
interface Account extends ImUser {
  nick: string
  token?: string
}

export const PRINTER = `${PENT_ID}_printer`
/** The camera that reads the plates of cars that come in. */
export const GATE = `${PENT_ID}_gate`
export const ROBOT: Account = { account: 'robot_helper', nick: '小助手' }

export const accountOf = ({ ID }: { ID: string }) => `${PENT_ID}_${ID}`

const sources: (() => Account[])[] = [
  () => [ROBOT, { account: PRINTER, nick: '前台打印机' }, { account: GATE, nick: '门岗' }],
  () => people.map((person) => ({ account: accountOf(person), nick: person.EmpName, token: `im-token-${person.ID}` })),
]

/** Lets another server's users chat. They are read anew each time, so newcomers count too. */
export const addImAccounts = (source: () => Account[]) => void sources.push(source)

export const findAccount = (name: string) =>
  sources.flatMap((source) => source()).find(({ account }) => account === name)

export function cardOf(name: string): ImUser[] {
  const { token, ...card } = findAccount(name) ?? { account: '', nick: '' }
  return card.account ? [card] : []
}

export const teams = collection<{ team: Team; members: TeamMember[] }>(() => [
  {
    team: { teamId: '7001', name: '滨江总店工作群', type: 'advanced' },
    members: people
      .filter(({ EntInnerCode }) => EntInnerCode === HEAD_OFFICE.EntInnerCode)
      .map((person) => ({
        teamId: '7001',
        account: accountOf(person),
        type: person.role === '店长' ? 'owner' : 'normal',
      })),
  },
])

export const findTeam = (teamId: string) => teams.find(({ team }) => team.teamId === teamId)
