import type { MenuPlace } from '@shared/session/records'
import { observed, storedList, storedRecord, storedText } from '@shared/session/storage'
import type { ClientHead } from '@shop/ui/customers/records'
import type { WashMachine } from '@shop/wash/records'

/** The stored records that only the shop app reads. */
export const shopStored = {
  /** Whose session is stored. It differs from `loginName` once another account has logged in, in whichever app. */
  sessionAccount: storedText('sessionAccount'),

  /** The top shortcuts, written by the home screen and the layout setting. A log-out removes them. */
  menu_top: (editionSuffix: string) => storedList<MenuPlace>(`menu_top${editionSuffix}`),

  // Written by the host alone. "1" shows the home screen's car figures, and its earnings.
  carInRight: storedText('carInRight'),
  achieveRight: storedText('achieveRight'),
  /** Absent for a shop ("mendian"); only shops sell to member cards. */
  operatorRole: storedText('operatorRole'),
  /** The access key of the AutoX3 inspection service. */
  autoxToken: storedText('autoxToken'),

  /** The customer of the bill that is being edited, whose own factors and hourly price its new lines get. */
  currentClientInfo: storedRecord<{ master?: Partial<ClientHead> }>('currentClientInfo'),

  /** "0": the stock query hides its prices. */
  stockListShowPrice: storedText<'0' | '1'>('stockListShowPrice'),

  // The workshop board: "1" shows cost and profit; the states that its display settings have chosen.
  showGain: storedText<'0' | '1'>('showGain'),
  workShopQuery: storedList<string>('workShopQuery'),

  /** When the home screen last fetched the notices. */
  getnewstime: storedText('getnewstime'),

  // Written by the wash watch at every start, and by the wash bill. "1" while the machine washes a car.
  openwash: observed(storedText<'0' | '1'>('openwash')),
  washInfo: storedRecord<WashMachine>('washInfo'),
}
