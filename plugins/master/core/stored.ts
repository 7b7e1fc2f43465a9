import { observed, storedList, storedRecord, storedText } from '@shared/session/storage'
import { stored } from '@shared/session/stored'
import type { CompanyEntry, Id, MenuRight, Product, UserRecord } from './records'

/** The stored records that only this app reads. Its kept password is `tradePassword` in `protectedStore`. */
export const tradeStored = {
  // Written by a login or a token hand-over.
  token: stored.tradeToken,
  userid: storedText('userid'),
  loginname: storedText('loginname'),

  // The current company, written by the company choice. `pentid` outlives a log-out: a handed token may lack it.
  clientid: observed(storedText('clientid')),
  clientname: storedText('clientname'),
  pentid: storedText('pentid'),
  /** "1" a parts dealer, "0" a repair shop. */
  clienttype: storedText('clienttype'),
  clientlist: storedList<CompanyEntry>('clientlist'),
  /** The company that a user chose last; never cleared. */
  lastClientOf: (userId: Id) => storedText(`${userId}_clientid`),

  /** Written by `getUserInfo`, without its secrets; emptied by every login attempt. Read it with `cachedUser`. */
  userInfo: storedRecord<UserRecord>('userInfo'),
  /** Written by the work bench and a change of company; lasts until the next login. */
  productList: storedList<Product>('productList'),
  /** A steward's invitation code, for which company and when it was fetched; never cleared. */
  invitationOf: (userId: Id) => storedRecord<{ imgUrl: string; time: string; pentid?: string }>(`${userId}WXMP`),
  /** Written by the sourcing home. */
  userMenus: storedList<MenuRight>('userMenus'),
  /** The route that a login leads to; written by the token hand-over. */
  to: storedText('to'),
  /** Written by no screen; a new operator's record passes it on. */
  parentId: storedText('parentId'),
  /** The edition of the shop app that message cards open; written by the host. */
  garvio_version: storedText('garvio_version'),
}

/** The employee app keeps another kind of record under the same key. */
export function cachedUser() {
  const user = tradeStored.userInfo.get()
  return user?.id == null ? undefined : user
}
