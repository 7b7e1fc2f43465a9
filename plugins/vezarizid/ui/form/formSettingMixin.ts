import { sameData } from '@shared/helpers/records'
import { onShown, openScreen } from '@shared/screens'
import { reportUnexpected } from '@shared/server/failure'
import { stored } from '@shared/session/stored'
import type { FieldSetting } from '@shared/ui/form/fields'
import type { MenuItem } from '@shared/ui/frame/menu'
import { settingScreens } from '@shop/core/settings/routes'
import IconAdjustments from '~icons/tabler/adjustments-horizontal'
import { computed, shallowRef } from 'vue'
import { defaultTable, editionTable, getFormSetting } from './formSetting'

const SERVICE_BILL = /^(quickService|fakeQuickService|request-bill|dispatch-bill|settlement-bill)/

const withManageFeeLast = (entry: FieldSetting) =>
  entry.field === 'FlagManageMoney' && entry.order != null ? { ...entry, order: entry.order + 50 } : entry

/**
 * A composable, despite its name. Keeps a screen's field table at hand, anew at every showing: at once the stored copy,
 * or on a phone's first start the built-in table, and the server's when it comes. Give `settings` to `ot-form`.
 * `baseFileName` ends in ".json"; an edition with a table of its own gets that one.
 */
export function formSettingMixin(baseFileName: string, path: string) {
  const fileName = editionTable(baseFileName)
  const local = stored.fieldTable(fileName)
  const table = shallowRef(local.get() ?? defaultTable(fileName))
  // The page settings read the stored copy, and may be opened before the server has answered.
  if (!local.get()) local.set(table.value)
  let loading: Promise<unknown> | undefined

  /** An unchanged table is not replaced, because that would draw every row of the form again. */
  function take(fresh: FieldSetting[]) {
    if (!sameData(fresh, table.value)) table.value = fresh
  }

  function reload() {
    take(local.get() ?? table.value)
    return (loading = getFormSetting(fileName, path).then(take, reportUnexpected))
  }
  onShown(reload)

  const settings = computed(() => (SERVICE_BILL.test(fileName) ? table.value.map(withManageFeeLast) : table.value))
  const menuItem: MenuItem = {
    title: '页面设置',
    icon: IconAdjustments,
    onClick: () => openScreen(settingScreens.formSetting, { fileName }),
  }

  return {
    settings,
    /** For records that are checked without their controls, as a customer's contacts are. */
    linkRules: computed(() => table.value.map(({ field, require }) => ({ field, required: !!require }))),
    reload,
    /** Resolves once the server has answered, or failed to. */
    ready: async () => void (await (loading ?? reload())),
    /** The title bar's entry that lets the user switch fields on and off. */
    menuItem,
  }
}
