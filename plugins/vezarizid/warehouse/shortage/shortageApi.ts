import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'

/** Beside these, each entry names the bill that asked for the part. */
interface ShortageEntry extends Record<`Unit1InPrice${1 | 2 | 3}`, number> {
  PartID: string
  PartName: string
  PartTypeInnerCode: string
  PartTypeCode: string
  PartTypeName: string
  /** The quantity to restock. */
  AmountSum: number
}

export const shortageApi = actions(shopServer, {
  addShortage: action<ShortageEntry[]>('KC08002', { loading: true }),
})
