/*
 * Leads from the home screen to two neighbouring apps. The way to the employee app stores its
 * server address and then leaves the page; the way to the travel service stays here when the shop
 * cannot enter, and explains or offers registration.
 */
import { isOn } from '@shared/helpers/records'
import { openScreen } from '@shared/screens'
import { shopServerBase } from '@shared/server/shopServer'
import { stored } from '@shared/session/stored'
import { settings } from '@shared/settings'
import { dialog } from '@shared/ui/dialog'
import { frontOfficeScreens } from '@shop/frontOffice/routes'
import { enterTravel } from '../travelLink'

/** The employee app logs in with the password that the host keeps, which therefore never stands in the address. */
export function toStaffory() {
  const { testShopServerHost, testStaffServerBase, staffServerBase, launchMarker } = settings
  // The check for an empty host matters: every text includes the empty text, so without it each
  // server would count as the test server.
  const isTest = testShopServerHost && shopServerBase().includes(testShopServerHost)
  // Must come before the page is left, as the address is handed over through storage.
  stored.stafforyIP.set(isTest ? testStaffServerBase : staffServerBase)
  const loginCode = encodeURIComponent(stored.loginName.get() ?? '')
  location.assign(`staffory/index.html#/index?VNK=${launchMarker}&version=1.00&loginCode=${loginCode}`)
}

export async function toTencent() {
  const company = stored.operatorbaseinfo.get()
  if (!company || !isOn(company.HasTxCx)) {
    return dialog.alert(
      '腾讯出行是链接产业生态为驱动核心的同城（本地化）养车服务平台。本区域即将开通，敬请期待。',
      '提示',
    )
  }
  // A truthy result ends the matter; otherwise the user is offered the registration form.
  if (await enterTravel()) return
  if (await dialog.confirm('您还未注册商户，点击确认立即注册！', { title: '提示', confirmText: '确认' }))
    await openScreen(frontOfficeScreens.merchantForm)
}
