import { imStore } from './imStore'
import { generateTeamSysmMsg } from './notificationTexts'
import { defaultAdvancedIcon, defaultGroupIcon } from './pictures'
import type { Message, Recipient } from './records'
import { getFriendAlias, mapMsgType, parseCustomMsg, shortened } from './texts'

export const teamOf = ({ scene, to }: Recipient) =>
  scene === 'team' ? imStore.teamlist.find(({ teamId }) => teamId === to) : undefined

/** How the session list names and pictures the other side. */
export function faceOf(session: Recipient) {
  if (session.scene === 'p2p') {
    const user = imStore.userInfos[session.to]
    return { name: user ? getFriendAlias({ ...user }) : '', avatar: user?.avatar }
  }
  const team = teamOf(session)
  if (!team) return { name: `群${session.to}`, avatar: defaultGroupIcon }
  return {
    name: team.name ?? '',
    avatar: team.avatar || (team.type === 'normal' ? defaultGroupIcon : defaultAdvancedIcon),
  }
}

/** The title of a chat whose opener named none. */
export function titleOf(session: Recipient) {
  const { scene, to } = session
  if (scene === 'p2p')
    return to === imStore.userUID ? '我的手机' : imStore.robotInfos[to]?.nick || faceOf(session).name || to
  const team = teamOf(session)
  if (!team) return '群'
  const { name = '' } = team
  const members = imStore.teamMembers[to]?.length
  return members ? `${name}(${members})` : name
}

export function previewOf(msg?: Message) {
  if (msg?.type === 'text') return shortened(msg.text ?? '', 15)
  if (msg?.type === 'custom') return parseCustomMsg(msg)
  if (msg?.type === 'notification' && msg.scene === 'team') return generateTeamSysmMsg(msg) ?? ''
  return `[${mapMsgType({ type: msg?.type ?? '' })}]`
}
