export type HostCallback = (answer?: string) => void

/** The call bridge that the host app puts into its web view. */
export interface HostBridge {
  /** A method that takes no argument is called with the callback alone. */
  call(name: string, ...rest: [argument?: unknown, callback?: HostCallback] | [callback: HostCallback]): void
  hasNativeMethod(name: string): boolean
  /** Offers a page function to the host. */
  register(name: string, pageFunction: (...args: never[]) => unknown): void
}

declare global {
  interface Window {
    hostBridge?: HostBridge
  }
}

export const hostOffers = (name: string) => window.hostBridge?.hasNativeMethod(name) ?? false

/** Calls a native method whose answer does not matter. */
export const tellHost = (name: string, ...argument: [unknown?]) => window.hostBridge?.call(name, ...argument)

/** Calls a native method. A host may never answer when the user cancels, so hold no lock while waiting. */
export function askHost(name: string, argument?: unknown): Promise<string> {
  const bridge = window.hostBridge
  if (!bridge) return Promise.resolve('')
  return new Promise((resolve) => {
    const callback: HostCallback = (answer) => resolve(answer ?? '')
    if (argument === undefined) bridge.call(name, callback)
    else bridge.call(name, argument, callback)
  })
}

/** By then a screen of the host's own, such as its scanner, covers the page. */
const OPENING = 3000

/**
 * For a command that waits for such a screen under its lock. A host that never answers a cancelled one would hold the lock
 * for good, so the next touch of the page ends the wait, with nothing.
 */
export async function orCancelled<Answer>(answer: Promise<Answer>): Promise<Answer | undefined> {
  let cancel!: () => void
  const cancelled = new Promise<undefined>((resolve) => (cancel = () => resolve(undefined)))
  const timer = setTimeout(() => addEventListener('pointerdown', cancel, true), OPENING)
  try {
    return await Promise.race([answer, cancelled])
  } finally {
    clearTimeout(timer)
    removeEventListener('pointerdown', cancel, true)
  }
}
