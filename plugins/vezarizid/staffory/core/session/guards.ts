import { reloadOnAccountChange } from '@shared/account/credentials'
import { handOverGuard, RELOGIN_PATH, reloginFirst } from '@shared/account/handOver'
import { brandingGuard, isStandalone, standaloneGuard } from '@shared/account/launchGuards'
import { samePath } from '@shared/screens'
import { watch } from 'vue'
import type { NavigationGuard, Router } from 'vue-router'
import { appConfig } from '../appConfig'
import { staffStore } from '../staffStore'
import { staffHandOver } from './handOver'
import { offeredGuard } from './offered'
import { resumeSession } from './session'

/** The shop app opens this app without a password, and the kept one is used. A password in the address is removed. */
const passwordGuard: NavigationGuard = ({ path, query: { passWord, ...query } }) =>
  passWord === undefined || { path, query, replace: true }

/** No screen opens without this page's own user record, except the home, which waits for it by itself. */
const sessionGuard: NavigationGuard = async (to) => {
  if (staffStore.userInfo || samePath(to.path, RELOGIN_PATH)) return
  if (!isStandalone()) return reloginFirst(staffHandOver, to)
  if (to.name !== 'index') await new Promise((ready) => watch(() => staffStore.userInfo, ready, { once: true }))
}

export function guardStaff(router: Router) {
  reloadOnAccountChange()
  const guards = [
    brandingGuard,
    isStandalone() ? passwordGuard : handOverGuard(staffHandOver),
    standaloneGuard(appConfig.appVersion, resumeSession.run),
    sessionGuard,
    offeredGuard,
  ]
  for (const guard of guards) router.beforeEach(guard)
}
