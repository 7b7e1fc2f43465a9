import { nativeBridge } from '../host/nativeBridge'
import { stored } from '../session/stored'
import { settings } from '../settings'

export const ssoBase = () => stored.SSOIP.get() ?? settings.ssoBase

/** Tells the host where to look for a newer package, and which one it has. */
export const updateCode = (appVersion: string) => `${ssoBase()},${appVersion}`

export const askHostToUpdate = (appVersion: string) => void nativeBridge.Update(updateCode(appVersion))
