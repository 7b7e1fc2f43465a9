/*
 * Builds the links that a bill is shared by, and hands them to the clipboard or to the host app.
 * Both links come from the same few bill fields and differ in page, text and the name of the
 * number's parameter.
 */
import { copyText } from '@shared/helpers/clipboard'
import { nativeBridge, type SharedLink } from '@shared/host/nativeBridge'
import { settings } from '@shared/settings'
import { toast } from '@shared/ui/toast'
import { logoAddress } from '../core/server/catalogPicCommon'
import type { BillHead } from './records'

type Linked = Pick<BillHead, 'billNo' | 'companyName' | 'carType' | 'carBrand'>

/**
 * A brand without a logo gets the default picture.
 */
const pictureOf = (brand?: string) =>
  logoAddress(brand) ?? `${settings.fileServiceBase}/image/public/other/bardDefault.png`

/** The web page on which suppliers quote. */
export const offerLink = ({ billNo, companyName, carType, carBrand }: Linked): SharedLink => ({
  title: companyName,
  content: `我这里急需${carType ? ` [${carType}] ` : ''}配件,请各位老板速速救急~`,
  url: `${settings.sourcingWebBase}/xunjia/offerIndexfirst?id=${encodeURIComponent(billNo)}`,
  image: pictureOf(carBrand),
})

export const orderLink = ({ billNo, carBrand }: Linked): SharedLink => ({
  title: '订单确认',
  content: '感谢您的报价信息, 我已下单 请查看',
  url: `${settings.sourcingWebBase}/xunjia/webOrderDetail?billNo=${encodeURIComponent(billNo)}`,
  image: pictureOf(carBrand),
})

export const copyLink = async ({ url }: SharedLink) =>
  toast.info((await copyText(url)) ? '复制成功' : '该浏览器不支持自动复制')

/**
 * The host's answer is not awaited, so callers cannot tell whether anything was shared.
 */
export const shareLink = (link: SharedLink) => void nativeBridge.share(link)
