import { getDates } from '@shared/helpers/date'
import { sameId } from '@shared/helpers/records'
import { Refusal, untold } from '@shared/server/failure'
import { NEWEST, recordsOf } from '../../core/server/paging'
import { lastYear } from '../lastYear'
import { xbjApi } from '../xbjApi'
import { InquiryState } from './inquiry'

/** One that was made just now has the server's day, which the phone may not have reached yet. */
export const newestInquiries = async () =>
  recordsOf(await xbjApi.getInquiryList({ ...lastYear(), endDate: getDates(2), ...NEWEST, staus: '', queryKey: '' }))

/**
 * The state by now of an inquiry that is to be changed or deleted, which only the list tells; nothing for one that is no
 * longer among the newest. Rejects when a quotation has come since the user opened the list.
 */
export async function unquotedState(billNo?: string) {
  const state = (await newestInquiries()).find((one) => sameId(one.billNo, billNo))?.staus
  if (state === InquiryState.quoted || state === InquiryState.closed)
    throw untold(new Refusal('该询价单已有报价，不能修改或删除'))
  return state
}
