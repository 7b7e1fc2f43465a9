/*
 * Tests the chat store from outside: a fake client answers its requests, and the tests fire the
 * service's events by hand. `beforeEach` resets the shared state, connects through the stubbed
 * global and keeps the handlers in `service`. A test then calls `imStore` or a handler and checks
 * the state, the toasts and the alerts. Timers are faked, so waiting has to be done by advancing
 * the clock.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { hostOffering, serverAnswers, shopSession, watchToasts } from '../../../tests/support/wire'
import { printApi, type PrintRecord } from '../server/shopApi'
import { appStore } from '../store/appStore'
import { dialog } from '../ui/dialog'
import { imStore } from './imStore'
import type { Attachment, Message, RoomMessage, Session, SystemNotice, TeamMember } from './records'
import type { ImClient, ImEvents, RoomClient, RoomEvents } from './service'
import { initialState, state } from './state'

const MINUTE = 60_000
const login = { uid: 'P_me', sdktoken: 'secret' }
const peer = { scene: 'p2p', to: 'B' } as const

/**
 * Partial, because a test adds the operations it needs. Calling one that was not given fails.
 */
let client: Partial<ImClient>
let service: ImEvents
let toasts: string[]
let alerts: string[]

const text = (idClient: string, time: number): Message => ({
  ...peer,
  idClient,
  time,
  sessionId: 'p2p-B',
  from: 'P_me',
  flow: 'out',
  type: 'text',
})
/**
 * The id is the minute and the time lies an hour further on: 5 gives id "5" at minute 65. Minute 0
 * thus does not have the time 0.
 */
const minutes = (...times: number[]) => times.map((minute) => text(`${minute}`, (60 + minute) * MINUTE))
/**
 * Writes the open session as one line: "|" for a time tag, the text of a tip, and the id of any
 * other message.
 */
const shown = () =>
  imStore.currSessionMsgs.map((entry) => (entry.type === 'timeTag' ? '|' : (entry.tip ?? entry.idClient))).join(' ')

beforeEach(async () => {
  // Only the timeouts are faked. `Date.now` stays real and promises settle as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  // The state is shared by the whole module, so what one test leaves in it would reach the next.
  Object.assign(state, initialState())
  shopSession({ sendsShopNotices: true, savePrintRecord: (record) => printApi.billPrint(record) })
  toasts = watchToasts()
  alerts = []
  vi.spyOn(dialog, 'alert').mockImplementation(async (message) => void alerts.push(message))
  client = {
    setCurrSession() {},
    sendMsgReceipt() {},
    getUsers: async (accounts) => accounts.map((account) => ({ account, nick: `${account}君` })),
    send: vi.fn(async (draft) => ({ msg: { ...text('sent', Date.now()), ...draft } })),
    saveLocalTip: async (tip) => ({ ...text('tip', 0), ...tip }),
  }
  // The comma expression stores the handlers and then returns the client, as a real connection
  // would hand it over.
  vi.stubGlobal('imService', { connect: (_options: unknown, events: ImEvents) => ((service = events), client) })
  await imStore.connect({ login })
  // This event files the account in the state. Without it the store does not know who "P_me" is,
  // and no chat room can be entered.
  service.connected()
})
afterEach(() => vi.useRealTimers())

function expectLoadingToEnd() {
  // The fake clock stands still by itself, so timeouts due within 20 ms are run before the flag is
  // read.
  vi.advanceTimersByTime(20)
  expect(appStore.isLoading).toBe(false)
}

describe('the connection', () => {
  it('is done without when there is no service; only what a user sends says so', async () => {
    // Drops the client that `beforeEach` connected, since `connect` returns early while there is
    // one.
    Object.assign(state, initialState())
    vi.stubGlobal('imService', undefined)
    await imStore.connect({ login })
    expectLoadingToEnd()
    expect([toasts, alerts]).toEqual([[], []])
    shopSession({ sendsShopNotices: true })
    // A shop notice that cannot be sent raises no toast, while the text typed by a user below
    // does.
    await imStore.sendMsg({ ...peer, type: 'custom', content: { msgType: 'jinchang' } })
    expect(toasts).toEqual([])
    await imStore.sendMsg({ ...peer, type: 'text', text: 'hi' })
    expect(toasts).toEqual(['info: 消息服务未连接'])
  })

  it('is refused in silence', () => {
    // Any code but "kicked" takes this path, so no alert appears and the login page is not opened.
    service.disconnected({ code: 302 })
    expectLoadingToEnd()
    expect(alerts).toEqual([])
  })

  it('keeps the own record sound through a partial update', () => {
    service.myInfo({ account: 'P_me', nick: '陈远', gender: 'male', custom: '{"a":1}' })
    // The second update has no gender. Normalising the first result again would start from "男"
    // instead of "male", so the raw records must be merged.
    service.myInfo({ account: 'P_me', sign: '在店' })
    expect(imStore.myInfo).toMatchObject({ nick: '陈远', gender: '男', custom: { a: 1 }, sign: '在店' })
  })
})

it('keeps sessions newest first, and counts what others wrote', () => {
  const session = (to: string, updateTime: number, from = to): Session => ({
    ...peer,
    to,
    id: `p2p-${to}`,
    updateTime,
    unread: 2,
    lastMsg: { ...text('m', 0), from, to: 'P_me' },
  })
  // Each session has 2 unread. The last message of P_me is the user's own, so B and C alone count,
  // which makes 4.
  service.sessions([session('B', 1), session('C', 2), session('P_me', 3)])
  // The new record replaces the old one of B and moves it from last to first, as its time is now
  // 4.
  service.sessions([session('B', 4)])
  expect([imStore.sessionlist.map(({ to }) => to), imStore.unreadCount]).toEqual([['B', 'P_me', 'C'], 4])
})

describe('the open session', () => {
  it('counts five minutes from the last tag when it opens, and from the last message after that', () => {
    service.msgs(minutes(8, 0, 5, 4))
    imStore.setCurrSession('p2p-B')
    // On opening, 5 is exactly five minutes after the tag at 0 and gets none, while 8 gets one.
    // Afterwards 13 and 18 each follow the message before by five minutes and get none, though 18
    // is ten after the tag. The gap of 5.5 before 23.5 brings the next tag.
    minutes(13, 18, 23.5).forEach(service.msg)
    expect(shown()).toBe('| 0 4 5 | 8 13 18 | 23.5')
  })

  it('files a late message by its time', () => {
    minutes(1, 3, 2, 0).forEach(service.msg)
    expect(imStore.msgs['p2p-B']!.map(({ idClient }) => idClient)).toEqual(['0', '1', '2', '3'])
  })

  it('opens with the last 36, and puts an older page in front once however often it is pulled', async () => {
    const all = Array.from({ length: 40 }, (_, index) => text(`${index}`, 10 * MINUTE + index))
    // The fake history answers newest first, with what is older than the given message.
    client.getLocalMsgs = async ({ before }) => all.filter(({ time }) => time < before!.time).reverse()
    service.msgs(all)
    imStore.setCurrSession('p2p-B')
    // Both calls start from the same oldest message and receive the same page, so 0 to 3 must be
    // added once.
    await Promise.all([imStore.getLocalMsgs(peer), imStore.getLocalMsgs(peer)])
    expect([shown().slice(0, 16), imStore.noMoreHistoryMsgs]).toEqual(['| 0 1 2 3 | 4 5 ', false])
    // Nothing is older than message 0, and the empty page marks the end of the history.
    await imStore.getLocalMsgs(peer)
    expect(imStore.noMoreHistoryMsgs).toBe(true)

    // A reconnection shows the last 36 again.
    service.syncDone()
    // Of 40 messages the last 36 begin with id 4. That message is where the next older page
    // starts, and the end mark is cleared because 0 to 3 can be pulled again.
    expect([imStore.currSessionLastMsg?.idClient, imStore.noMoreHistoryMsgs]).toEqual(['4', false])
  })

  it('keeps a message that is too old to recall, and shows the tip of a stranger who recalled one', async () => {
    client.recallMsg = () => Promise.reject({ code: 508, message: 'late' })
    service.msgs(minutes(0, 1))
    imStore.setCurrSession('p2p-B')
    // The refusal must reach the caller as well as the user, and message 0 must stay in the list.
    await expect(imStore.revocateMsg(minutes(0)[0]!)).rejects.toThrow()
    // The notice names message 1 by its id, and a tip takes its place in the shown list.
    await service.sysMsg({ type: 'deleteMsg', scene: 'p2p', from: 'B', deletedIdClient: '1' } as SystemNotice)
    expect([alerts, shown()]).toEqual([['发送时间超过2分钟的消息，不能被撤回'], '| 0 对方撤回了一条消息'])
  })
})

describe('sending', () => {
  it.each([
    [7101, 'success'],
    [414, 'fail'],
  ])('a message refused with %i is filed as "%s", and the service says why', async (code, status) => {
    // The client reports "fail" in both rows, so the "success" filed for 7101 comes from the
    // store's own reading of the code.
    client.send = async () => ({ msg: { ...text('m', 0), status: 'fail' }, error: { code, message: 'refused' } })
    await imStore.sendMsg({ ...peer, type: 'text', text: 'hi' })
    expect([imStore.msgs['p2p-B']![0]!.status, alerts]).toEqual([status, ['refused']])
    expectLoadingToEnd()
  })

  it.each([
    [true, ['text']],
    [false, ['custom', 'text']],
  ])('to oneself, with shop notices %s, lets %j through', async (sendsShopNotices, kinds) => {
    // Replaces the session set by `beforeEach`. With shop notices on, the custom message to
    // oneself is held back, and the typed text goes out either way.
    shopSession({ sendsShopNotices })
    await imStore.sendMsg({ scene: 'p2p', to: 'P_me', type: 'custom', content: { msgType: 'repaired' } })
    await imStore.sendMsg({ scene: 'p2p', to: 'P_me', type: 'text', text: 'note' })
    expect(vi.mocked(client.send!).mock.calls.map(([{ type }]) => type)).toEqual(kinds)
  })
})

describe('remote print', () => {
  beforeEach(() => void vi.spyOn(console, 'info').mockReturnValue())

  function print(BillNo: string) {
    // The bill has to be in the store before sending, because it is the record saved once the
    // print message is read.
    appStore.setPrintBillInfo({ BillNo } as PrintRecord)
    return imStore.sendMsg({ ...peer, type: 'custom', content: { msgType: 'print', BillNo } })
  }

  // The outcome is told 2000 ms after sending. A message read at 1600 ms is in time and saves one
  // record, while one read at 2100 ms is too late and saves none.
  it.each([
    [1600, '已成功发送打印指令', 1],
    [2100, '打印服务器未回应', 0],
  ])('read after %i ms says %s', async (readAfter, outcome, saved) => {
    const [host, sent] = [hostOffering(), serverAnswers({ code: 0 })]
    client.isMsgRemoteRead = () => false
    // This timeout runs on the fake clock too, so the moment of reading is exact.
    setTimeout(() => (client.isMsgRemoteRead = () => true), readAfter)
    const printing = print('A')
    await vi.advanceTimersByTimeAsync(1999)
    expect(toasts).toEqual([])
    await vi.advanceTimersByTimeAsync(1)
    await printing
    expect([toasts, sent.length, host.flat()]).toEqual([[`info: ${outcome}`], saved, ['Loading', 'CloseLoading']])
    // The bill is cleared after a success and kept after a failure. A print message is not filed
    // among the chat's messages in either case.
    expect([!appStore.printBillInfo, imStore.msgs]).toEqual([!!saved, {}])
  })
})

it('asks for the members of a team until they come or its session is left', async () => {
  // An answer of undefined means that the members are not there yet, which makes the store ask
  // again.
  const ask = vi.fn<ImClient['getTeamMembers']>(async () => undefined)
  Object.assign(client, { getTeamMembers: ask, resetCurrSession() {} })
  imStore.setCurrSession('team-7')
  imStore.getTeamMembers('7')
  await vi.advanceTimersByTimeAsync(500)
  imStore.resetCurrSession()
  await vi.advanceTimersByTimeAsync(MINUTE)
  // All three requests fall within the first 500 ms. A whole minute after leaving the session adds
  // none.
  expect(ask).toHaveBeenCalledTimes(3)

  // The members arrive out of order and are kept as owner, manager, then normal. The account
  // repeats the type just to fill the field.
  ask.mockResolvedValue((['normal', 'owner', 'manager'] as const).map((type) => ({ teamId: '7', account: type, type })))
  await imStore.getTeamMembers('7')
  expect(imStore.teamMembers[7]!.map(({ type }) => type)).toEqual(['owner', 'manager', 'normal'])
})

it('follows a team from its founding to its end', () => {
  const team = { teamId: '7', name: '车间' }
  const member = (account: string, type: TeamMember['type'] = 'normal') => ({ teamId: '7', account, type })
  const notify = (attach: Attachment) =>
    service.msg({ ...text('n', 0), scene: 'team', to: '7', sessionId: 'team-7', type: 'notification', attach })

  service.teamCreated({ team, owner: member('P_me', 'owner') })
  service.membersAdded({ team, accounts: ['B', 'C'], members: [member('B'), member('C')] })
  // The empty name must not overwrite "车间", while the new intro is taken.
  notify({ type: 'updateTeam', team: { teamId: '7', name: '', intro: '钣喷' } })
  // The roles of both members change at once: P_me becomes normal and C the owner, so C is listed
  // before B below.
  notify({ type: 'transferTeam', members: [member('P_me'), member('C', 'owner')] })
  // The user's own removal keeps the team on the list, marked invalid, and takes P_me out of its
  // members.
  service.membersRemoved({ team, accounts: ['P_me'] })
  expect(imStore.teamlist).toEqual([{ ...team, intro: '钣喷', validToCurrentUser: false }])
  expect(imStore.teamMembers[7]).toEqual([member('C', 'owner'), member('B')])

  // Being added again makes the same entry valid, without a second one for the team.
  service.membersAdded({ team, accounts: ['P_me'], members: [member('P_me')] })
  expect(imStore.teamlist).toMatchObject([{ validToCurrentUser: true }])
  service.teamDismissed(team)
  expect(imStore.teamlist).toEqual([])
})

it('keeps custom notices, but not bare signals', () => {
  // Of the two notices, the one with id 1 is a signal and is dropped, so one is kept and counted
  // as unread.
  service.customSysMsgs([1, 2].map((id) => ({ type: 'custom', content: `{"id":${id}}` }) as SystemNotice))
  expect([imStore.customSysMsgs.map(({ content }) => content), imStore.customSysMsgUnread]).toEqual([['{"id":2}'], 1])
})

it("shows each of the entered room's messages once", async () => {
  let room!: RoomEvents
  client.getChatroomAddress = async (chatroomId) => ({ chatroomId, address: ['here'] })
  // An empty room client will do, since nothing in this test calls it. The handlers are kept so
  // that the room's events can be fired.
  client.enterChatroom = (_login, events) => ((room = events), {} as RoomClient)
  await imStore.connect({ type: 'chatroom', chatroomId: '1' })
  // Messages are matched against the current room, which this event sets, so it has to come first.
  room.connected()
  // Room 2 is not the open one, and the two messages of room 1 share an id, so a single message
  // remains.
  room.msgs(['1', '2', '1'].map((chatroomId) => ({ chatroomId, idClient: chatroomId }) as RoomMessage))
  expect(imStore.currChatroomMsgs).toMatchObject([{ chatroomId: '1' }])
})
