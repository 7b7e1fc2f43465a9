/*
 * Binds the service item calls to their action codes on `shopServer`, with the types of what they
 * send and receive. `page` entries take a ListQuery and are typed by their row, `list` gives the
 * categories, and plain `action` entries cover single records and codes.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import { clientApi } from '@shop/customers/clientApi'
import type { ItemRow, SelectorItem, ServiceItemRecord } from './items/records'
import type { Category } from './records'

/**
 * One options object shared by several calls, so a change here reaches all of them.
 */
const busy = { loading: true }

const itemActions = actions(shopServer, {
  getItemList: action.page<ListQuery, ItemRow>('JC11006'),
  getItemDetailList: action.page<ListQuery, SelectorItem>('TY04002', busy),
  getItemDetailListByCarID: action.page<ListQuery, SelectorItem>('TY04057', busy),
  getItemTypeList: action.list<void, Category>('JC11003', busy),

  getItemDetail: action<{ ID: string }, ServiceItemRecord>('JC11008', busy),
  getItemCode: action<{ ItemTypeInnerCode: string }, { InnerCode: string }>('JC11009', busy),
  addItem: action<ServiceItemRecord>('JC11004'),
  getComDetail: action<{ ID: string }>('JC11013'),
  addComItem: action<ServiceItemRecord>('JC11014'),
  getOtherItem: action<object>('TY04003', { loading: false }),
})

/**
 * `getSpell` is the customers' own call, added so that code for items needs only this object.
 */
export const serviceItemApi = { ...itemActions, getSpell: clientApi.getSpell }
