import { RELOGIN_PATH } from '@shared/account/handOver'
import { samePath } from '@shared/screens'
import { reportUnexpected } from '@shared/server/failure'
import { type NavigationGuard, START_LOCATION } from 'vue-router'

/** Leads a launch whose address holds a scanned plate or write-off code to its screen. The session must stand. */
export const scanGuard: NavigationGuard = async ({ query: { carcode, cancelcode } }, from) => {
  const isLaunch = from === START_LOCATION || samePath(from.path, RELOGIN_PATH)
  if (!isLaunch || !(carcode || cancelcode)) return
  try {
    const { scanCarCode, cancelQuan } = await import('./scans')
    return { ...(await (carcode ? scanCarCode(String(carcode)) : cancelQuan(String(cancelcode)))), replace: true }
  } catch (error) {
    reportUnexpected(error)
    return { path: '/', replace: true }
  }
}
