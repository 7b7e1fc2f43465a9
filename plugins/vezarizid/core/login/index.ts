/*
 * Starts the login page with the shop's profile, server and account actions. The page calls back
 * into these functions, so the stored brand and the device's identity are read when needed and not
 * at load.
 */
import { deviceIdentity } from '@shared/account/deviceIdentity'
import { startLoginPage } from '@shared/account/login/loginPage'
import { isStrongPassword } from '@shared/account/password'
import { loginApi } from '@shared/server/shopApi'
import { stored } from '@shared/session/stored'
import { settings } from '@shared/settings'
import { appConfig } from '../appConfig'
import { shopProfile } from '../profile'
import logo from './logo.svg'

/** The reset actions carry the account under both spellings. */
const spelledTwice = <Request extends { loginCode: string }>(request: Request) => ({
  ...request,
  logincode: request.loginCode,
})

startLoginPage({
  profile: shopProfile,
  appVersion: appConfig.appVersion,
  logo,
  server: {
    base: stored.garvioIP,
    // A brand without an address of its own, or no stored brand, falls back to the general server.
    defaultBase: () => settings.brandedShopServerBases[stored.gv_c.get() ?? ''] ?? settings.shopServerBase,
    path: '/api/',
  },
  logIn: (credentials) => loginApi.LoginGV({ ...credentials, UniqueIdentity: deviceIdentity() }, true),
  reset: {
    isGoodPassword: isStrongPassword,
    // All three reset steps need the doubled account spelling.
    getShortMsg: (request) => loginApi.getShortMsg(spelledTwice(request)),
    checkMsgCode: (request) => loginApi.checkMsgCode(spelledTwice(request)),
    setPwd: (request) => loginApi.setPwd(spelledTwice(request)),
  },
})
