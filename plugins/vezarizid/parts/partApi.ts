import type { Numeric } from '@shared/helpers/numbers'
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { Warehouse } from '@shared/session/records'
import { clientApi } from '@shop/customers/clientApi'
import { partCellApi } from '@shop/ui/cells/partLine'
import type {
  Category,
  PartRecord,
  PartRow,
  PartStock,
  PartUnit,
  Replacement,
  ReplacePart,
  SelectorPart,
  SharedStock,
  StandardPart,
  StockMovement,
  StockRow,
  SuitPartRow,
} from './records'

type ById = { ID: string }
/** Where the reply is a list, several ids may be joined by ",". */
type OfPart = { PartID: string }
type InWarehouse = OfPart & { StorageID: string }
type SelectorQuery = ListQuery & { BillType?: Numeric; CarID?: string }

/** The server reads the bill's type under either spelling. */
export interface PriceQuestion extends OfPart {
  ID?: string
  ClientID?: string
  BillType?: Numeric
  billType?: Numeric
  Unit: string
  PartTypeInnerCode?: string
}

interface ReferPrice {
  PriceName: string
  PriceValue: number
}

interface StandardCarType {
  tid: string
  c_timer_model_name: string
  c_oem_brand: string
  c_oem_name: string
  c_series_BBG: string
}

interface SuitCategories {
  ItemType: (ById & { CarItemTypeName: string })[]
  Item: (ById & { CarItemTypeID: string; CarItemName: string; Exclude: string })[]
}

const partActions = actions(shopServer, {
  getPartList: action.page<ListQuery, PartRow>('JC08007'),
  getSelectorList: action.page<SelectorQuery, SelectorPart>('TY01007'),
  getSelectorListByCarID: action.page<SelectorQuery, SelectorPart>('TY01040'),
  vinSearch: action.page<SelectorQuery, SelectorPart>('TY01027'),
  getPartTypeList: action.list<void, Category>('JC08003'),
  getReplacePartList: action.list<{ PartCode: string }, ReplacePart>('TY01003'),
  getSuitPartType: action<void, SuitCategories>('JC16015', { lists: ['ItemType', 'Item'] }),
  getSuitPartList: action.list<ListQuery, SuitPartRow>('JC16016'),

  getPartDetailNew: action<ById, PartRecord>('JC08044'),
  SavePartNew: action<PartRecord>('JC08045'),
  getPartCode: action<{ PartTypeInnerCode: string }, { InnerCode: string }>('JC08008'),
  getUnit1BarCode: action<{ BarCodeKind: string }, { BarCode: string }>('JC08039'),
  getPartDetail: action<ById>('JC08006'),
  SavePart: action<PartRecord>('JC08004'),
  addComPart: action<PartRecord>('JC08024'),
  getComDetail: action<ById>('JC11013'),
  getJCData: action<{ Kind: Numeric }>('JC03012'),

  // The standardised part data. `orginalcode` is an entry's `kps_code`.
  cleanData: action.list<{ name: string }, StandardPart>('FW20001'),
  cleanDataCarType: action.list<{ orginalcode: string }, StandardCarType>('FW20004'),
  cleanDataReplace: action.list<{ orginalcode: string }, Replacement>('FW20006'),

  /** 0: the part has no price in that unit. */
  getPartPrice: action<PriceQuestion, number>('TY01016'),
  /** Each answer carries the `ID` of its question. */
  getPartPrices: action.list<(PriceQuestion & ById)[], ById & { DefaultPrice: number }>('TY01016'),
  getReferPrice: action.list<
    ById & { StorageID: string; ClientID?: string; Unit: string; BillType: Numeric },
    ReferPrice
  >('CG02007'),
  getSupply4Part: action.list<OfPart, OfPart & { ClientID: string; ClientName: string }>('TY01022'),
  setZhuiSuCode: action.list<ListQuery, OfPart & { TraceCode: string }>('JX01013'),

  getPartStorageInfo: action<InWarehouse, PartStock>('TY01008'),
  getPartStorageInfos: action.list<InWarehouse[], PartStock>('TY01008'),
  getStorageAmount: action.list<OfPart, OfPart & { Amount: number }>('TY01031'),
  getStockInfo: action.list<ById, PartStock>('TY01001'),
  /** `SType`: "1" by warehouse, "2" by company, "3" by part. */
  getPartStock: action.page<ListQuery & { SType?: string }, StockRow>('KC01002'),
  stockPart: action.page<ListQuery & { SType?: string }, StockRow>('KC01002'),
  shareStockPart: action.page<ListQuery, SharedStock>('KC01009'),
  jxcDetail: action.page<ListQuery, StockMovement>('TY01010'),
  /** `DetailID` joins the lines' ids by ","; `Flag` 0 takes them out of stock, 1 puts them back. */
  partOut_Inner: action<ById & { DetailID: string; Flag: 0 | 1 }>('FW02009'),

  getUnitInfo: action.list<{ partID: string }, PartUnit>('TY01012'),
  getPartAttr: action.list<(OfPart & { PartTypeInnerCode?: string })[], OfPart & { AttrList?: { AttrVal?: string }[] }>(
    'TY01019',
  ),
  getPartAttrPic: action.list<OfPart, OfPart & { AttrVal: string; Pic: string }>('TY01032'),

  getStorageList: action.page<void, Warehouse>('JC04004'),
  getLocation: action.list<{ StorageID: string }, { Location: string }>('JC04008'),
})

export const partApi = { ...partCellApi, ...partActions, getSpell: clientApi.getSpell }
