import { openScreen } from '@shared/screens'
import type { Ad } from '../records'

/** A link as the web view may follow it: http or https only, and http where it names no scheme. */
export function webAddress(link?: string | null) {
  const text = link?.trim()
  if (!text || /^https?:\/\//i.test(text)) return text || undefined
  // Before a port, the colon belongs to a host.
  return /^[a-z][\w+.-]*:(?!\d+([/?#]|$))/i.test(text) ? undefined : `http://${text}`
}

export function openAd({ positionType, objectId, companyId, goodsId, linkUrl }: Ad) {
  switch (Number(positionType)) {
    case 1:
      return openScreen('/supplierDetail', { id: objectId })
    case 2:
      return objectId && openScreen('/goodInfo', { id: objectId, companyId })
    case 3:
      return objectId && openScreen('/goodInfo', { spikeId: objectId, companyId, id: goodsId })
  }
  const address = webAddress(linkUrl)
  if (address) location.assign(address)
}
