import { type NavigationGuard, type RouteLocationNormalized, type RouteRecordRaw, START_LOCATION } from 'vue-router'
import { protectedStore, type SecretName } from '../host/protectedStore'
import { isByAddress } from '../screens/pageStack'
import { samePath } from '../screens/routeTable'
import { goBackPage, replacePath, router } from '../screens/stack'
import type { Stored } from '../session/storage'
import { type Credentials, keepCredentials, keptCredentials } from './credentials'
import ReloginScreen from './ReloginScreen.vue'

export const RELOGIN_PATH = '/Default'

/** How an app takes the account that the host hands over in the launch address. */
export interface HandOver<Reply> {
  account: Stored<string>
  version: Stored<string>
  password: SecretName
  /** The address that was asked for, without the password. */
  toPath: Stored<string>
  hasToken(): boolean
  /** A hand-over was taken: should its login fail, the former token must not let anyone pass. */
  dropToken(): void
  /** A failure here returns to whatever opened the app. */
  logIn(credentials: Credentials): Promise<Reply>
  startSession(reply: Reply, credentials: Credentials): Promise<void>
}

async function keptPasswordOf(account: string) {
  const kept = await keptCredentials()
  return kept?.logincode === account ? kept.password : undefined
}

/** Another account was handed over while screens were open. They belong to the former one, so the page must reload. */
let pageIsAnothers = false

/** The screen to return to was open before a reload, so it needs no check of who may open it by its address. */
let wasOpen = false

/** Sends a reload through the relogin page, with the account that the host had handed over. */
export function reloginFirst<Reply>(handOver: HandOver<Reply>, to: RouteLocationNormalized) {
  wasOpen = !isByAddress(to)
  handOver.toPath.set(to.fullPath)
  return { path: RELOGIN_PATH, replace: true }
}

/** Sends a launch through the relogin page. Its history entry is replaced, so the password is in none. */
export function handOverGuard<Reply>(handOver: HandOver<Reply>): NavigationGuard {
  return async (to, from) => {
    const { passWord, ...query } = to.query
    const account = String(query.loginCode ?? '')
    const version = String(query.version ?? '')
    const target = { path: samePath(to.path, RELOGIN_PATH) ? '/' : to.path, query }

    const sameAccount = handOver.account.get() === account
    const isKnown = sameAccount && (handOver.version.get() ?? '') === version
    if (!account || (isKnown && handOver.hasToken() && from !== START_LOCATION))
      return passWord === undefined || { ...target, replace: true }

    pageIsAnothers = !sameAccount && from !== START_LOCATION
    wasOpen = false
    handOver.dropToken()
    // A launch without a password, such as a reload, uses the kept one, but only for the same account.
    const password = passWord === undefined ? await keptPasswordOf(account) : passWord
    if (password) await protectedStore.set(handOver.password, String(password))
    else if (passWord !== undefined || !sameAccount) await protectedStore.remove(handOver.password)
    handOver.account.set(account)
    handOver.version.set(version)
    handOver.toPath.set(router.resolve(target).fullPath)
    return { path: RELOGIN_PATH, replace: true }
  }
}

async function relogin<Reply>(handOver: HandOver<Reply>) {
  if (pageIsAnothers) return location.reload()
  const password = (await protectedStore.get(handOver.password)) ?? ''
  const credentials = { logincode: handOver.account.get() ?? '', password }
  const reply = await handOver.logIn(credentials).catch((failure) => {
    goBackPage()
    throw failure
  })
  await keepCredentials(credentials)
  await handOver.startSession(reply, credentials)
  // `router.replace`, unlike `replacePath`, counts as opening by address, so the guards check the rights.
  await (wasOpen ? replacePath : router.replace)(handOver.toPath.get() ?? '/')
}

/** Loaded with the page, not when needed: until this screen shows, the password stands in the address. */
export const reloginRoute = <Reply>(handOver: HandOver<Reply>): RouteRecordRaw => ({
  path: RELOGIN_PATH,
  component: ReloginScreen,
  props: { relogin: () => relogin(handOver) },
})
