/*
 * Gathers the requests about stewards and their car owners into one object, served by two
 * different servers. The first group goes to `newService` and mostly shares its definitions with
 * the back office; the second sends the older paths to `serviceManagerAxios`. The steward profile
 * of the chat draws on the first group and adds the company or the account to the requests that
 * need it.
 */
import { action, actions } from '@shared/server/actions'
import { newService, serviceManagerAxios } from '@shared/server/stewardServers'
import { BACK_OFFICE, backOfficeRows as rows, OWNERS, type OwnerSearch, type Paged } from '@shared/steward/backOffice'
import type { CarOwnerRow, InteractionCounts } from '@shared/steward/records'

/**
 * A row of `getMyCarOwnerStatsList2`: the car owner's usual fields and three about messages. These
 * are optional, so a reader has to cope with a row that lacks them.
 */
export interface RecentOwner extends CarOwnerRow {
  msgType?: string
  msgInfo?: string
  lastChatDate?: string
}

/** `clientID` is the company's `pentid`. */
type OfSteward = { clientID?: string; operatorId?: string }

/**
 * Shortens the older definitions, whose arguments are typed only as `object`: the compiler does
 * not check their field names. `fixed` is given just for `getOerator`, as `{ roleName: '客服' }`.
 */
const older = (path: string, fixed?: object) => action<object>(path, { fixed })

/**
 * Both groups are spread into one object, where a later key replaces an earlier one of the same
 * name. The ending `2` keeps the pairs apart: without it, `getCarOwner` of the second group would
 * overwrite that of the first. A new request needs a name that neither group uses.
 */
export const kfManagerApi = {
  ...actions(newService, {
    getCarOwner2: rows.getCarOwner,
    getMyCarOwners2: action.list<{ pentid?: string }, CarOwnerRow>(`${OWNERS}getMyCarOwners`),
    getMyCarOwnersPage: action<OwnerSearch & { pentid?: string }, Paged<CarOwnerRow>>(`${OWNERS}getMyCarOwnersPage`),
    getMyCarOwnerLabelList2: rows.getMyCarOwnerLabelList,
    setMyCarOwnerLabel2: rows.setMyCarOwnerLabel,
    updMyCarOwnerLabel2: rows.updMyCarOwnerLabel,
    delMyCarOwnerLabel2: rows.delMyCarOwnerLabel,
    setMyCarOwnerRemark2: rows.setMyCarOwnerRemark,
    setMyCarOwnerStick2: rows.setMyCarOwnerStick,
    getOerator2: rows.getOerator,
    updateRelation2: rows.updateRelation,
    getMessageHistory2: rows.getMessageHistory,
    submitReport: rows.submitReport,
    getMyCarOwnerStats2: action<OfSteward, InteractionCounts | null>(`${BACK_OFFICE}report/getMyCarOwnerStats`),
    getMyCarOwnerStatsList2: action<OfSteward & { type?: string }, Paged<RecentOwner>>(
      `${BACK_OFFICE}report/getMyCarOwnerStatsList`,
    ),
    getComments2: action<object>(`${BACK_OFFICE}comment/getComments`),
  }),

  // Older forms of the same requests, for the authentication and news service. The spelling is the service's.
  ...actions(serviceManagerAxios, {
    changeOperatorState: older('operator/changeState'),
    getOerator: older('operator/get', { roleName: '客服' }),
    getCarOwner: older('carOwner/getCarOwner'),
    getCarOwnerByOpenId: older('carOwner/getCarOwnerByOpenId'),
    getMyCarOwners: older('carOwner/getMyCarOwners'),
    getMyCarOwnerStats: older('carOwner/getMyCarOwnerStats'),
    getMyCarOwnerStatsList: older('carOwner/getMyCarOwnerStatsList'),
    getMyCarOwnerLabelList: older('carOwner/getMyCarOwnerLabelList'),
    setMyCarOwnerLabel: older('carOwner/setMyCarOwnerLabel'),
    updMyCarOwnerLabel: older('carOwner/updMyCarOwnerLabel'),
    delMyCarOwnerLabel: older('carOwner/delMyCarOwnerLabel'),
    setMyCarOwnerRemark: older('carOwner/setMyCarOwnerRemark'),
    setMyCarOwnerStick: older('carOwner/setMyCarOwnerStick'),
    updateRelation: older('carOwner/updateRelation'),
    getYunXinMess: older('YunXin/getMessage'),
    getMessageHistory: older('YunXin/getMessageHistory'),
    getComments: older('Commment/getComments'),
  }),
}
