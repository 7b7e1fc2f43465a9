import { vi } from 'vitest'
import type { HostCallback } from '../../plugins/shared/host/hostBridge'
import { type AppProfile, setProfile } from '../../plugins/shared/profile'
import type { LoginMess } from '../../plugins/shared/session/records'
import { stored } from '../../plugins/shared/session/stored'
import { toast } from '../../plugins/shared/ui/toast'

export interface SentRequest {
  url: string
  headers: Record<string, string>
  body: string
}

/** Answers every request with the reply, or with what a function makes of the request. Gives what was sent. */
export function serverAnswers(reply: object | ((request: SentRequest) => unknown)) {
  const sent: SentRequest[] = []
  vi.stubGlobal('fetch', async (url: string, { headers, body }: SentRequest) => {
    sent.push({ url, headers, body })
    const answer = typeof reply === 'function' ? await reply({ url, headers, body }) : reply
    return answer instanceof Response ? answer : new Response(JSON.stringify(answer))
  })
  return sent
}

/** A host that offers just these methods. Gives its calls, as name and argument. */
export function hostOffering(answers: Record<string, string> = {}) {
  const calls: [name: string, argument?: unknown][] = []
  vi.stubGlobal('hostBridge', {
    hasNativeMethod: (name: string) => name in answers,
    call(name: string, ...rest: unknown[]) {
      const callback = typeof rest[rest.length - 1] === 'function' ? (rest.pop() as HostCallback) : undefined
      calls.push([name, ...rest] as (typeof calls)[number])
      callback?.(answers[name])
    },
  })
  return calls
}

/** Gives the toasts from now on, as "kind: text". */
export function watchToasts() {
  const shown: string[] = []
  for (const kind of ['info', 'succeed', 'failed'] as const) {
    vi.spyOn(toast, kind).mockImplementation((text) => void shown.push(`${kind}: ${text}`))
  }
  return shown
}

/** A page with a shop session. */
export function shopSession(profile: Partial<AppProfile> = {}) {
  const pictures = async () => (await import('../../plugins/shared/server/pictureServers')).shopPictures
  setProfile({ shopClientVersion: '4.56', pageStack: stored.routers, pictures, ...profile })
  stored.garvioIP.set('http://shop/api/')
  stored.gvToken.set('token-1')
  stored.loginMess.set({ OperatorID: 'op-1', PentID: 'P', UserSSOID: 'me' } as LoginMess)
}
