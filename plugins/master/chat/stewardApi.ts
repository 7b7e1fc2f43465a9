import { action, actions } from '@shared/server/actions'
import { untold } from '@shared/server/failure'
import type { Server } from '@shared/server/request'
import type { RelayReply } from '@shared/server/stewardServers'
import { backOfficeRows, OWNERS, type OwnerSearch, type Paged, type Paging } from '@shared/steward/backOffice'
import type { CarOwnerRow, InteractionCounts } from '@shared/steward/records'
import { relayRows } from '@shared/steward/weiXinSupportApi'
import type { Id } from '../core/records'
import { clients, type PartsReply } from '../core/server/clients'
import { tradeStored } from '../core/stored'

/** 1: those who were heard from within a period; 2: those who were not. */
type Analysis = { companyId?: Id; operatorId?: Id; analysisType: number }
type RecentOwner = CarOwnerRow & { msg?: string; createDate?: string }

const loading = { loading: true }
const OWN = 'v1/client/kfManager/'

export const stewardKey = () => ({
  operatorId: tradeStored.userid.get(),
  pentid: '',
  clientId: tradeStored.clientid.get(),
})

/** Its client says nothing of a refusal, which would leave a tapped button looking dead. */
const backOffice: Server = { ...clients.serviceManagerAxios, onFailure: untold }

export const kfManagerApi = {
  ...actions(backOffice, backOfficeRows),
  // No screen sends this.
  ...actions(clients.fetch, { getContact: action<object>('v1/client/user/ipa', loading) }),
}

export const kfCarOwnerApi = {
  ...actions(clients.fetch, {
    getMyCarOwnersPage: action<OwnerSearch, Paged<CarOwnerRow>>(`${OWN}carOwner/getMyCarOwnersPage`),
    getMyCarOwnerStats: action<Analysis, PartsReply<InteractionCounts | null>>(
      `${OWN}report/getAllCarOwnerStats`,
      loading,
    ),
    getMyCarOwnerStatsList: action<Analysis & Paging & { type?: string }, Paged<RecentOwner>>(
      `${OWN}report/getAllCarOwnerStatsList`,
      loading,
    ),
  }),
  // No screen sends this.
  ...actions(clients.serviceManagerAxios, {
    getMyCarOwners: action.list<object, CarOwnerRow>(`${OWNERS}getMyCarOwners`, loading),
  }),
}

export const weiXinSupportApi = actions(clients.weiXinSupport, {
  ...relayRows(loading),
  /** The steward's id and name. The picture's address comes as `ErrMsg`. */
  get_CustomerService_QrCode: action<{ param1?: Id; param2?: string }, RelayReply>(
    'get_CustomerService_QrCode',
    loading,
  ),
})
