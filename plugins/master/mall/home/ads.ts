import { mallScreens } from '../routes'
import { webAddress } from '@shared/helpers/webAddress'
import { openScreen } from '@shared/screens'
import type { Ad } from '../records'

/** Before a port, the colon belongs to a host. */
const SCHEME = /^[a-z][\w+.-]*:(?!\d+([/?#]|$))/i

/** A link that names no scheme is an http one. */
export function adAddress(link?: string | null) {
  const text = link?.trim() ?? ''
  return webAddress(SCHEME.test(text) ? text : `http://${text}`)
}

export function openAd({ positionType, objectId, companyId, goodsId, linkUrl }: Ad) {
  switch (Number(positionType)) {
    case 1:
      return openScreen(mallScreens.supplierDetail, { id: objectId })
    case 2:
      return objectId && openScreen(mallScreens.goodsInfo, { id: objectId, companyId })
    case 3:
      return objectId && openScreen(mallScreens.goodsInfo, { spikeId: objectId, companyId, id: goodsId })
  }
  const address = adAddress(linkUrl)
  if (address) location.assign(address)
}
