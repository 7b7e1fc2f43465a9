/*
 * Lists, saves and removes the coupons given to leads, all held in one collection.
 */
import type { LeadCoupon } from '../../../../plugins/vezarizid/customers/leads/records'
import { refuse } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import { collection, removeWhere, upsert } from '../../../core/world'
import { shopActions } from '../server'
import { leads } from './leads'

const given = collection<LeadCoupon>()

shopActions({
  KH06005: (query) => matching(given, query),
  KH06013: ({ ID }) => removeWhere(given, (coupon) => coupon.ID === ID),
  KH06004(sent) {
    // A coupon must belong to an existing lead.
    if (!leads.some(({ ID }) => ID === sent.MasterID)) refuse('该商机不存在或已被删除')
    // Comparing IDs lets a coupon be saved again under its own number.
    if (given.some(({ ID, QuanBaoNo }) => QuanBaoNo === sent.QuanBaoNo && ID !== sent.ID)) refuse('该编号已发放')
    upsert(given, sent as LeadCoupon, ({ ID }) => ID)
  },
})
