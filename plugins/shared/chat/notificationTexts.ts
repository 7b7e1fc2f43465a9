/*
 * Puts team and live-room notifications into Chinese sentences. The team texts rest on the order
 * of `attach.users`: depending on the kind, the one who acts stands first or last. The logged-in
 * user appears there as '你'.
 */
import type { Attachment, ImUser, MessageBase } from './records'
import { state } from './state'

type Notification = Pick<MessageBase, 'attach'>

export const teamConfigMap = {
  joinMode: { noVerify: '不需要验证', needVerify: '需要验证', rejectAll: '禁止任何人加入' },
  beInviteMode: { needVerify: '需要验证', noVerify: '不需要验证' },
  inviteMode: { manager: '管理员邀请', all: '所有人邀请' },
  updateTeamMode: { manager: '管理员修改', all: '所有人修改' },
  memberType: { manager: '管理员', normal: '普通成员' },
}

export const getNickNames = (users: ImUser[] = []) =>
  users.map(({ account, nick }) => (account === state.userUID ? '你' : nick))

export function getTeamUpdateInfo({ attach }: Notification): string {
  // The operator is the last of the users. `pop` works on the fresh array from `map`, so the
  // attachment is untouched.
  const operator = getNickNames(attach?.users).pop()
  const { name, intro, joinMode, inviteMode, updateTeamMode, beInviteMode } = attach?.team ?? {}
  const joinModes: Record<string, string> = teamConfigMap.joinMode
  const who = (mode: string) => (mode === 'all' ? '所有人' : '管理员')
  // The first field with a value decides, so an update with both name and intro reports the name
  // only.
  if (name) return `${operator}修改群名为${name}`
  if (intro) return `${operator}修改群介绍为${intro}`
  // An unknown mode gets the text of `rejectAll`.
  if (joinMode) return `群身份验证模式更新为${joinModes[joinMode] ?? joinModes.rejectAll}`
  if (inviteMode) return `邀请他人权限为${who(inviteMode)}`
  if (updateTeamMode) return `群资料修改权限为${who(updateTeamMode)}`
  if (beInviteMode) return `被邀请人身份${beInviteMode === 'noVerify' ? '不需要验证' : '需要验证'}`
  return '更新群信息'
}

export function generateTeamSysmMsg({ attach }: Notification): string | undefined {
  const names = getNickNames(attach?.users)
  const first = names[0]
  const afterFirst = names.slice(1).join()
  const beforeLast = names.slice(0, -1).join()
  const last = names[names.length - 1]
  // All texts are built before one is picked, so `getTeamUpdateInfo` runs for every kind and must
  // bear an attachment without a team. For users 甲, 乙 and 丙, `addTeamMembers` gives 丙邀请甲,乙加入群.
  const texts: Record<string, string> = {
    updateTeam: getTeamUpdateInfo({ attach }),
    addTeamMembers: `${last}邀请${beforeLast}加入群`,
    removeTeamMembers: `${beforeLast}被${last}移出群`,
    acceptTeamInvite: `${beforeLast}接受了${last}入群邀请`,
    passTeamApply: afterFirst === first ? `${first}加入群` : `${first}通过了${afterFirst}入群邀请`,
    addTeamManagers: `${last}新增了${beforeLast}为管理员`,
    removeTeamManagers: `${last}移除了${beforeLast}的管理员权限`,
    leaveTeam: `${names.join()}退出了群`,
    dismissTeam: `${names.join()}解散了群`,
    transferTeam: `${first}转让群主给${afterFirst}`,
    updateTeamMute: `${afterFirst}被管理员${attach?.mute ? '禁言' : '解除禁言'}`,
  }
  // Undefined for a missing attachment or a kind not listed above.
  return attach && texts[attach.type]
}

export function generateChatroomSysMsg({ attach }: Notification): string {
  const { type = '', fromNick, toNick, to }: Partial<Attachment> = attach ?? {}
  // The nick is preferred; the first entry of `to` stands in if it is missing or empty.
  const target = toNick?.[0] || to?.[0]
  const texts: Record<string, string> = {
    memberEnter: `欢迎${fromNick}进入直播间`,
    memberExit: `${fromNick}离开了直播间`,
    blackMember: `${target}被管理员拉入黑名单`,
    unblackMember: `${target}被管理员解除拉黑`,
    gagMember: `${target}被管理员禁言`,
    ungagMember: `${target}被管理员解除禁言`,
    addManager: `${target}被任命管理员身份`,
    removeManager: `${target}被解除管理员身份`,
    addTempMute: `${target}被管理员临时禁言`,
    removeTempMute: `${target}被管理员解除临时禁言`,
    addCommon: '管理员添加普通成员',
    removeCommon: '管理员删除普通成员',
    kickMember: `${target}被管理员踢出房间`,
  }
  return texts[type] ?? '通知消息'
}
