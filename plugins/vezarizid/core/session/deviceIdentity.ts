import { uniqID } from '@shared/helpers/common'
import { stored } from '@shared/session/stored'

/** Made once, by whichever page needs it first. */
export function deviceIdentity(): string {
  const identity = stored.UniqueIdentity.get() ?? uniqID()
  stored.UniqueIdentity.set(identity)
  return identity
}
