/*
 * Declares the car calls of the customer module against `shopServer`, each bound to a server code
 * and to the types it sends and receives, and merges them with the shared lookups into `carApi`.
 * Several names share one code: `saveCarInfo` and `addCar` both use `JC16001`, and the four
 * catalogue calls share `TY01017`, where `kind` picks the level: 1 brands, 2 makers with their
 * types, 3 volumes, 4 years, 5 sales models. From `kind` 2 on, the `ID` sent is the id of the
 * entry chosen one level up.
 */
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import { carLookups } from '@shop/ui/customers/lookups'
import type { CarOffer, CarRecord, CarRow, DecodedModel, KeyItem, KeyItemChange, PastBill } from './records'

type ById = { ID: string }
type ByPlate = { CarCode: string }
type Graded = { LevelID: string }

/**
 * Brands filed under one mark. `Brand` is an object with an id in the general catalogue and a
 * plain string in the system one.
 */
export interface BrandGroup<Brand> {
  CarTypeMark: string
  BrandLst: Brand[]
}

interface MakerGroup {
  Vender: string
  TypeLst: (Graded & { id: string; carType: string })[]
}

/** A model year has `CarYear`; a sales model has the other two. */
type YearOrModel = ById & Graded & { CarYear?: string; SaleName?: string; ManHourKind?: number }

/**
 * Besides `Type`, the fields are the choices made so far; those of later steps are still
 * undefined.
 */
export interface SystemCatalogueQuery {
  Type: 'brand' | 'series' | 'volume' | 'year' | 'cartype'
  oem_brand?: string
  oem_name?: string
  series?: string
  displacement?: string
  year?: string
}

/** The columns of `getCarList` that a search box looks in. */
export const CAR_SEARCH = 'CarCode, ClientName, ClientLinkMan, ClientMobile, VIN, ClientNameSpell, ClientLinkManSpell'

const off = { loading: false }

const carActions = actions(shopServer, {
  getCarList: action.page<ListQuery, CarRow>('JC16003'),
  getCarInfo: action<ById, CarRecord>('JC16005', { lists: ['caritem', 'carpart', 'shared', 'otherImage'] }),
  getCarInfoDetail: action<object>('FW01015', off),
  saveCarInfo: action<CarRecord, ById>('JC16001'),
  addCar: action<CarRecord, ById>('JC16001'),
  updateCarInfo: action<ById & Graded & { Type: string }>('JC16024'),
  /** A save cannot empty a date; this does. `Cols` joins the fields' names by ",". */
  clearData: action<ById & { BillType: 'car'; Cols: string }>('TY03055'),
  /** What the head office's WeChat platform knows under a plate. */
  checkCarInfo: action<ByPlate, CarOffer | ''>('JC16030'),

  getCarHistory: action.page<ListQuery, PastBill>('FW02002', { ...off, extra: 'hasRights' }),

  getKeyPart: action.page<ListQuery, KeyItem>('JC16025'),
  saveKeyPart: action<KeyItemChange>('JC16026'),

  getCarTypeByVIN: action.list<{ vin: string }, DecodedModel>('TY04017'),
  getBrandList: action.list<{ kind: 1 }, BrandGroup<{ id: string; brand: string }>>('TY01017', off),
  getCarType: action.list<ById & { kind: 2 }, MakerGroup>('TY01017', off),
  getVolume: action.list<ById & { kind: 3 }, ById & Graded & { Volume: string }>('TY01017', off),
  getCarYear: action.list<ById & { kind: 4 | 5 }, YearOrModel>('TY01017', off),
  getOrtavType: action<object>('TY01018', off),
  /** The form of the reply depends on `Type`. */
  getOrtavType2: action<SystemCatalogueQuery>('TY04023', off),

  getOtherInfo: action<object>('JC03012'),
  getCarColor: action<object>('JC03012'),
  addTags: action<object>('JC03011'),
  getClientTag: action<object>('JC06032'),
  addClientTag: action<object>('JC06030'),
  delClientTag: action<object>('JC06031'),
})

/**
 * The actions are spread last, so one that has the name of a lookup replaces it.
 */
export const carApi = { ...carLookups, ...carActions }
