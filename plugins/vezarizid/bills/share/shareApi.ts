import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'

interface ShareLink {
  url: string
  /** The path of the code's picture. */
  qrCode?: string
}

export const shareApi = actions(shopServer, {
  /** `domain` is the address of the public page that shows this kind of bill. */
  getShareLink: action<{ ID: string; domain: string; BillType: number }, ShareLink>('JC08051'),
})
