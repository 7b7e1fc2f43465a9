import { existing, Refusal, untold } from '@shared/server/failure'
import { xbjApi } from '../xbjApi'
import { InquiryState } from './inquiry'

/** An inquiry that its writers may still change or delete. A quotation may have come since the list showed it. */
export async function readUnquoted(billNo?: string) {
  const inquiry = existing((await xbjApi.getInquiry({ billNo })).data)
  if (inquiry.staus && inquiry.staus > InquiryState.waiting)
    throw untold(new Refusal('该询价单已有报价，不能修改或删除'))
  return inquiry
}
