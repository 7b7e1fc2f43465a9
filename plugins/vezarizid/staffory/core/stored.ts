import type { PageStackEntry } from '@shared/profile'
import { storedList, storedRecord, storedText } from '@shared/session/storage'
import { stored } from '@shared/session/stored'
import type { User } from './records'

/** The stored records that only this app reads. */
export const staffStored = {
  /** "ty" after this app's own login, "plug" when the host opened it. The shop app's launch leaves it alone. */
  appTypeSF: storedText('appTypeSF'),
  /** The screens that are open, kept by the screen stack. */
  routersSF: storedList<PageStackEntry>('routersSF'),

  // Written at the start of a session.
  sfToken: stored.sfToken,
  /** The parts-trading app keeps another kind of record under the same key, so screens read `staffStore.userInfo`. */
  userInfo: storedRecord<Omit<User, 'IsAgency'>>('userInfo'),
}
