import type { PictureUploader } from './host/pictures'
import type { PrintRecord } from './server/shopApi'
import type { Stored } from './session/storage'
import type { Tone } from './ui/cells/tone'
import type { MenuItem } from './ui/frame/menu'
import type { TreeNode } from './ui/tree/tree'

export interface PageStackEntry {
  url: string
  index: number
}

/** All that shared code needs to know about the app it runs in. */
export interface AppProfile {
  /** Sent to the shop server as `appversion`. */
  shopClientVersion: string
  /** Where the host notes that it opened the app as a plug-in; absent when it never does. */
  launchMode?: Stored<string>
  pageStack: Stored<PageStackEntry[]>
  /** The shop server reports that the login was taken over. */
  onShopLoginLost?: () => void
  /** Stores the pictures that `nativeBridge.Picture` took. */
  pictures: () => Promise<PictureUploader>
  /** Reads a plate or a VIN from a photo, for hosts without a scanner. */
  readFromPhoto?: (kind: 'plate' | 'vin', photo: string) => Promise<string>
  /** The host's scanner is called without any argument. */
  noScanPrompt?: boolean
  /** The colours of states that this app colours in its own way. */
  tones?: Record<string, Tone>
  /** The totals on list cards are no money, unless a card says so. */
  plainTotals?: boolean
  /** The branding that a launch of another app left is not this one's. */
  unbranded?: boolean
  /** The maker's filing number and copyright stand below the agreements. */
  namesMaker?: boolean
  /** The title bar offers no way out of a plug-in. */
  noCloseButton?: boolean
  /** The keyboards for plates and VINs do not copy. */
  noCopyKey?: boolean
  /** The most characters of a text area that names no limit; 500 when absent. */
  textAreaLength?: number
  /** Provinces, cities and counties from the app's server; without it a built-in list serves. */
  areaTree?: () => Promise<TreeNode[]>
  /** Custom messages may be print instructions, and those to the operator's own account are not sent. */
  sendsShopNotices?: boolean
  /** Notes on the app's server that a bill was printed. */
  savePrintRecord?: (record: PrintRecord) => Promise<unknown>
  /** The title of a location message, where it is not the maker's name. */
  locationTitle?: string
  /** Entries that follow a screen's own in every title bar's menu. */
  menuExtras?: () => MenuItem[]
}

export let profile: AppProfile

export function setProfile(next: AppProfile) {
  profile = next
}

export const isPlugIn = () => profile.launchMode?.get() === 'plug'
