/*
 * Gives the shared hand-over what it needs to log this app in from the host: where its records are
 * kept, and how to drop a session and start another.
 */
import type { HandOver } from '@shared/account/handOver'
import { storedText } from '@shared/session/storage'
import { staffStore } from '../staffStore'
import { staffStored } from '../stored'
import { logIn } from './logIn'
import { startSession } from './session'

export const staffHandOver: HandOver<string> = {
  account: storedText('sf_name'),
  version: storedText('sf_version'),
  password: 'sf_password',
  toPath: storedText('toPathSF'),
  hasToken: () => !!staffStored.sfToken.get(),
  // The user record must go with the token, because `sessionGuard` lets a screen open on that
  // record alone.
  dropToken() {
    staffStored.sfToken.remove()
    staffStore.userInfo = undefined
    staffStore.setOtherCompanyInfo(null)
  },
  logIn: (credentials) => logIn(credentials, true),
  startSession,
}
