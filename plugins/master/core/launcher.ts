import { isOn, parseJson } from '@shared/helpers/records'
import { nativeBridge } from '@shared/host/nativeBridge'
import { protectedStore } from '@shared/host/protectedStore'
import { openScreen, replaceScreen, type Screen } from '@shared/screens'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { catalogueScreens } from '../catalogue/routes'
import { chatScreens } from '../chat/routes'
import { mallScreens } from '../mall/routes'
import { signInScreens } from '../signIn/routes'
import { sourcingScreens } from '../sourcing/routes'
import { workbenchApi } from './accountApi'
import { shopProduct } from './products'
import type { Product, ProductLogin, SettingKey } from './records'
import { coreScreens } from './routes'
import { tradeStored } from './stored'
import { tradeStore } from './tradeStore'

/** Products that live inside this app. */
const OWN_SCREENS = new Map<string, Screen>([
  ['vavivaveepc', catalogueScreens.catalogueHome],
  ['qiandao', signInScreens.doSign],
  ['weixinPlugIn', chatScreens.stewardHome],
  ['fenquor', sourcingScreens.sourcingHome],
  ['xunjia', sourcingScreens.sourcingHome],
])

/** The login that the server keeps for a product, and the record that holds it or would hold it. */
export async function loadProductLogin({ id }: Product) {
  const key: SettingKey = {
    userId: tradeStored.userid.get(),
    type: '1001',
    clientId: tradeStored.clientid.get(),
    appId: id,
  }
  const found = (await workbenchApi.selectSetting(key)).data || undefined
  return { key, found, login: parseJson<ProductLogin>(found?.setting) }
}

/** The host first makes the other app's files present and current. */
const hostAllows = async (identification: string) => (await nativeBridge.Update(identification)) === 'success'

const ownLogin = async () => ({
  loginCode: tradeStored.loginname.get(),
  passWord: await protectedStore.get('tradePassword'),
})

function pointShopAppAt({ serverUrl, loginUrl }: Product) {
  stored.garvioIP.set(`http://${serverUrl}/api/`)
  stored.SSOIP.set(`http://${loginUrl}/`)
}

/** The address holds a password, which the opened app takes out at once. It must never be stored or logged. */
function leaveFor(address: string, query: Record<string, string | undefined>) {
  const pairs = Object.entries(query).map(([name, value]) => `&${name}=${encodeURIComponent(value ?? '')}`)
  location.assign(address + pairs.join(''))
}

async function handOver(product: Product) {
  const { identification, url, versionNo, serverUrl, loginUrl } = product
  if (!(await hostAllows(identification))) return
  const address = `../${identification}/index.html${url ?? ''}?VNK=6c9d2677`
  const version = versionNo?.split('_')[0]

  if (identification.includes('vezarizid')) {
    stored.menudetail_list.remove()
    pointShopAppAt(product)
    return leaveFor(address, { version, ...(await ownLogin()) })
  }
  if (!isOn(product.flagSetting)) return leaveFor(address, { version, ...(await ownLogin()), serverUrl, loginUrl })

  const { login } = await loadProductLogin(product)
  if (!login) return toast.info('请先点击该应用右上角设置您的登录帐号密码')
  leaveFor(address, {
    version,
    loginCode: login.userName,
    passWord: login.password,
    serverUrl: login.serverUrl,
    loginUrl: login.loginUrl,
  })
}

export function launch(product: Product) {
  if (product.identification === 'partavo')
    return tradeStore.flagClosePtv ? openScreen(coreScreens.notOpen) : replaceScreen(mallScreens.tradeHome)
  const screen = OWN_SCREENS.get(product.identification)
  return screen ? openScreen(screen) : handOver(product)
}

/** Opens a screen of the shop app with the user's login. `url` is its index page with a route and a query. */
export async function toPlugPage(url: string) {
  if (url.includes('vezarizid/index.html')) stored.menudetail_list.remove()
  const product = shopProduct(tradeStored.productList.get() ?? [], tradeStored.garvio_version.get())
  if (!product || !(await hostAllows('vezarizid'))) return
  pointShopAppAt(product)
  leaveFor(url, { version: product.versionNo, ...(await ownLogin()) })
}
