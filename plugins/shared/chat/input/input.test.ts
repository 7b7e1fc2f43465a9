/*
 * Checks the chat input in three parts: the judging of typed text, the search for a robot's
 * question, and voice recording with a mocked host and a fake clock. Several rows sit right at a
 * limit, such as 800 characters or a slide of 80 pixels.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { nativeBridge } from '../../host/nativeBridge'
import { faultOf, robotQuestionIn } from './composed'
import { useRecording } from './recording'

afterEach(() => vi.useRealTimers())

test.each([
  [' '.repeat(801), '请不要发送空消息'],
  ['字'.repeat(800), undefined],
  [`${'字'.repeat(800)} `, '请不要超过800个字'],
])('what is typed is judged before it is trimmed (%#)', (typed, fault) => expect(faultOf(typed)).toBe(fault))

test.each([
  ['@助手', 'a', { type: 'welcome', robotAccid: 'r' }],
  ['@别人 @助手 几点', 'a', { type: 'text', robotAccid: 'r', content: '@别人  几点' }],
  ['几点', 'r', { type: 'text', robotAccid: 'r', content: '几点' }],
  ['@别人 几点', 'a', undefined],
])('the question that "%s" to %s puts to a robot', (body, to, question) => {
  expect(robotQuestionIn(body, to, [{ account: 'r', nick: '助手' }])).toEqual(question && { ...question, body })
})

// A slide of 80 still sends, as only more than 80 pixels cancels. At 31 s the recording has
// already ended itself at 30, so the release adds nothing.
test.each([
  { seconds: 5, slid: 80, hint: '手指上滑,取消发送', sent: [5000] },
  { seconds: 10, slid: 81, hint: '手指松开,取消发送', sent: [] },
  { seconds: 25, slid: 81, hint: '5秒后,结束录音', sent: [] },
  { seconds: 31, slid: 0, sent: [30_000] },
  { seconds: 5, slid: 0, host: 'false', sent: [] },
])('a recording of $seconds s, slid by $slid', async ({ seconds, slid, hint, host = 'success', sent }) => {
  vi.useFakeTimers()
  vi.spyOn(nativeBridge, 'Voice').mockResolvedValue(host)
  vi.spyOn(nativeBridge, 'VoiceStop').mockResolvedValue('AMR')
  vi.spyOn(nativeBridge, 'VoiceCancel').mockResolvedValue('')
  const durations: number[] = []
  const recording = useRecording(({ dur }) => durations.push(dur))
  await recording.press(500)
  recording.move(500 - slid)
  // The async variant lets promises settle between ticks, which the automatic finish at 30 s needs
  // before the release.
  await vi.advanceTimersByTimeAsync(seconds * 1000)
  if (hint) expect(recording.hint.text).toBe(hint)
  await recording.release()
  expect(durations).toEqual(sent)
})
