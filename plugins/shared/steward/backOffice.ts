/*
 * Ties the paths of the steward's back office to the types of their requests and replies, and
 * unpacks the paged replies. An app's client turns the rows into methods, whose types `BackOffice`
 * derives from the same table, so a new row shows up there by itself. The path for abuse reports
 * is read while the module loads, so the settings must be in place before it is imported.
 */
import type { Numeric } from '../helpers/numbers'
import { action } from '../server/actions'
import { settings } from '../settings'
import type { AbuseReport, Adviser, ArchivedMessage, CarOwner, OwnerLabel, StewardKey } from './records'

export const BACK_OFFICE = 'v1/api/kfManager/'
export const OWNERS = `${BACK_OFFICE}carOwner/`

export type Paging = { pageNo: number; pageSize: number }
export type Paged<Row> = { page: { records: Row[] | null; total: number } }
export type OwnerSearch = Paging & { operatorId?: string; searchKey?: string }
/**
 * `operatorId` and the company come from `StewardKey`, so callers usually spread `steward.key()`
 * and add the car owner.
 */
type OfOwner = StewardKey & { carOwnerId: string }

/** The paths of the steward's back office that both apps ask, each through its own client. */
export const backOfficeRows = {
  getCarOwner: action<{ carOwnerId: string }, CarOwner | null>(`${OWNERS}getCarOwner`),
  /** Takes several car owners, joined by ",". */
  getMyCarOwnerLabelList: action.list<OfOwner, OwnerLabel>(`${OWNERS}getMyCarOwnerLabelList`),
  setMyCarOwnerLabel: action<StewardKey & OwnerLabel>(`${OWNERS}setMyCarOwnerLabel`),
  updMyCarOwnerLabel: action<StewardKey & OwnerLabel>(`${OWNERS}updMyCarOwnerLabel`),
  delMyCarOwnerLabel: action<{ id?: string }>(`${OWNERS}delMyCarOwnerLabel`, { fixed: { type: 1 } }),
  setMyCarOwnerRemark: action<OfOwner & { remarks: string }>(`${OWNERS}setMyCarOwnerRemark`),
  setMyCarOwnerStick: action<OfOwner & { stickFlag: Numeric }>(`${OWNERS}setMyCarOwnerStick`),
  /** `operatorId` is the new steward. */
  updateRelation: action<OfOwner>(`${OWNERS}updateRelation`),
  getOerator: action.list<{ pentid?: string }, Adviser>(`${BACK_OFFICE}operator/getOperatorList`, {
    fixed: { roleName: '客服' },
  }),
  /** Newest first. */
  getMessageHistory: action<Paging & { from?: string; to: string }, Paged<ArchivedMessage>>(
    'v1/api/yunxin/sysYxMessage/getMessageHistory',
  ),
  submitReport: action<AbuseReport>(settings.abuseReportPath),
}

/**
 * A row is a function that yields the finished method, so its return type is the method's type.
 */
export type BackOffice = { [Name in keyof typeof backOfficeRows]: ReturnType<(typeof backOfficeRows)[Name]> }

/**
 * A reply without `page` or with null `records` gives no rows, and empty entries are dropped.
 * `total` is the server's count, not the number of rows here: records [a, null] with total 12 give
 * one row and 12. Without a `page` it is undefined.
 */
export const pageOf = <Row>({ page }: Paged<Row>) => ({
  rows: (page?.records ?? []).filter(Boolean),
  total: page?.total,
})
