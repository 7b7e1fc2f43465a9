/*
 * Builds new leads and translates between a lead's stored fields and what screens show or choose.
 * The pictures are the one part kept in numbered fields: picturesOf reads them as a list and
 * setPictures writes a list back. The login supplies the operator and company, both for a new lead
 * and for the query of the operator's own leads.
 */
import { newGuid } from '@shared/helpers/ids'
import { blanks } from '@shared/helpers/records'
import { where, wholeDays } from '@shared/server/listQuery'
import { stored } from '@shared/session/stored'
import type { DateRange } from '@shared/ui/dates/period'
import type { ClientType } from '@shop/ui/customers/ClientTypeRow.vue'
import type { DecodedModel } from '../records'
import { type Lead, MATCHED, PICTURE_PLACES } from './records'

export function newLead(): Lead {
  const {
    OperatorID = '',
    OperatorName = '',
    EntInnerCode = '',
    EntCode = '',
    EntName = '',
  } = stored.loginMess.get() ?? {}
  // The ID is made here, before the server knows the lead, so having an ID does not mean that a
  // lead is saved.
  return {
    ID: newGuid(),
    Channel: 0,
    OperatorID,
    OperatorName,
    EntInnerCode,
    EntCode,
    EntName,
    ...blanks(...MATCHED, ...PICTURE_PLACES),
    ...blanks('CarID', 'ChannelCap', 'MapAddr', 'MapLng', 'MapLat', 'Remark', 'FollowerID', 'FollowerName'),
  }
}

const STATES: Record<string, { status: string; color: string }> = {
  0: { status: '待分配', color: '1' },
  [-1]: { status: '无效信息', color: '3' },
  3: { status: '跟进中', color: '4' },
  5: { status: '已进厂', color: '6' },
}

/**
 * A new lead has no Process; it finds no entry and gets an empty status instead of failing.
 */
export const stateOf = ({ Process }: Lead) => STATES[String(Process)] ?? { status: '', color: '1' }

/** The operator's own leads of those days. */
export function ownLeads({ beginTime, endTime }: DateRange) {
  // Without a login the company condition is left out, but the operator is still asked for, as ''.
  const { EntInnerCode, OperatorID = '' } = stored.loginMess.get() ?? {}
  return [
    ...(EntInnerCode ? [where('EntInnerCode', '()', EntInnerCode)] : []),
    where('OperatorID', '=', OperatorID),
    ...wholeDays('CreateDate', beginTime, endTime),
  ]
}

/** A type's text may begin with its code: "01: 个人客户". */
export function leadType({ id, text }: ClientType) {
  // '01: 个人客户' gives the code '01' and the name '个人客户'. Text without a code does not match, so the
  // code is '' and the whole text is the name.
  const [, code = '', name = text] = /^([\w.-]+): (.*)$/.exec(text) ?? []
  return { ClientTypeInnerCode: id, ClientTypeCode: code, ClientTypeName: name }
}

export const modelText = ({ Brand, Serial, Volume, CarYear }: DecodedModel) =>
  [Brand, Serial, Volume, CarYear].join(',')

export const picturesOf = (lead: Lead) => PICTURE_PLACES.map((place) => lead[place]).filter(Boolean)

/**
 * Fills the places from the front and empties the rest: two paths leave CarImg3 and CarImg4 as ''.
 * Paths beyond the fourth are dropped.
 */
export function setPictures(lead: Lead, paths: string[]) {
  for (const [index, place] of PICTURE_PLACES.entries()) lead[place] = paths[index] ?? ''
}
