import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'

export interface WashMachine {
  EntInnerCode: string
  /** Its box number. */
  OptionValue1: string
}

export const washApi = actions(shopServer, {
  getWashJi: action<void, { EntConfige?: WashMachine[] } | null>('JC10019'),
  getWashing: action<void, { CarCode?: string } | null>('FW08011'),
  handleWashJi: action<{ BoxNo: string; Type: 'start' | 'stop' }>('FW08010'),
})
