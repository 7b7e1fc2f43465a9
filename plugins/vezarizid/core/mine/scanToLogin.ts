import { nativeBridge } from '@shared/host/nativeBridge'
import { openScreen } from '@shared/screens'
import { mineScreens } from './routes'

/** A login code is its token, or an address that carries it. */
function tokenOf(code: string) {
  const query = /^https?:\/\/[^?]*\?([^#]*)/i.exec(code)?.[1]
  return new URLSearchParams(query).get('token') || code
}

/** Scans the code that another client shows, and asks the operator to confirm that login. */
export async function scanToLogin() {
  const code = await nativeBridge.ScanCode()
  if (code) await openScreen(mineScreens.scanLogin, { token: tokenOf(code) })
}
