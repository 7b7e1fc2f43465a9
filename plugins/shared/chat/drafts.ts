/*
 * Builds the service's draft for a question to a robot. `questionOf` copies just the fields that
 * belong to the question's type, so `body` and `robotAccid` stay out of the content.
 */
import type { Draft, RobotQuestion } from './service'

export type RobotMessage = RobotQuestion & {
  robotAccid?: string
  /** The text that the chat shows for the question. */
  body?: string
}

function questionOf(message: RobotMessage): RobotQuestion {
  if (message.type === 'text') return { type: 'text', content: message.content }
  if (message.type === 'link') return { type: 'link', params: message.params, target: message.target }
  return { type: 'welcome' }
}

export const robotDraft = (message: RobotMessage, robotAccid: string): Draft => ({
  type: 'robot',
  robotAccid,
  content: questionOf(message),
  body: message.body,
})
