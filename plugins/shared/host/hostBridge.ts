/** The call bridge that the host app puts into its web view. */
export interface HostBridge {
  call(name: string, argument?: unknown, callback?: (answer: string) => void): void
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
export const tellHost = (name: string, argument?: unknown) => window.hostBridge?.call(name, argument)

/** Calls a native method. A host may never answer when the user cancels, so hold no lock while waiting. */
export function askHost(name: string, argument?: unknown): Promise<string> {
  const bridge = window.hostBridge
  if (!bridge) return Promise.resolve('')
  return new Promise((resolve) => bridge.call(name, argument, (answer) => resolve(answer ?? '')))
}
