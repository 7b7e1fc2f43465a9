/*
 * Fetches the login user's menus and stores them; a failed request leaves the stored ones
 * untouched.
 */
import { tradeStored } from '../../core/stored'
import { supplyApi } from '../../mall/posts/supplyApi'

export const loadMenus = async () => tradeStored.userMenus.set((await supplyApi.getLoginUserMenus()).data)
