import { sameData } from '@shared/helpers/records'
import { onShown, openScreen } from '@shared/screens'
import IconFilter from '~icons/tabler/filter'
import IconScan from '~icons/tabler/scan'
import { computed, ref } from 'vue'
import { filled } from '../blanks'
import { partScreens } from '../routes'
import { containing } from '../search'

const TEXTS = ['CarType', 'BrandModel', 'BrandCode', 'Quality', 'Spec', 'ClientName'] as const

export const noConditions = () => ({
  ...filled([...TEXTS, 'EntInnerCode', 'EntName', 'WarnBillDate'], ''),
  Disabled: '0',
  DisabledName: '正常',
})
export type PartConditions = ReturnType<typeof noConditions>

export const textConditions = (conditions: PartConditions) => containing(conditions, ...TEXTS)

/** A part list's further conditions, and the properties with which its `CatalogueList` offers them and a scan. */
export function usePartConditions(scan: () => unknown, start?: Partial<PartConditions>) {
  const queryMore = ref({ ...noConditions(), ...start })
  const onChange = () => openScreen(partScreens.partQuery, { paramName: 'partQuery', item: { ...queryMore.value } })
  onShown(({ handed }) => {
    if (handed?.paramName === 'partQuery' && handed.queryMore) queryMore.value = handed.queryMore as PartConditions
  })

  const listProps = computed(() => ({
    menuItems: [
      { title: '查询条件', icon: IconFilter, onClick: onChange },
      { title: '扫码识别', icon: IconScan, onClick: scan },
    ],
    narrowedBy: sameData(queryMore.value, noConditions()) ? '' : '已按条件筛选',
    onChange,
    onClear: () => (queryMore.value = noConditions()),
  }))
  return { queryMore, listProps }
}
