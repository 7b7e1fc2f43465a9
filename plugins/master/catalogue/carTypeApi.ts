/*
 * Binds the names of catalogue requests to their paths, types and clients, and merges them into
 * one object. Three clients serve it: `fetchEpc` for the catalogue, `fetch` for the same kind of
 * lookups under `v1/api/epc`, and `fetchJson` for suppliers. As the groups are spread into one
 * object, a name used twice would silently replace the earlier one; the suffix `New` keeps
 * `getPicInfoNew` apart from `getPicInfo`, which goes to another client and path.
 */
import { action, actions } from '@shared/server/actions'
import { clients, type EpcReply, type PartsReply } from '../core/server/clients'
import type { ListPrice, StandardName } from './records'

export interface CarSeries {
  c_oem_brand: string
  /** The brand's index letter. */
  t_letter: string
}

type PriceQuery = { part_code: string; car_brand?: string; car_oem?: string }
type VipQuery = Record<'province' | 'city' | 'mainCarType', string>
type FeaturedSupplier = { name: string; companyLogo?: string; phone?: string; address?: string }

/**
 * One options object shared by the catalogue's requests, so a change here reaches them all,
 * `getVipList` included.
 */
const never = { loading: false }
const catalogue = (path: string) => action<object, EpcReply>(path, never)
/**
 * Without the second argument `loading` is passed as undefined, not as the false that `never`
 * gives. Only `getCarModelByVin` asks for true.
 */
const trading = (path: string, loading?: true) => action<object, PartsReply>(path, { loading })

/** The parts catalogue, asked with a signature. `epcApi` asks it without one. */
export const carTypeApi = {
  ...actions(clients.fetchEpc, {
    getAllSeries: action<void, { result?: CarSeries[] | null }>('v1/api/epc/getAllSeries', never),
    getPrice: action<PriceQuery, { result?: ListPrice[] }>('v1/api/epc/getOEPrice', never),
    getStandNameListForHot: action<{ flagHot: '1' }, EpcReply<StandardName[] | null>>(
      'v1/epc/getStandNameListForHot',
      never,
    ),
    getVipList: action<VipQuery, EpcReply<FeaturedSupplier[] | null>>('/v1/api/ad/getVipList', never),

    // No screen sends these, nor those below.
    getCarTypeByVin: catalogue('v1/api/epc/getCarTypeByVin'),
    getStandNameList: catalogue('v1/epc/getStandNameList'),
    getStandNameListForSearch: catalogue('v1/epc/getStandNameListForSearch'),
    getAssemblyCatalogueByType: catalogue('v1/epc/getAssemblyCatalogueByType'),
    getPicInfoNew: catalogue('v1/epc/getPicInfo'),
    getCheckDetailNew: catalogue('v1/epc/getPartsInfo'),
  }),
  ...actions(clients.fetch, {
    getAssemblyCatalogue: trading('v1/api/epc/getAssemblyCatalogue'),
    getPicInfo: trading('v1/api/epc/getPicInfo'),
    getCheckDetail: trading('v1/api/epc/getPartsInfo'),
    getModels: trading('v1/api/epc/getAdapterModels'),
    getOriginalCode: trading('v1/api/epc/getAdapterOriginalCode'),
    getCarModelByVin: trading('v1/api/epc/getCarModelByVin', true),
  }),
  ...actions(clients.fetchJson, {
    getSupplierListByMainCarType: trading('/v1/xbj/supplier/getSupplierListByMainCarType'),
    getSupplierGoodsList: trading('/v1/xbj/supplier/getSupplierGoodsList'),
  }),
}
