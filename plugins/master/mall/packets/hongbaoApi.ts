/*
 * Declares the calls for red packets and flash sales. Those with a fixed path stand in a table,
 * while those that carry an id in the path are built anew for each call. Buying in a sale takes
 * two steps: `getSkKey` first, then `seckill` with that key.
 */
import { action, actions } from '@shared/server/actions'
import type { Id } from '../../core/records'
import { clients, type PagedReply, type PartsReply } from '../../core/server/clients'
import type { Paging } from '../../core/server/paging'
import type { FlashSale, OrderRequest, RedPacket } from '../records'

/** What a packet is given for: a visit to the shop, making it a favourite, confirming the receipt of an order. */
export type Occasion = '001' | '002' | '003'

const on = { loading: true }
/**
 * Each part is encoded by itself, so a slash inside a key stays within its segment: "a/b" becomes
 * "a%2Fb".
 */
const pathOf = (...parts: Id[]) => `v1/client/sk/${parts.map(encodeURIComponent).join('/')}`

export const hongbaoApi = {
  ...actions(clients.fetchJson, {
    getRp: action<{ rpCompanyId: Id; typeCode: Occasion; billNo?: string }, PartsReply<RedPacket | '' | null>>(
      'v1/client/rpInfo/getRp',
      on,
    ),
    getMyRp: action<{ rpCompanyId: Id; billMoney: number; flagValid: 0 | 1 }, PartsReply<RedPacket[] | null>>(
      'v1/client/rpInfo/getMyRp',
      on,
    ),
    getAllMyRp: action<Paging & { type: number }, PagedReply<RedPacket>>('v1/client/rpInfo/getAllMyRp', on),
    getSkList: action<Paging & { companyId?: Id }, Partial<PagedReply<FlashSale>>>('v1/client/sk/app/list', on),
  }),
  // `action` gives a function that still needs a client; the last, empty call sends the request.
  getSk: (id: Id) => action<void, PartsReply<FlashSale | null>>(pathOf('get', id))(clients.fetch)(),
  /** The key is good for one purchase. */
  getSkKey: (id: Id) => action<void, PartsReply<{ key: string }>>(pathOf('key', id))(clients.fetch)(),
  // The id and key travel in the path, the order itself as the body.
  seckill: (id: Id, key: string, order: OrderRequest) =>
    action<OrderRequest, PartsReply>(pathOf('seckill', id, key), on)(clients.fetchJson)(order),
}
