export type Scene = 'p2p' | 'team'

/** Whom a message goes to: an account, or a team. */
export interface Recipient {
  scene: Scene
  to: string
}

/** A list of changed entries, which may also name the entries that are gone. */
export type Changes<Entry> = Entry[] & { invalid?: Entry[] }

export interface ImUser {
  account: string
  nick?: string
  avatar?: string
  alias?: string
  gender?: string
  birth?: string
  email?: string
  tel?: string
  sign?: string
  /** JSON text from the service, a record in the store. */
  custom?: unknown
  createTime?: number
  updateTime?: number
  isFriend?: boolean
  isBlack?: boolean
}

export interface Robot extends ImUser {
  nick: string
  originAvatar?: string
}

export interface Team {
  teamId: string
  name?: string
  intro?: string
  type?: 'normal' | 'advanced'
  avatar?: string
  joinMode?: string
  inviteMode?: string
  updateTeamMode?: string
  beInviteMode?: string
  /** False once the user has been removed. */
  validToCurrentUser?: boolean
}

export interface TeamMember {
  teamId: string
  account: string
  type: 'owner' | 'manager' | 'normal'
  mute?: boolean
}

/** What a team's or a room's notification is about. */
export interface Attachment {
  type: string
  users?: ImUser[]
  team?: Team
  members?: TeamMember[]
  mute?: boolean
  fromNick?: string
  toNick?: string[]
  to?: string[]
}

export type FileKind = 'image' | 'file' | 'audio' | 'video'

export interface RobotContent {
  /** Only a robot's reply has it. */
  msgOut?: unknown
  robotAccid?: string
  flag?: 'bot' | 'faq'
  message?: { type: string; content?: unknown }[]
}

/** What messages of sessions and of live rooms have in common. */
export interface MessageBase {
  idClient: string
  from: string
  fromNick?: string
  flow: 'in' | 'out'
  type: FileKind | 'text' | 'custom' | 'geo' | 'tip' | 'notification' | 'robot'
  time: number
  status?: 'success' | 'fail'
  text?: string
  tip?: string
  /** JSON text in a custom message. */
  content?: string | RobotContent
  custom?: string | null
  file?: { url: string; name?: string; ext?: string; dur?: number; mp3Url?: string }
  geo?: { lng: number; lat: number; title: string }
  attach?: Attachment
}

export interface Message extends MessageBase, Recipient {
  idServer?: string
  sessionId: string
}

export interface RoomMessage extends MessageBase {
  chatroomId: string
}

export interface TimeTag {
  type: 'timeTag'
  text: string
}

export type DisplayEntry = Message | TimeTag

export interface Session extends Recipient {
  id: string
  unread: number
  updateTime: number
  lastMsg?: Message
  localCustom?: string
}

export interface SystemNotice {
  idServer: string
  type: string
  scene?: Scene
  from: string
  to: string
  time: number
  state?: string
  content?: string
  /** The message that a "deleteMsg" notice recalls. */
  deletedIdClient?: string
  showTime?: string
}

export interface RoomMember {
  account: string
  nick?: string
  avatar?: string
  online?: boolean
}

export interface RoomInfo {
  creator?: string
  /** The creator's member record. */
  actor?: RoomMember
  [field: string]: unknown
}
