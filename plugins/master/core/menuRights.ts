import { workbenchApi } from './accountApi'
import { tradeStored } from './stored'

/** Asks for what the user may do in the current company, and stores it. */
export const loadMenus = async () => tradeStored.userMenus.set((await workbenchApi.getLoginUserMenus()).data)

/** A code of four characters is a group, which counts only when the user holds something else in it. */
export function isHaveMenu(permission: string): boolean {
  const rights = tradeStored.userMenus.get() ?? []
  const holdsMore = (group: string) =>
    rights.some((one) => one.code?.startsWith(group) && one.permission !== permission)
  return rights.some((one) => one.permission === permission && (one.code?.length !== 4 || holdsMore(one.code)))
}
