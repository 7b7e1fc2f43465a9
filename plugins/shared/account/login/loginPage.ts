import type { AppProfile } from '../../profile'
import type { Stored } from '../../session/storage'
import { stored } from '../../session/stored'
import { settings } from '../../settings'
import { startPage } from '../../startPage'
import type { Credentials } from '../credentials'
import LoginScreen from './LoginScreen.vue'

/** The app's own server, whose address the network settings edit. */
export interface DataServer {
  base: Stored<string>
  defaultBase(): string
  /** What follows host and port in its address. */
  path: string
}

type ResetRequest = { mobile: string; loginCode: string }

export interface PasswordReset {
  /** The phone number alone names the account. */
  phoneOnly?: boolean
  /** Texts that replace the screen's own. With an empty one, nothing is said. */
  texts?: Record<'title' | 'noPhone' | 'incomplete', string>
  /** How its messages show. */
  say?(message: string): void
  isGoodPassword?(password: string): boolean
  getShortMsg(request: ResetRequest): Promise<unknown>
  checkMsgCode(request: ResetRequest & { code: string }): Promise<unknown>
  setPwd(request: ResetRequest & { code: string; pass: string }): Promise<unknown>
}

/** All that differs between the login pages of two apps. */
export interface LoginPage {
  profile: AppProfile
  appVersion: string
  /** The address of a picture for a coloured ground. */
  logo: string
  server: DataServer
  /** Resolves with what the account may open. */
  logIn(credentials: Credentials): Promise<unknown[]>
  reset: PasswordReset
}

export function startLoginPage(page: LoginPage) {
  const { server, reset, profile } = page
  if (!stored.SSOIP.get()) stored.SSOIP.set(settings.ssoBase)
  if (!server.base.get()) server.base.set(server.defaultBase())

  startPage({
    // Whatever an earlier launch noted, this page is never a plug-in.
    profile: { ...profile, launchMode: undefined },
    routes: [
      { path: '/', name: '登录', component: LoginScreen, props: { page } },
      { path: '/EditIp', name: '网络配置', component: () => import('./EditIp.vue'), props: { server } },
      { path: '/ResetPwd', name: '忘记密码', component: () => import('./ResetPwd.vue'), props: { reset } },
      { path: '/:unknown(.*)*', redirect: '/' },
    ],
  })
}
