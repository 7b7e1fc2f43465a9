import { useTask } from '@shared/helpers/async'
import { nativeBridge } from '@shared/host/nativeBridge'
import { openPath, openScreen, type Query } from '@shared/screens'
import { getUserRight, NO_RIGHT, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { serviceScreens } from '@shop/service/routes'
import { untilSessionReady } from '../session/sessionState'
import { shopStored } from '../stored'
import type { MenuEntry } from './menuTable'

/** The screen that an entry was tapped on. */
type Launcher = 'home' | 'application'

/** Bills whose route is not named after their entry's `type`. */
const BILL_ROUTES: Record<string, string> = {
  开卡单: '/cardOpening',
  销售单: '/saleIndex',
  销退单: '/refundIndex',
  收款单: '/receBill',
  付款单: '/payBill',
}

const typeAsItIs = ({ type }: MenuEntry) => type
export const billRoute = ({ name, type }: MenuEntry) => BILL_ROUTES[name] ?? `/${type}`
const picker =
  (paramName: string, typeOf = typeAsItIs) =>
  (entry: MenuEntry) => ({ type: typeOf(entry), paramName, pageFrom: 'index' })

/** The screens that serve several entries, and what each is opened with. A picker gives way to the bill in `type`. */
export const SHARED_SCREENS: Record<string, (entry: MenuEntry) => Query> = {
  '/carQuery': picker('selectCar'),
  '/clientQuery': picker('clientQuery', billRoute),
  '/supplierSelector': picker('supplerQuery', billRoute),
  '/orderClient': picker('orderClient'),
  '/majorinquiries': picker('selectCar'),
  '/CardSelector': picker('selectCard'),
  '/billQuery': picker('selectBill'),
  '/CheckList': ({ BillType, name }) => ({ BillType, PageTitle: name }),
}

/** Why the entry cannot open now. */
function obstacle({ autox, ewm }: MenuEntry) {
  if (autox && !nativeBridge.checkMethod('startAutoX3Check')) return '请安装AutoX3专用版本'
  if (autox && !shopStored.autoxToken.get()) return 'AutoX3配置信息不准确'
  if (ewm && stored.userStation.get() !== '客服') return '当前登录人不是客户管家,不能使用此功能'
}

const TO_SETTLE = 6

/** Opens the workshop board on the bills of one state. */
function UrlFactory(searchType: MenuEntry['type']) {
  if (!getUserRight(searchType === TO_SETTLE ? 4001 : 4000, Right.open)) return toast.info(`${NO_RIGHT}!`)
  return openScreen(serviceScreens.workshopBoard, { searchType })
}

/** One at a time: a double tap must not start two scanners. */
const scan = useTask(async ({ carcode }: MenuEntry, from: Launcher) => {
  await untilSessionReady()
  const { CarCodeDistinguish, heXiaoMa } = await import('../scans/scans')
  await (carcode ? CarCodeDistinguish(from === 'home') : heXiaoMa())
})

/** Opens the function behind an entry. */
export async function cliFun(entry: MenuEntry, from: Launcher) {
  const objection = obstacle(entry)
  if (objection) return toast.info(objection)
  if (entry.gd) return UrlFactory(entry.type)
  if (entry.carcode || entry.hxm) return scan.run(entry, from)
  const plain = from === 'home' ? { pageFrom: 'index', paramName: 'selectCar' } : {}
  return openPath(entry.path, SHARED_SCREENS[entry.path]?.(entry) ?? plain)
}
