/*
 * Stores the pictures sent for a bill: the image type picks the list, and the new list replaces
 * the old.
 */
import { refuse } from '../../../core/http'
import { billById } from '../books'
import { shopActions } from '../server'

const GROUPS: Record<string, string> = {
  维修图片: 'RepaireImg',
  完工图片: 'CompleteImg',
  接待签名: 'JDSignImg',
  结算签名: 'JSSignImg',
}

shopActions({
  FW02026({ billID, imageType = '完工图片', detail = [] }) {
    const bill = billById(billID) ?? refuse('该单据不存在或已被作废')
    bill[GROUPS[imageType] ?? refuse('未知的图片类型')] = detail
  },
})
