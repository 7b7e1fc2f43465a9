import { sameId, uniqueBy } from '@shared/helpers/records'
import type { Company } from '@shared/session/records'
import type { CompanyRow } from '@shop/ui/pickers/pickerApi'

interface SharedWith extends Company {
  ClientID?: string
  PartID?: string
}

/** What an editor gives `/shareSetting` as `item`, and gets back under "shareSet". */
export interface Sharing {
  FlagShare: string | number
  shared?: SharedWith[]
  changeRight?: boolean
  type: 'client' | 'car' | 'item' | 'part'
  dataID?: string
}

export const [NOT_SHARED, CHOSEN_COMPANIES, ALL_COMPANIES] = ['0', '2', '3']

const MODES = [
  { text: '不共享', value: NOT_SHARED },
  { text: '下级共享', value: '1' },
  { text: '全部共享', value: ALL_COMPANIES },
  { text: '指定共享', value: CHOSEN_COMPANIES },
]

export const shareModes = (type?: Sharing['type']) => MODES.filter(({ value }) => type !== 'client' || value !== '1')

/** Adds to the editor's own list, each company once. */
export function shareWith(shared: SharedWith[], companies: CompanyRow[], { type, dataID }: Sharing) {
  const owner = type === 'client' ? { ClientID: dataID } : type === 'part' ? { PartID: dataID } : {}
  for (const { InnerCode, EntCode, EntName } of uniqueBy(companies, 'InnerCode')) {
    if (shared.some(({ EntInnerCode }) => sameId(EntInnerCode, InnerCode))) continue
    shared.push({ EntInnerCode: InnerCode, EntCode, EntName, ...owner })
  }
}
