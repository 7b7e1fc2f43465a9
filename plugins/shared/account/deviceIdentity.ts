import { uniqID } from '../helpers/ids'
import { stored } from '../session/stored'

/** Made once, by whichever page needs it first. */
export function deviceIdentity(): string {
  const identity = stored.UniqueIdentity.get() ?? uniqID()
  stored.UniqueIdentity.set(identity)
  return identity
}
