/*
 * Starts the login page on its own, apart from the app's routes, and gives it the staff server's
 * calls for logging in and for resetting a password.
 */
import { startLoginPage } from '@shared/account/login/loginPage'
import { hasLetterAndDigit } from '@shared/account/password'
import { stored } from '@shared/session/stored'
import { settings } from '@shared/settings'
import { appConfig } from '../appConfig'
import { staffProfile } from '../profile'
import { webApi } from '../server/webApi'
import logo from './logo.svg'

/**
 * These are handed on as bare functions, so they must work without `webApi` as their `this`.
 */
const { getShortMsg, checkMsgCode, setPwd } = webApi

startLoginPage({
  profile: staffProfile,
  appVersion: appConfig.appVersion,
  logo,
  server: { base: stored.stafforyIP, defaultBase: () => settings.staffServerBase, path: '' },
  logIn: (credentials) => webApi.LoginGV(credentials, true),
  reset: { isGoodPassword: hasLetterAndDigit, getShortMsg, checkMsgCode, setPwd },
})
