import { routeTable } from '@shared/screens/routeTable'
import { loginApi } from '@shared/server/shopApi'
import type { Edition } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { beforeEach, expect, test, vi } from 'vitest'
import { computed } from 'vue'
import { shopStored } from '../stored'
import { launcherMenu, topMenu, topShortcuts } from './arrangements'
import { SHARED_SCREENS } from './launch'
import { getRightNew, matchesSearch, menuSections, shownEntries } from './launcherRule'
import * as menuIcons from './menuIcons'
import { withMenuRoutes } from './menuRoutes'
import { menuDetailList, type MenuEntry } from './menuTable'

const entry = (label: string) => menuDetailList.find(({ name }) => name === label)!
const names = (entries: readonly MenuEntry[]) => entries.map(({ name }) => name)
const store = (records: Record<string, unknown>) => {
  for (const [key, value] of Object.entries(records))
    localStorage.setItem(key, typeof value === 'string' ? value : JSON.stringify(value))
}

function server(reply: Record<string, unknown>) {
  vi.spyOn(loginApi, 'getMenuData').mockResolvedValue(reply)
  return vi.spyOn(loginApi, 'setMenuData').mockResolvedValue(null)
}

beforeEach(() => store({ ProductVersion: 'garviomr', functionData: [], loginMess: { OperatorID: 'op7' } }))

test('every entry has a picture', () =>
  expect(names(menuDetailList).filter((name) => !(name in menuIcons))).toEqual([]))

test.each<[Edition, number, number, string]>([
  ['garvioqs', 128, 28, 'op7_menu_top3.57'],
  ['garviomr', 142, 28, 'op7_menu_top3.57'],
  ['garviomrev', 143, 28, 'op7_menu_top3.57'],
  ['garviolt', 47, 18, 'op7_menu_topgarviolt3.57'],
  ['delmora', 84, 21, 'op7_menu_topdelmora3.57'],
  ['delmoraent', 2, 0, 'op7_menu_top3.57'],
])('%s has %i entries, and a new operator gets %i of them', async (edition, all, shown, topFile) => {
  stored.ProductVersion.set(edition)
  const write = server({})
  await Promise.all([launcherMenu.load(), topMenu.load()])
  expect(menuDetailList.filter(({ version }) => version.includes(edition))).toHaveLength(all)
  expect(shownEntries(launcherMenu.entries, 'home')).toHaveLength(shown)
  expect(write.mock.calls.map(([{ FileName }]) => FileName)).toEqual(['op7_menudata3.57.json', `${topFile}.json`])
})

const SUPPLIED = { ProductVersion: 'delmora', gylToken: 't' }

test.each<[string, number, Record<string, unknown>, boolean, boolean]>([
  ['服务单', 1, {}, true, true],
  ['服务单', 0, {}, false, false],
  ['服务单', 1, { functionData: [{ FunctionCode: 1615, OperRight: 6 }] }, false, false],
  ['我的客户', 1, { loginName: 'App' }, false, true],
  ['代客下单', 0, { ...SUPPLIED, daikeright: '1' }, true, false],
  ['代客下单', 1, SUPPLIED, false, false],
  ['集采订单', 0, { ...SUPPLIED, operatorbaseinfo: { HasMainData: 1, IsMain: '0' } }, true, false],
  ['集采订单', 1, { ...SUPPLIED, operatorbaseinfo: { HasMainData: 1, IsMain: 1 } }, false, false],
  ['商城收货', 1, { loginMess: { CircleMark: '1', EntSecretKey: 'k' } }, true, true],
  ['商城收货', 1, { loginMess: { CircleMark: 1 } }, false, false],
])(
  '%s in state %i, with %j stored, is on the home: %s, in a chosen list: %s',
  (label, state, records, onHome, chosen) => {
    store(records)
    const arranged = { ...entry(label), state }
    expect([getRightNew(arranged, 'home'), getRightNew(arranged, 'mine')]).toEqual([onHome, chosen])
  },
)

test('an entry appears as soon as the supply chain grants it', () => {
  store({ ProductVersion: 'delmora' })
  const shown = computed(() => getRightNew(entry('代客下单'), 'home'))
  stored.gylToken.set('t')
  expect(shown.value).toBe(false)
  stored.daikeright.set('1')
  expect(shown.value).toBe(true)
})

test('an Apple device and the account "app" lose what they cannot use', () => {
  store({ loginName: 'APP' })
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (iPhone)')
  const sections = menuSections(menuDetailList)
  expect(sections.map(({ name }) => name)).not.toContain('客户管家')
  expect(names(sections.flatMap(({ entries }) => entries))).not.toContain('AutoX3检测')
})

test.each([
  ['XICHE', true],
  [' xcd ', true],
  [' xiche ', false],
  ['车单', true],
])('searching for "%s" finds 洗车单: %s', (text, found) => expect(matchesSearch(entry('洗车单'), text)).toBe(found))

test('a refused read is not a missing file: nothing is written', async () => {
  stored.menudetail_list.set([{ ...entry('签到'), state: 1 }])
  launcherMenu.restore()
  const write = server({ code: 1, msg: '服务器忙' })
  await expect(launcherMenu.load()).rejects.toThrow('服务器忙')
  expect(write).not.toHaveBeenCalled()
  expect(names(launcherMenu.entries)).toEqual(['签到'])
})

test('a new operator has the defaults, which are written only when the server says that it has no file', async () => {
  const write = server({ code: 5, msg: '服务器忙' })
  for (let visit = 0; visit < 2; visit++) {
    launcherMenu.restore()
    await expect(launcherMenu.load()).rejects.toThrow()
    expect(shownEntries(launcherMenu.entries, 'home')).toHaveLength(28)
  }
  expect(write).not.toHaveBeenCalled()

  const writeFirst = server({ code: 5, msg: '未能找到文件“op7_menudata3.57.json”。' })
  await launcherMenu.load()
  expect(writeFirst).toHaveBeenCalledOnce()
})

test('of the first four shortcuts those that can be seen are shown', () => {
  const on = ['集采订单', '签到', '拜访', '采购单', '销售单', '盘点单']
  shopStored.menu_top('').set([...on.map((name, ind) => ({ ...entry(name), ind })), { ...entry('签到'), id: 'gone' }])
  topMenu.restore()
  expect(names(topShortcuts())).toEqual(['签到', '拜访', '采购单'])
})

test.each([
  ['收款单', { type: '/receBill', paramName: 'clientQuery', pageFrom: 'index' }],
  ['应收款录入', { type: '/occurRecvAccIndex', paramName: 'clientQuery', pageFrom: 'index' }],
  ['采购单', { type: '/purchaseIn', paramName: 'supplerQuery', pageFrom: 'index' }],
  ['领料单', { type: 0, paramName: 'selectCar', pageFrom: 'index' }],
  ['付款单审核', { BillType: 20101, PageTitle: '付款单审核' }],
])('%s opens its screen with %j', (label, query) => {
  expect(SHARED_SCREENS[entry(label).path]?.(entry(label))).toEqual(query)
})

test('screens get the right of their entry, unless they have one or serve several', () => {
  const component = {}
  const routes = routeTable(
    withMenuRoutes([
      [
        { path: '/carlist', component },
        { path: '/clientList', component, meta: { funCode: 1 } },
        { path: '/carQuery', component },
      ],
      [
        { path: '/purchaseIn', component },
        { path: '/purchaseTemp', component },
      ],
    ]),
  )
  const rights = (path: RegExp) => routes.filter((route) => path.test(route.path)).map(({ meta }) => meta?.funCode)
  expect([/carList/i, /clientList/, /carQuery/, /stockInfo/].map(rights)).toEqual([[2070], [1], [undefined], [1200]])
  const byAddress = (wanted: string) => routes.find(({ path }) => path === wanted)?.meta?.addressFunCodes
  expect(['/purchaseIn', '/purchaseTemp', '/carQuery'].map(byAddress)).toEqual([[1115], [1115], []])
})
