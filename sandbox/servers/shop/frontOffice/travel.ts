/*
 * Keeps the list of registered stores and gives a registered one the link to a simple page on this
 * same server. TXCX002 adds a store once name, phone and longitude are filled; TXCX001 refuses a
 * store that is not listed with code 1002.
 */
import { Content, refuse, route } from '../../../core/http'
import { collection } from '../../../core/world'
import { HEAD_OFFICE, PENT_ID } from '../people'
import { shopActions } from '../server'

/** The stores that are registered with the travel platform. */
const merchants = collection(() => [PENT_ID + HEAD_OFFICE.EntInnerCode])

shopActions({
  TXCX001: ({ bizStoreId }, { request }) =>
    merchants.includes(bizStoreId)
      ? { authUrl: `${request.origin}/travel?store=${bizStoreId}` }
      : refuse('商户未注册', { code: 1002 }),
  TXCX002({ bizStoreId, name, phone, lng }) {
    if (!name || !phone || !lng) refuse('门店名称、电话和经纬度不能为空')
    merchants.push(bizStoreId)
  },
})

route(
  '/travel',
  () =>
    new Content(
      'text/html; charset=utf-8',
      '<meta name="viewport" content="width=device-width"><h1>商户后台</h1><p>沙盒：这里代替出行平台的页面。</p>',
    ),
)
