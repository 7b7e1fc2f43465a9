/*
 * Connects the message service's events to the chat store. `eventsOf` makes one set of handlers
 * per connection, and these pass what arrives to the modules for people, teams, sessions, messages
 * and notices, reshaping it first where needed. The account is written to the shared state on
 * `connected`, and the team handlers compare against it to tell the user's own joining or leaving
 * from that of others.
 */
import { nativeBridge } from '../host/nativeBridge'
import { isPlugIn } from '../profile'
import { turnPageToLogin } from '../session/page'
import { appStore } from '../store/appStore'
import { dialog } from '../ui/dialog'
import { formatDate } from './dates'
import { receiveMsg, updateMsgs } from './messages'
import { normaliseUser, parseRobotMsg } from './normalise'
import { takeCustomNotices, takeNotice, updateSysMsgs, updateSysMsgUnread } from './notices'
import { setCurrSession } from './openSession'
import * as people from './people'
import type { ImUser } from './records'
import type { ImEvents } from './service'
import { takeSessions } from './sessions'
import { state } from './state'
import { removeTeamMembersByAccounts, updateTeamList, updateTeamMembers } from './teams'

export interface ImCredentials {
  uid: string
  sdktoken: string
}

const CLIENT_NAMES: Record<string, string> = {
  PC: '电脑版',
  Web: '网页版',
  Android: '手机版',
  iOS: '手机版',
  WindowsPhone: '手机版',
}

export function updateUserUID({ uid, sdktoken }: ImCredentials) {
  state.userUID = uid
  state.sdktoken = sdktoken
}

const includesMe = (accounts: string[]) => accounts.some((account) => account === state.userUID)

/** What the store does with all that the service reports on one connection. */
export function eventsOf({ uid, sdktoken }: ImCredentials): ImEvents {
  // An update carries the changed fields only, and a record can be normalised only once.
  let myRecord: ImUser | undefined
  return {
    connected() {
      updateUserUID({ uid, sdktoken })
      // The host gets the credentials once the service has accepted them, not when the connection
      // is asked for.
      nativeBridge.LoginComplete(JSON.stringify({ uid, sdktoken }))
    },
    async disconnected({ code, from = '' }) {
      appStore.hideLoading()
      // Other disconnections just end the loading sign. The alert below is awaited, so the login
      // page does not replace it before the user has read it.
      if (code !== 'kicked') return
      const otherEnd = CLIENT_NAMES[from] ?? '其他端'
      await dialog.alert(`你的帐号于${formatDate(Date.now())}被${otherEnd}踢出下线，请确定帐号信息安全!`)
      // In a plug-in the host keeps the session, so only an app that runs on its own goes to the login page.
      if (!isPlugIn()) turnPageToLogin()
    },
    syncDone() {
      appStore.hideLoading()
      // Opening the current session anew rebuilds its shown messages from what the synchronisation
      // brought.
      setCurrSession(state.currSessionId)
    },

    myInfo(user) {
      // The raw fields are merged first and the whole is normalised afterwards, so an update with
      // just `sign` keeps the nick and gender.
      myRecord = { ...myRecord, ...user }
      people.updateMyInfo(normaliseUser(myRecord))
    },
    users: (users) => people.updateUserInfo(users.map(normaliseUser)),
    robots: people.updateRobots,
    friends: people.takeFriends,
    blacklist: people.takeBlacklist,
    blacklistChanged: people.takeBlacklistChange,
    // A notice without a friend record still files the account, as { account }.
    friendAction({ type, account, friend = { account }, ps = '' }) {
      if (type === 'passFriendApply') dialog.alert(`你在其它端通过了一个好友申请${account}, 附言${ps}`)
      if (['addFriend', 'updateFriend', 'passFriendApply'].includes(type)) people.takeNewFriend(friend)
      if (type === 'deleteFriend') people.dropFriend(account)
    },

    teams: updateTeamList,
    teamMembers: updateTeamMembers,
    // A dismissed team is reported as invalid, which takes it off the list.
    teamDismissed: (team) => updateTeamList({ invalid: [team] }),
    teamCreated({ team, owner }) {
      updateTeamList([team])
      updateTeamMembers({ teamId: team.teamId, members: [owner] })
    },
    membersAdded({ team, accounts, members }) {
      // The list holds the user's own teams, so it changes when the user is among the added. The
      // members are updated either way.
      if (includesMe(accounts)) updateTeamList([team])
      updateTeamMembers({ teamId: team.teamId, members })
    },
    membersRemoved({ team, accounts }) {
      // The team stays listed but is marked as no longer valid for this user, unlike a dismissed
      // one.
      if (includesMe(accounts)) updateTeamList([{ ...team, validToCurrentUser: false }])
      removeTeamMembersByAccounts({ teamId: team.teamId, accounts })
    },

    sessions: takeSessions,
    msgs: (msgs) => updateMsgs(msgs.map(parseRobotMsg)),
    msg: receiveMsg,

    sysMsg: takeNotice,
    offlineSysMsgs: updateSysMsgs,
    sysMsgUnread: updateSysMsgUnread,
    customSysMsgs: takeCustomNotices,
  }
}
