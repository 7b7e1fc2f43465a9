import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'

export interface WorkshopCounts {
  NotWork: number
  HasWork: number
  Repairing: number
  Pause: number
  Complete: number
  UnSettled: number
}

export const serviceBillApi = actions(shopServer, {
  workShopData: action<void, WorkshopCounts>('FW07006'),
})
