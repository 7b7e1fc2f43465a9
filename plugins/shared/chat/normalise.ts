/*
 * Brings users, teams and robot replies from the service into the form that the rest of the chat
 * uses. Users and teams are copied with gaps filled, while a robot reply is changed in place and
 * returned.
 */
import { parseJson } from '../helpers/records'
import { settings } from '../settings'
import { defaultUserIcon } from './pictures'
import type { ImUser, MessageBase, Team } from './records'
import { state } from './state'

const GENDERS: Record<string, string> = { male: '男', female: '女' }

export const avatarOf = ({ avatar }: ImUser) => (avatar && state.nim?.thumbnail(avatar, 40, 40)) || defaultUserIcon

/** Takes a record as the service gives it. */
export function normaliseUser(user: ImUser): ImUser {
  const { custom, gender = '' } = user
  const blanks = { nick: '', birth: '', email: '', tel: '', sign: '', createTime: Date.now(), updateTime: Date.now() }
  // The order matters: blanks give way to the user's own fields, and these to the derived ones. A
  // second pass would lose the gender, as '男' is no key of `GENDERS`.
  return {
    ...blanks,
    ...user,
    gender: GENDERS[gender] ?? '',
    avatar: avatarOf(user),
    custom: typeof custom === 'string' ? (parseJson(custom) ?? { data: custom }) : custom,
  }
}

export function normaliseTeam(team: Team): Team {
  const { avatar } = team
  // An address that already contains `?imageView` is left alone, so nothing is appended twice.
  const isFullSize =
    settings.imPictureHost && avatar?.includes(settings.imPictureHost) && !avatar.includes('?imageView')
  return {
    validToCurrentUser: true,
    ...team,
    ...(isFullSize && { avatar: `${avatar}?imageView&thumbnail=300y300` }),
  }
}

/** Expands the templates of a robot's reply, in place. */
export function parseRobotMsg<Msg extends MessageBase>(msg: Msg): Msg {
  const { type, content } = msg
  if (type !== 'robot' || typeof content !== 'object' || content.flag !== 'bot') return msg
  for (const part of content.message ?? []) {
    if (part.type === 'template') part.content = state.nim?.parseRobotTemplate(part.content)
  }
  return msg
}
