/*
 * Binds the requests for cars, maintenance and parts to two clients: `epcFetchJson` for choosing a
 * model step by step, from brand to series, year and model name, and `epcFetch` for the rest. Each
 * entry fixes what is sent and where the rows lie in the reply, which differs from one action to
 * the next. A screen therefore has to read `data`, `result`, `data.data` or `page.records` as the
 * type says. Many names also occur in `carTypeApi`, with other clients behind them.
 */
import { action, actions } from '@shared/server/actions'
import { clients } from '../core/server/clients'
import type * as Epc from './records'

/**
 * The rows may be null or absent, so a reader has to guard, as `useVinSearch` does with
 * `data?.[0]`.
 */
type InData<Row> = { data?: Row[] | null; msg?: string }
/**
 * The same rows under `result`, with the server's own status and description beside them.
 */
type InResult<Row> = { result?: Row[] | null; statusCode?: number; desc?: string }
/**
 * Here `data` is a wrapper with a second `data` inside, and either of them can be null.
 */
type Nested<Row> = { data?: { data?: Row[] | null } | null }
type OfModel = { tid?: string }
type OfNumber = { part_code?: string }
/**
 * Comes as a number or as text, so convert it before calculating or comparing.
 */
type Mileage = { M_KILOMETER: number | string }
/**
 * A brand's series come grouped by maker: one row for each maker, with its series inside, if it
 * has any.
 */
type Maker = { cOemAbbrebiation: string; seriesList?: { cSeriesName: string }[] }

/**
 * Takes a bare action name and adds `v1/epc/` itself: `getKilometer` becomes
 * `v1/epc/getKilometer`.
 */
const quiet = <Sent = object, Reply = unknown>(name: string) =>
  action<Sent, Reply>(`v1/epc/${name}`, { loading: false })
/**
 * Adds `v1/` only, so the path must bring its own next part: `epc/getPartsInfo` gives
 * `v1/epc/getPartsInfo`, and `api/epc/getMainTain` gives `v1/api/epc/getMainTain`. Moving an entry
 * between `quiet` and `shown` means rewriting its path as well.
 */
const shown = <Sent, Reply>(path: string) => action<Sent, Reply>(`v1/${path}`, { loading: true })

/**
 * A name need not match its path: `getCheckDetail` and `getCheckDetailNew` both ask
 * `v1/epc/getPartsInfo`, and differ in the loading flag and in their types.
 */
export const epcApi = {
  ...actions(clients.epcFetchJson, {
    selectCarBrand: shown<void, Nested<{ tLetter: string; cOemBrand: string }>>('carType/selectCarBrand'),
    selectSerName: shown<{ cOemBrand: string }, Nested<Maker>>('carType/selectSerName'),
    selectModelYear: shown<Epc.SeriesKey, Nested<string>>('carType/selectModelYear'),
    selectModelName: shown<
      Epc.SeriesKey & { cModelYear: string },
      Nested<Pick<Epc.ModelRecord, 'tid' | 'cTimerModelName'>>
    >('carType/selectModelName'),
  }),
  ...actions(clients.epcFetch, {
    getCarTypeByVin: quiet<{ vin: string }, InData<Epc.CatalogueCarType>>('getCarTypeByVin'),
    getCarModelListByTid: shown<OfModel, InData<Epc.ModelRecord>>('epc/getCarModelListByTid'),
    getCarModelConfigByTid: quiet<OfModel, InResult<Partial<Epc.ModelRecord>>>('getCarModelConfigByTid'),

    getKilometer: quiet<OfModel, InResult<Mileage>>('getKilometer'),
    getMaintainStandardParts: shown<OfModel, InData<Epc.MaintenanceItem>>('api/epc/getMaintainStandardParts'),
    getMainTain: shown<OfModel & { kilometer: string }, InData<Epc.MaintenanceItem>>('api/epc/getMainTain'),
    getMainTainListByYearMonth: quiet<
      OfModel & Record<'year' | 'month' | 'kilometer', number>,
      InResult<Epc.MaintenanceEntry>
    >('getMainTainListByYearMonth'),
    getMaintainInfo: shown<OfModel & { partsName?: string }, InResult<Epc.MaintenanceEntry>>('epc/getMaintainInfo'),

    getCheckDetailNew: shown<OfModel & { pic_num?: string; timer_name?: string }, InResult<Epc.PartRow>>(
      'epc/getPartsInfo',
    ),
    partsInfoByTid: shown<OfModel & { parts_name: string }, InResult<Epc.PartRow>>('epc/partsInfoByTid'),
    getPicInfoNew: shown<OfModel & { type: 1; sub_assembly_id: string }, InResult<Epc.DrawingRow>>('epc/getPicInfo'),
    getAssemblyCatalogueByType: shown<
      OfModel & { timerType?: string },
      InData<{ assembly: string; subAssemblyIds: string }>
    >('epc/getAssemblyCatalogueByType'),
    getStandNameListForHot: shown<{ flagHot: '1' }, InData<Epc.StandardName>>('epc/getStandNameListForHot'),
    getStandNameListForSearch: quiet<{ standName: string }, InData<Epc.StandardName>>('getStandNameListForSearch'),
    getStandNameList: shown<
      { standName: string; pageNo: number; pageSize: number },
      { page?: { records: Epc.StandardName[] } }
    >('epc/getStandNameList'),

    getPartByPartCode: shown<OfNumber, InData<Epc.NumberedPart>>('epc/getPartByPartCode'),
    getPartByPartCodeByTid: shown<OfNumber & OfModel, InData<Epc.PartPlace & { partName: string; price: number }>>(
      'epc/getPartByPartCodeByTid',
    ),
    getOriginalCode: quiet<OfNumber, InResult<Epc.OriginalReplacement>>('getAdapterOriginalCode'),
    getAdapterBrandCode: shown<OfNumber, InResult<Epc.BrandReplacement>>('epc/getAdapterBrandCode'),
    getModels: quiet<OfNumber, InResult<Epc.FittingModel>>('getAdapterModels'),

    // No screen sends these.
    getAssemblyCatalogue: quiet('getAssemblyCatalogue'),
    getPicInfo: quiet('getPicInfo'),
    getCheckDetail: quiet('getPartsInfo'),
    getPartInfo: quiet('getPartInfo'),
    getAllSeries: quiet('getAllSeries'),
    getCarModelByVin: quiet('getCarModelByVin'),
    getPrice: quiet('getOEPrice'),
  }),
}
