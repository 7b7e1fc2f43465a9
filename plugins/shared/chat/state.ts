import { reactive } from 'vue'
import type {
  DisplayEntry,
  ImUser,
  Message,
  Robot,
  RoomInfo,
  RoomMember,
  RoomMessage,
  Session,
  SystemNotice,
  Team,
  TeamMember,
} from './records'
import type { ImClient, RoomClient } from './service'

/** So many messages show when a session opens, and come with each older page. */
export const localMsglimit = 36

export const initialState = () => ({
  nim: null as ImClient | null,
  /** Set once the connection is up. The token lives in this page only. */
  userUID: null as string | null,
  sdktoken: undefined as string | undefined,

  myInfo: {} as Partial<ImUser>,
  userInfos: {} as Record<string, ImUser>,
  userSubscribes: {} as Record<string, unknown>,
  friendslist: [] as ImUser[],
  blacklist: [] as ImUser[],
  searchedUsers: [] as ImUser[],
  robotslist: [] as Robot[],
  robotInfos: {} as Record<string, Robot>,
  robotInfosByNick: {} as Record<string, Robot>,
  continueRobotAccid: '',

  teamlist: [] as Team[],
  teamMembers: {} as Record<string, TeamMember[]>,
  muteTeamIds: [] as string[],
  searchedTeams: [] as Team[],
  teamSettingConfig: {} as object,

  /** Newest first. */
  sessionlist: [] as Session[],
  sessionMap: {} as Record<string, Session>,
  /** By session, oldest first. */
  msgs: {} as Record<string, Message[]>,
  /** Messages that arrived young enough to be recalled, by client id. */
  msgsMap: {} as Record<string, Message>,

  /** By session, what was typed but not sent. */
  typedTexts: {} as Record<string, string>,
  /** The sessions of messages that are on their way, one entry a message. */
  sendingTo: [] as string[],

  currSessionId: null as string | null,
  currSessionMsgs: [] as DisplayEntry[],
  /** The oldest message on display: the next older page ends before it. */
  currSessionLastMsg: null as Message | null,
  noMoreHistoryMsgs: false,

  sysMsgs: [] as SystemNotice[],
  customSysMsgs: [] as SystemNotice[],
  sysMsgUnread: { total: 0 } as { total: number; [kind: string]: number },
  customSysMsgUnread: 0,

  chatroomInsts: {} as Record<string, RoomClient>,
  chatroomInfos: {} as Record<string, RoomInfo>,
  chatroomMsgs: {} as Record<string, RoomMessage[]>,
  currChatroom: null as RoomClient | null,
  currChatroomId: null as string | null,
  currChatroomMsgs: [] as RoomMessage[],
  currChatroomInfo: {} as RoomInfo,
  currChatroomMembers: [] as RoomMember[],
})

/** Changed by the files of this folder only; screens read it through `imStore`. */
export const state = reactive(initialState())
