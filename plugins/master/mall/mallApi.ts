/*
 * Declares the server calls of the mall in three tables: one for the shop front and its goods, one
 * for the user's addresses, one for the directories of companies. Each entry ties a path to the
 * types of its query and reply, and the client passed to `actions` decides how it is sent. Screens
 * call the entries as plain functions.
 */
import { action, actions } from '@shared/server/actions'
import type { Id } from '../core/records'
import { clients, type PagedReply, type PartsReply } from '../core/server/clients'
import type { Paging } from '../core/server/paging'
import type * as Mall from './records'

/**
 * None of the fields declared here is optional, so a screen that does not filter by one must still
 * pass a value, such as an empty string.
 */
export interface GoodsQuery extends Mall.Area, Paging {
  searchKey: string
  /** Ids, joined by commas. */
  thirdCategrays: string
  brands: string
  /** "0" cheapest first, "1" dearest first. */
  price: '' | '0' | '1'
  cartype: string
  tids: string
}

type GoodsKey = { id?: Id; companyId?: Id }
type SupplierGoodsQuery = Paging & { searchKey: string; clientId?: Id; companyId?: Id }
/**
 * The rows may be null as well as empty, so callers must allow for both.
 */
type Listed<Row> = PartsReply<Row[] | null>
type BusinessCount = { businessType: string; companyCount: number }
type BrandCount = { letter: string; mainCartype: string; companyCount: number }

/**
 * Two tables are spread into one object because `collectGoods` goes through the JSON client. Names
 * must differ between them: a repeated one in the second would replace the first.
 */
export const mallApi = {
  ...actions(clients.fetch, {
    floorSelectAll: action<Mall.Area, Listed<Mall.Floor>>('/v1/api/mall/floor/selectAll'),
    adSelectAll: action<Mall.Area, PartsReply<{ list?: Mall.AdPosition[] } | null>>('/v1/api/tj/selectAll'),
    getOpenedCities: action<void, Listed<string>>('v1/api/mall/area/selectAll'),
    goodsTypeTree: action<void, Listed<Mall.GoodsClass>>('/v1/api/mall/goodsType/getTreeData'),
    goodsBrand: action<{ id: string }, Listed<Mall.Brand>>('/v1/api/mall/brand/getBrand'),
    getGoodsList: action<GoodsQuery, PagedReply<Mall.Goods>>('/v1/client/goods/queryAll'),
    getCompanyGoods: action<SupplierGoodsQuery, PagedReply<Mall.Goods>>('v1/client/goods/selectMyAllByCompany'),
    getGoodsDetail: action<GoodsKey, PartsReply<Mall.GoodsDetail>>('v1/client/goods/selectGoodsDetail'),
    getCompanyById: action<{ id?: Id }, PartsReply<Mall.CompanyDetail>>('v1/client/company/selectByCompanyId'),
  }),
  ...actions(clients.fetchJson, {
    /** Adds the goods to the favourites, or takes them out. */
    collectGoods: action<{ goodsId: Id; companyId: Id }, PartsReply>('/v1/client/mall/myGoods/collect', {
      loading: true,
    }),
  }),
}

/**
 * Adding and updating share the `Address` type, whose `id` is optional, so the compiler does not
 * notice an update that lacks it.
 */
export const addressApi = actions(clients.fetch, {
  getAddressList: action<void, Listed<Mall.Address>>('v1/client/address/selectAll'),
  getAddress: action<{ id: Id }, PartsReply<Mall.Address>>('v1/client/address/selectById'),
  addAddress: action<Mall.Address, PartsReply>('v1/client/address/insert'),
  updateAddress: action<Mall.Address, PartsReply>('v1/client/address/update'),
  deleteAddress: action<{ id?: Id }>('v1/client/address/delete'),
})

/**
 * The repair shops' list and their counts by business type take the same query, so one set of
 * filters can serve both. `collectMaintenance` is what the repair shop cards use as their
 * `collect`.
 */
export const directoryApi = actions(clients.fetch, {
  getSupplierCarTypeList: action<Mall.SupplierQuery, Listed<BrandCount>>('v1/xbj/supplier/getSupplierCarTypeList'),
  getSupplierBusinessTypeList: action<Mall.SupplierQuery, Listed<BusinessCount>>(
    'v1/xbj/supplier/getSupplierBusinessTypeList',
  ),
  getMaintenanceList: action<Mall.RepairShopQuery, PagedReply<Mall.Company>>('v1/xbj/maintenance/getMaintenanceList'),
  getMaintenanceBusinessTypeList: action<Mall.RepairShopQuery, Listed<BusinessCount>>(
    'v1/xbj/maintenance/getMaintenanceBusinessTypeList',
  ),
  collectMaintenance: action<{ companyId: Id }>('v1/xbj/maintenance/collect'),
})
