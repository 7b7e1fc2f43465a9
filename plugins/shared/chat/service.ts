import { loadScript } from '../helpers/script'
import { settings } from '../settings'
import type {
  Changes,
  FileKind,
  ImUser,
  Message,
  Recipient,
  Robot,
  RoomInfo,
  RoomMember,
  RoomMessage,
  Session,
  SystemNotice,
  Team,
  TeamMember,
} from './records'

/** What the client's operations reject with. */
export interface ImError {
  code?: number | string
  message: string
}

export type RobotQuestion =
  { type: 'text'; content?: string } | { type: 'welcome' } | { type: 'link'; params?: string; target?: string }

export type Draft =
  | { type: 'text'; text: string }
  | { type: 'custom'; content: string; pushContent?: string }
  | { type: 'geo'; geo: NonNullable<Message['geo']> }
  | { type: 'robot'; robotAccid: string; content: RobotQuestion; body?: string }
  | { type: FileKind; blob: string | File }

/** A message comes back also when it could not be sent. */
export interface Sent<Msg> {
  msg: Msg
  error?: ImError
}

export interface PageRequest extends Recipient {
  limit: number
  /** Without it, the newest page. */
  before?: Pick<Message, 'idServer' | 'time'>
}

export interface Disconnection {
  /** 302: account or token refused. "kicked": logged in elsewhere, or put out of a room. 13003: barred from a room. */
  code?: number | string
  /** The kind of the client that logged in. */
  from?: string
  reason?: string
}

export interface ImEvents {
  connected(): void
  disconnected(why: Disconnection): void
  syncDone(): void

  myInfo(user: ImUser): void
  users(users: ImUser[]): void
  robots(robots: Robot[]): void
  friends(friends: Changes<ImUser>): void
  blacklist(users: Changes<ImUser>): void
  // These two report what the user did on another client.
  friendAction(action: { type: string; account: string; friend?: ImUser; ps?: string }): void
  blacklistChanged(change: { account: string; isAdd?: boolean }): void

  teams(teams: Changes<Team>): void
  teamCreated(change: { team: Team; owner: TeamMember }): void
  teamDismissed(team: Team): void
  teamMembers(change: { teamId: string; members: Changes<TeamMember> }): void
  membersAdded(change: { team: Team; accounts: string[]; members: TeamMember[] }): void
  membersRemoved(change: { team: Team; accounts: string[] }): void

  sessions(sessions: Session[]): void
  /** Roaming and offline messages. */
  msgs(msgs: Message[]): void
  msg(msg: Message): void

  sysMsg(notice: SystemNotice): void
  offlineSysMsgs(notices: SystemNotice[]): void
  sysMsgUnread(counts: { total: number }): void
  customSysMsgs(notices: SystemNotice | SystemNotice[]): void
}

export interface RoomEvents {
  connected(): void
  error(): void
  disconnected(why: Disconnection): void
  msgs(msgs: RoomMessage[]): void
}

interface ImLogin {
  appKey: string
  account: string
  token: string
}

export interface RoomAddress {
  chatroomId: string
  address: string[]
}

export interface RoomClient {
  connect(): void
  disconnect(): void
  send(draft: Draft): Promise<Sent<RoomMessage>>
  /** Newest first. */
  getHistoryMsgs(page: { timetag: number; limit: number }): Promise<RoomMessage[]>
  getChatroom(): Promise<RoomInfo | undefined>
  getMembersInfo(accounts: string[]): Promise<RoomMember[]>
  getMembers(kind: { guest: boolean; limit: number }): Promise<RoomMember[]>
}

/** One connection to the message service. */
export interface ImClient {
  disconnect(): void

  /** Also clears the session's unread count. */
  setCurrSession(id: string): void
  resetCurrSession(): void
  deleteSession(session: Recipient): Promise<void>
  deleteLocalSession(id: string): Promise<void>
  updateLocalSession(change: { id: string; localCustom: string }): Promise<void>

  send(draft: Draft & Recipient): Promise<Sent<Message>>
  /** A line that only this user sees. */
  saveLocalTip(tip: Recipient & { tip: string; time: number }): Promise<Message>
  sendMsgReceipt(msg: Message): void
  isMsgRemoteRead(msg: Message): boolean
  /** 508: the message is older than two minutes. */
  recallMsg(msg: Message): Promise<void>
  /** From the device, newest first. */
  getLocalMsgs(page: PageRequest): Promise<Message[]>
  /** From the cloud, oldest first. */
  getHistoryMsgs(page: PageRequest): Promise<Message[]>
  markSysMsgRead(notices: SystemNotice[]): Promise<void>

  getUsers(accounts: string[]): Promise<ImUser[]>
  addFriend(request: { account: string; ps: string }): Promise<ImUser>
  updateFriend(change: { account: string; alias: string }): Promise<ImUser>
  deleteFriend(account: string): Promise<void>
  markInBlacklist(change: { account: string; isAdd: boolean }): Promise<void>

  /** 803: there is no such team. */
  getTeam(teamId: string): Promise<Team>
  getTeamMembers(teamId: string): Promise<Changes<TeamMember> | undefined>

  getChatroomAddress(chatroomId: string): Promise<RoomAddress>
  enterChatroom(login: ImLogin & RoomAddress, events: RoomEvents): RoomClient

  /** The address of a picture cropped to cover this size. */
  thumbnail(url: string, width: number, height: number): string
  parseRobotTemplate(template: unknown): unknown
}

interface ConnectOptions extends ImLogin {
  /** Keeps messages on the device, where the web view can. */
  db: boolean
  syncSessionUnread: boolean
  syncRobots: boolean
  syncTeams: boolean
  autoMarkRead: boolean
}

/** The message service's web client: an outside script. */
export interface ImService {
  connect(options: ConnectOptions, events: ImEvents): ImClient
}

declare global {
  interface Window {
    imService?: ImService
  }
}

/** Undefined when the installation has no message service, or its script cannot be had. */
export async function loadImService(): Promise<ImService | undefined> {
  if (!window.imService && settings.imScriptUrl) await loadScript(settings.imScriptUrl)
  return window.imService
}
