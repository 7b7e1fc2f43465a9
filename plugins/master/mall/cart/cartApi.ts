/*
 * Declares the calls that read and change the cart kept by the server; reading gives lines grouped
 * by supplier, deleting takes line ids.
 */
import { action, actions } from '@shared/server/actions'
import type { Id } from '../../core/records'
import { clients, type PartsReply } from '../../core/server/clients'
import type { CartGroup, CartLine } from '../records'

/**
 * An added line has its amount fixed at 1, so callers pass no amount.
 */
export const cartApi = actions(clients.fetch, {
  getXbjCart: action<void, PartsReply<CartGroup[] | null>>('v1/client/xbjCart/selectAll'),
  addXbjCart: action<{ goodsId: Id; supplierCompanyId?: Id }>('v1/client/xbjCart/insert', {
    fixed: { goodsAmount: 1 },
  }),
  updateXbjCart: action<CartLine>('v1/client/xbjCart/update'),
  /** Takes line ids, joined by commas. */
  deleteXbjCartBatch: action<{ ids: string }>('v1/client/xbjCart/deleteBatch'),
  clearXbjCart: action<void>('v1/client/xbjCart/deleteAll'),
})
