import { dialog } from '../../ui/dialog'
import { onLost } from '../../ui/lostAnswer'

/** After a lost answer the coupon may have been given, and a second try would give another. */
export const answerToGift = <Reply>(answer: Promise<Reply>) =>
  onLost(answer, () => dialog.alert('未收到赠送结果，请先向车主确认是否已收到，以免重复赠送'))
