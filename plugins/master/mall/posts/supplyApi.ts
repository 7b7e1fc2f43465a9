/*
 * Declares the calls for supply posts and the replies to them. Reading and deleting go through the
 * plain client; adding and updating go through the JSON client, as a post carries a list of
 * pictures.
 */
import { action, actions } from '@shared/server/actions'
import type { Id } from '../../core/records'
import { clients, type PagedReply, type PartsReply } from '../../core/server/clients'
import type { Paging } from '../../core/server/paging'
import type { SupplyPost, SupplyReply } from '../records'

/**
 * Passed only to some calls; the count of readers, for one, is updated without it.
 */
const on = { loading: true }

/**
 * `getMySupplyList` has its page of rows under `data`, unlike `getSupplyList`, so the two replies
 * cannot be read alike.
 */
export const supplyApi = {
  ...actions(clients.fetch, {
    getSupplyList: action<Paging & Pick<SupplyPost, 'scopProvince' | 'scopCity'>, PagedReply<SupplyPost>>(
      'v1/gq/selectAll',
    ),
    getMySupplyList: action<Paging, PartsReply<PagedReply<SupplyPost>['page']>>('v1/gq/selectMyAll'),
    getSupplyDetail: action<{ id?: Id }, PartsReply<SupplyPost>>('v1/gq/selectById'),
    deleteSupply: action<{ id?: Id }>('v1/gq/delete'),
    deleteSupplyReply: action<{ id: Id }>('v1/gq/deleteReply', on),
    getSupplyReplyList: action<Paging & { marketId?: Id }, PagedReply<SupplyReply>>('v1/gq/selectAllReplyByMarketId'),
    updateSupplyReadCount: action<{ id?: Id }>('v1/gq/updateReadCount'),
  }),
  ...actions(clients.fetchJson, {
    addSupply: action<SupplyPost, PartsReply>('v1/gq/insert', on),
    updateSupply: action<SupplyPost, PartsReply>('v1/gq/update', on),
    addSupplyReply: action<{ content: string; marketId?: Id }, PartsReply>('v1/gq/insertReply'),
  }),
}
