const chatList = () => document.getElementById('chat-list')

export const getChatListHeight = () => chatList()?.scrollHeight
export const getChatListScroll = () => chatList()?.scrollTop

const [ATTEMPTS, PAUSE] = [5, 200]
/** Further down than a list can scroll, so that every attempt is made. */
const FAR_DOWN = 888_888
let retry: number | undefined

/** Scrolls to a position, or to the end. It follows a list that still grows while its pictures load. */
export function scrollChatListDown(position?: number, attempt = 1) {
  clearTimeout(retry)
  const list = chatList()
  if (!list) return
  const top = position ?? Math.max(list.scrollHeight - list.clientHeight, FAR_DOWN)
  list.scrollTop = top
  if (list.scrollTop < top && attempt < ATTEMPTS) retry = window.setTimeout(scrollChatListDown, PAUSE, top, attempt + 1)
}
