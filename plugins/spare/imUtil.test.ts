/*
 * Checks the wording that `imUtil` offers the chat screens: times, escaped text, session ids,
 * previews of custom messages and notices about a team. The time test sets the clock, and the hook
 * after each test gives it back.
 */
import type { Attachment } from '@shared/chat/records'
import { state } from '@shared/chat/state'
import { afterEach, expect, it, vi } from 'vitest'
import { imUtil } from './imUtil'

afterEach(() => vi.useRealTimers())

// Calendar days decide, not hours: 23:59 is only two minutes ago, yet it is yesterday. The 25th,
// six days back, still goes by its weekday, the 24th by its date.
it.each([
  ['2024-05-31T00:00', '00:00', '00:00'],
  ['2024-05-30T23:59', '昨天 23:59', '昨天'],
  ['2024-05-25T08:05', '星期六 08:05', '星期六'],
  ['2024-05-24T08:05', '05-24 08:05', '05-24'],
  ['2024-05-01T08:05', '2024-05-01 08:05', '01/05/24'],
])('shows %s, a minute into the 31st, as %s', (time, long, short) => {
  vi.setSystemTime(new Date('2024-05-31T00:01'))
  expect([imUtil.formatDate(new Date(time)), imUtil.formatDate(new Date(time), true)]).toEqual([long, short])
})

it('escapes what a peer typed', () => {
  // A line break of two characters becomes one tag, and a tab stays as it is.
  expect(imUtil.escape(`<a b="c">&'\r\n\t`)).toBe('&lt;a&nbsp;b=&quot;c&quot;&gt;&amp;&#39;<br/>\t')
})

it('splits session ids and previews custom messages', () => {
  // Only the first hyphen parts the scene from the id, which may hold hyphens itself. An unknown
  // scene gives undefined.
  expect(['p2p-1_emp-2', 'team-7', 'room-7'].map(imUtil.parseSession)).toEqual([
    { scene: 'p2p', to: '1_emp-2' },
    { scene: 'team', to: '7' },
    undefined,
  ])
  // Content that is null or cannot be parsed gets the general text instead of an error.
  const previews = ['{"type":3}', '{"msgType":"print"}', 'null', '{'].map((content) =>
    imUtil.parseCustomMsg({ type: 'custom', content }),
  )
  expect(previews).toEqual(['[贴图表情]', ...Array(3).fill('[自定义消息]')])
})

// "B B" is someone who let himself in and reads as joining; "B C" names who approved whom. An
// unknown type has no wording.
it.each<[Attachment, string, string | undefined]>([
  [{ type: 'addTeamMembers' }, 'B C me', '你邀请B,C加入群'],
  [{ type: 'passTeamApply' }, 'B B', 'B加入群'],
  [{ type: 'passTeamApply' }, 'B C', 'B通过了C入群邀请'],
  [{ type: 'transferTeam' }, 'me C', '你转让群主给C'],
  [{ type: 'updateTeamMute', mute: true }, 'B C', 'C被管理员禁言'],
  [{ type: 'updateTeam', team: { teamId: '7', name: '车间', intro: '简介' } }, 'B', 'B修改群名为车间'],
  [{ type: 'unheardOf' }, 'B', undefined],
])('words %j of %s', (attach, accounts, text) => {
  // The user's own account is worded as 你, the others by their nick.
  state.userUID = 'me'
  const users = accounts.split(' ').map((account) => ({ account, nick: account }))
  expect(imUtil.generateTeamSysmMsg({ attach: { ...attach, users } })).toBe(text)
})
