import type { Numeric } from '@shared/helpers/numbers'
import { clone } from '@shared/helpers/records'
import { onPicked, openScreen } from '@shared/screens'
import { reportUncaught } from '@shared/server/failure'
import { billOptionApi } from '@shared/server/shopApi'
import { shopOption } from '@shared/session/options'
import type { Company } from '@shared/session/records'
import type { MenuItem } from '@shared/ui/frame/menu'
import { settingScreens } from '@shop/core/settings/routes'
import { ALL_COMPANIES, CHOSEN_COMPANIES, NOT_SHARED } from '@shop/core/settings/sharing'
import IconShare from '~icons/tabler/share'

interface Shareable {
  master: { ID: string; FlagShare?: Numeric }
  shared: Company[]
}

const KINDS = {
  client: { option: 400060, Kind: 0 },
  car: { option: 400061, Kind: 1 },
  part: { option: 400062, Kind: 2 },
  item: { option: 400067, Kind: 5 },
} as const
type Kind = keyof typeof KINDS

/** By the option's value. Any other chooses the companies. */
const MODES: Record<string, string> = { '': NOT_SHARED, 1: ALL_COMPANIES }

/** Shares a new record as the shop's options say. If the companies cannot be fetched, the user has to choose them. */
export async function shareByDefault(record: Shareable, kind: Kind) {
  const { option, Kind } = KINDS[kind]
  const setting = shopOption(option)
  if (setting === undefined) return
  record.master.FlagShare = MODES[setting] ?? CHOSEN_COMPANIES
  if (record.master.FlagShare !== CHOSEN_COMPANIES) return
  const companies = await billOptionApi.getShareInfo({ Kind }).catch(reportUncaught)
  record.shared = (companies ?? []).map(({ EntCode, EntName, ShareToEntInnerCode }) => ({
    EntCode,
    EntName,
    EntInnerCode: ShareToEntInnerCode,
  }))
}

/** An editor's menu entry "共享设置"; what comes back goes into the record. */
export function useSharing(type: Kind, record: () => Shareable, mayChange: () => boolean): MenuItem {
  onPicked<typeof settingScreens.shareSetting>({
    shareSet({ FlagShare, shared }) {
      record().master.FlagShare = FlagShare
      record().shared = shared
    },
  })
  function onClick() {
    const { master, shared } = clone(record())
    const FlagShare = String(master.FlagShare ?? NOT_SHARED)
    const item = { FlagShare, shared, changeRight: mayChange(), dataID: master.ID, type }
    return openScreen(settingScreens.shareSetting, { paramName: 'shareSet', item })
  }
  return { title: '共享设置', type: 'shareSet', icon: IconShare, onClick }
}
