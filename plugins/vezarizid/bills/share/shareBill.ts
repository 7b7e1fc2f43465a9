import { latest } from '@shared/helpers/async'
import { nativeBridge } from '@shared/host/nativeBridge'
import { IsIOS } from '@shared/host/platform'
import { topEntry } from '@shared/screens/stack'
import { shopServerBase } from '@shared/server/shopServer'
import { showPopup } from '@shared/ui/frame/showPopup'
import { toast } from '@shared/ui/toast'
import { INSPECTION } from '@shop/core/billTypes'
import OtQrCodeDialog from '@shop/ui/choosers/OtQrCodeDialog.vue'
import { billKind } from '../kinds'
import { shareApi } from './shareApi'

interface SharedBill {
  ID: string
  BillNo?: string
  BillType: number | string
}

export function publicLink({ ID, BillNo = '', BillType }: SharedBill) {
  const page = billKind(BillType)?.share
  const domain = shopServerBase().replace('/api/', '') + (page?.path ?? '')
  return shareApi.getShareLink({ ID: page?.byNumber ? BillNo : ID, domain, BillType: Number(BillType) })
}

const linkOf = latest(publicLink)

/** Shows the QR code of a saved bill's public page, and resolves with its link. */
export async function shareBill(bill: SharedBill, look?: { showsLink: boolean }) {
  if (!bill.BillNo) return void toast.info('请先保存单据')
  const screen = topEntry()
  const { url, qrCode } = await linkOf(bill)
  const title = `${billKind(bill.BillType)?.share?.word ?? ''}分享二维码`
  if (topEntry() === screen) showPopup(OtQrCodeDialog, { title, url, qrCode, ...look })
  return url
}

interface Report {
  ID: string
  CarBrand?: string
  CarCode?: string
}

export const canShare = () => nativeBridge.checkMethod('shareContent')

/** Hands a vehicle inspection's report to the phone's own sharing. */
export async function wechatShare({ ID, CarBrand = '', CarCode = '' }: Report) {
  if (IsIOS()) return toast.info('苹果端暂不支持分享！')
  await nativeBridge.share({
    title: `${CarCode}的体检报告`,
    content: '车辆体检助手，为您的爱车保驾护航！',
    url: (await linkOf({ ID, BillType: INSPECTION })).url,
    image: `${shopServerBase()}img/GetCarTypeImg/?${CarBrand}.png`,
  })
  toast.info('分享成功！')
}
