import type { RouteLocationNormalized } from 'vue-router'
import { profile } from '../profile'
import { stored } from '../session/stored'
import { type Entry, isOpening, type Move } from './stack'

function urlsBelow({ route }: Entry, move: Move): string[] {
  // The stored addresses belong to an earlier launch.
  if (route.meta.root || (move === 'start' && !history.state?.back)) return []
  const urls = (profile.pageStack.get() ?? []).map((entry) => entry.url)
  if (move === 'open') return urls
  if (move === 'replace') return urls.slice(0, -1)
  const known = (move === 'back' ? urls.slice(0, -1) : urls).lastIndexOf(route.fullPath)
  if (known >= 0) return urls.slice(0, known)
  // A guard sent a reload to another screen, which takes the place of the one that was reloaded.
  return move === 'start' ? urls.slice(0, -1) : urls
}

/** Keeps the addresses of the open screens in storage, where they outlive a reload. */
export function setRouterDepth(entry: Entry, move: Move) {
  profile.pageStack.set([...urlsBelow(entry, move), entry.route.fullPath].map((url, index) => ({ url, index })))
}

/** Whether a typed address or an outside link asks for the screen: none of ours opens it, and it was not open before. */
export const isByAddress = (to: RouteLocationNormalized) =>
  !isOpening(to) && !profile.pageStack.get()?.some(({ url }) => url === to.fullPath)

/** Unwinds every screen, which returns to whatever opened this app as a plug-in. */
export function leavePlugIn() {
  const stack = profile.pageStack.get() ?? []
  const beganInChat = stack[0]?.url.includes('index/session')
  stored.fromPage.empty()
  history.go(-Math.max(1, stack.length - (beganInChat ? 1 : 0)))
}
