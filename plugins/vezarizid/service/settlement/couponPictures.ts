import { shopOption } from '@shared/session/options'
import { refuse } from '@shared/ui/form/refusal'
import { COUPON } from '@shop/settle/covers/covers'
import type { CouponUse } from '@shop/settle/records'

const COUPONS_NEED_PICTURES = 400075

export function hasCouponPictures({ quanbao, CompleteImg = [] }: { quanbao: CouponUse[]; CompleteImg?: unknown[] }) {
  const isDemanded = shopOption(COUPONS_NEED_PICTURES) === '1' && quanbao.some((row) => row.QuanBaoKind === COUPON)
  return (
    !isDemanded ||
    CompleteImg.length >= 3 ||
    refuse('公司设置开启【使用优惠券时工单必须有照片】后，完工图片必须大于等于3张!')
  )
}
