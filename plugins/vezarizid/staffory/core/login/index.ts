import { startLoginPage } from '@shared/account/login/loginPage'
import { hasLetterAndDigit } from '@shared/account/password'
import { stored } from '@shared/session/stored'
import { settings } from '@shared/settings'
import { appConfig } from '../appConfig'
import { staffProfile } from '../profile'
import { webApi } from '../server/webApi'
import { logIn } from '../session/logIn'
import logo from './logo.svg'

const { getShortMsg, checkMsgCode, setPwd } = webApi

startLoginPage({
  profile: staffProfile,
  appVersion: appConfig.appVersion,
  logo,
  server: { base: stored.stafforyIP, defaultBase: () => settings.staffServerBase, path: '' },
  logIn: async (credentials) => [await logIn(credentials, true)],
  reset: { isGoodPassword: hasLetterAndDigit, getShortMsg, checkMsgCode, setPwd },
})
