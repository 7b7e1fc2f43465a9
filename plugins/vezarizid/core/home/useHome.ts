import { useTask } from '@shared/helpers/async'
import { onShown, useScreen } from '@shared/screens'
import { reportUnexpected } from '@shared/server/failure'
import { stored } from '@shared/session/stored'
import { computed, ref, shallowRef, watch } from 'vue'
import { getMenuData, getMenuTop, launcherMenu, topMenu, topShortcuts } from '../menus/arrangements'
import { isAvailable, shownEntries } from '../menus/launcherRule'
import { menuDetailList } from '../menus/menuTable'
import { sessionReady } from '../session/sessionState'
import { shopStored } from '../stored'
import { refreshFigures } from './figures'

const available = (...names: string[]) =>
  menuDetailList.filter((entry) => names.includes(entry.name) && isAvailable(entry))

/** Storage does not say when it changes, so this is read again at each showing. */
function readStored() {
  launcherMenu.restore()
  topMenu.restore()
  return {
    company: stored.operatorbaseinfo.get()?.EntName ?? '工作台',
    carInRight: shopStored.carInRight.get() === '1',
    achieveRight: shopStored.achieveRight.get() === '1',
    countMenus: available('未派工', '已派工', '维修中', '待结算'),
    plateScan: available('车牌识别')[0],
  }
}

/** Paints from what the phone has stored, and asks the server once the session stands. */
export function useHome() {
  const screen = useScreen()
  /** On a phone that has no arrangement yet, any tile shown would move away under the finger a moment later. */
  const awaitsMenus = ref(!launcherMenu.isStored())
  const view = shallowRef(readStored())
  let menusLoaded = false

  const loadMenus = useTask(async () => {
    const reads = [getMenuData(), getMenuTop()]
    await Promise.allSettled(reads)
    awaitsMenus.value = false
    await Promise.all(reads)
    menusLoaded = true
  })

  function refresh() {
    view.value = readStored()
    if (!sessionReady.value) return
    refreshFigures()
    if (!menusLoaded) loadMenus.run().catch(reportUnexpected)
  }

  onShown(({ first }) => (sessionReady.value || !first) && refresh())
  watch(sessionReady, () => screen.isTop() && refresh())

  return {
    view,
    awaitsMenus,
    tiles: computed(() => shownEntries(launcherMenu.entries, 'home')),
    shortcuts: computed(topShortcuts),
  }
}
