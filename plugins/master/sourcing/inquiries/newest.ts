import { sameId } from '@shared/helpers/records'
import { Refusal, untold } from '@shared/server/failure'
import { NEWEST, recordsOf } from '../../core/server/paging'
import { lastYear } from '../lastYear'
import { xbjApi } from '../xbjApi'
import { InquiryState } from './inquiry'

export const newestInquiries = async () =>
  recordsOf(await xbjApi.getInquiryList({ ...lastYear(), ...NEWEST, staus: '', queryKey: '' }))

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
