import { openPath } from '../screens'

/** Needs no message store, so that a screen which merely leads to a chat stays light. */
export const openSessionChat = (sessionId: string, name?: string) =>
  openPath(`/chat/${encodeURIComponent(sessionId)}`, { name })
