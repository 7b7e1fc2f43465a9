import { stored } from '@shared/session/stored'

export const stewardKey = () => ({ operatorId: stored.uniqueId.get(), pentid: stored.ssoUser.get()?.pentid })

/** The steward under the field names that the statistics want. */
export function statisticsKey() {
  const { operatorId, pentid: clientID } = stewardKey()
  return { operatorId, clientID }
}

/** The single-sign-on service keeps most addresses without their scheme. */
export const portraitAt = (headpic?: string | null) =>
  headpic ? (headpic.includes('http') ? headpic : `http://${headpic}`) : undefined
