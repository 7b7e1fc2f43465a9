import { reportUnexpected } from '@shared/server/failure'
import { loginApi } from '@shared/server/shopApi'
import { observed, storedList } from '@shared/session/storage'
import { stored } from '@shared/session/stored'
import { showPopup } from '@shared/ui/frame/showPopup'
import type { Work } from '../useCommands'
import { arrange, offeredIn, type PopMenuEntry, type PopMenuPlace, rearranged } from './arrangement'
import OtPopMenu from './OtPopMenu.vue'

/**
 * An editor's further operations, as each operator arranges them for this kind of bill. Gives the way to open them.
 * The chosen one goes through `run`, the bill's lock.
 */
export function usePopMenu(billType: string, entries: () => PopMenuEntry[], run: (command: Work) => unknown) {
  const key = `${billType}_menu_${stored.loginName.get() ?? ''}`
  const file = { FileName: `${key}.json`, Path: `${billType}_menu` }
  const saved = observed(storedList<PopMenuPlace>(key))
  const all = () => arrange(entries(), saved.get())
  let arrangedHere = false

  loginApi.getMenuData(file).then(({ menuDetailList }) => {
    if (!arrangedHere && Array.isArray(menuDetailList) && menuDetailList.length) saved.set(menuDetailList)
  }, reportUnexpected)

  function onChangeMenu(listed: PopMenuPlace[]) {
    const menuDetailList = rearranged(all(), listed)
    arrangedHere = true
    saved.set(menuDetailList)
    return loginApi.setMenuData({ ...file, Content: { menuDetailList } })
  }

  const onChoose = (text: string) =>
    run(() =>
      entries()
        .find((entry) => entry.text === text)
        ?.onClick(),
    )

  const props = () => ({ places: offeredIn(stored.ProductVersion.get(), all()), onChoose, onChangeMenu })
  return () => {
    // Entries may have come or gone since it was stored.
    if (saved.get()) saved.set(all())
    showPopup(OtPopMenu, props)
  }
}
