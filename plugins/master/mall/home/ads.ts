/*
 * Leads from a tapped advertisement to a screen of the app or to an outside address, depending on
 * its position type.
 */
import { webAddress } from '@shared/helpers/webAddress'
import { openScreen } from '@shared/screens'
import type { Ad } from '../records'
import { mallScreens } from '../routes'

/** Nothing for a link that is no web address: it might run a script. */
export const adAddress = (link?: string | null) => webAddress(link?.includes('http') ? link : `http://${link ?? ''}`)

export function openAd({ positionType, objectId, companyId, goodsId, linkUrl }: Ad) {
  switch (Number(positionType)) {
    case 1:
      return openScreen(mallScreens.supplierDetail, { id: objectId })
    case 2:
      // Without an `objectId` this returns at once; the link is not tried instead.
      return objectId && openScreen(mallScreens.goodsInfo, { id: objectId, companyId })
    case 3:
      // Here `objectId` is the flash sale, and the goods come from `goodsId`.
      return objectId && openScreen(mallScreens.goodsInfo, { spikeId: objectId, companyId, id: goodsId })
  }
  const address = adAddress(linkUrl)
  if (address) location.assign(address)
}
