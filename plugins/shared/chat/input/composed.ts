import type { RobotMessage } from '../drafts'
import type { Robot } from '../records'

const LONGEST = 800

/** Why a text cannot be sent as it was typed. */
export function faultOf(typed: string) {
  if (!typed.trim()) return '请不要发送空消息'
  if (typed.length > LONGEST) return '请不要超过800个字'
}

/** The question that a text puts to a robot: to the chat partner, if that is one, or to the first one named with @. */
export function robotQuestionIn(body: string, to: string, robots: Robot[]): RobotMessage | undefined {
  if (robots.some(({ account }) => account === to)) return { type: 'text', robotAccid: to, content: body, body }
  for (const mention of body.match(/@[^\s@$]+/g) ?? []) {
    const robotAccid = robots.find(({ nick }) => nick === mention.slice(1))?.account
    const content = body.replace(mention, '').trim()
    if (robotAccid) return content ? { type: 'text', robotAccid, content, body } : { type: 'welcome', robotAccid, body }
  }
}
