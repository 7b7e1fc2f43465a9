import { currDate, formatDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, zeros } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import type { BillRecord } from '@shop/bills/records'
import { CARD_OPENING, RECHARGE } from '@shop/core/billTypes'
import type { Item, Part } from '@shop/pricing/records'
import type { AccountRow } from '@shop/settle/records'
import dayjs from 'dayjs'

export const CardState = { awaitsActivation: -1, usable: 0, disabled: 1, returned: 2, expired: 10 } as const

export interface MemberCard {
  ID: string
  /** A copy of `ID`, which not every action sends. */
  CardID?: string
  FlagState: number
  CardTypeName: string
  CardCode: string
  CurrMoney: number
  /** Empty on a card without an end. */
  EndDate: string
  ClientLinkMan: string
  ClientName: string
  ClientID: string
  /** The holder's WeChat binding. */
  ClientOpenID?: string
  CardTypeID: string
  CurrIntegral: number
  /** What the points can pay. */
  CurrIntegralForMoney: number
  /** The worth of the items and goods left on it. */
  ItemPartCurrMoney: number
  /** A copy of `ItemPartCurrMoney`, which wash bills read. */
  RemainMoney?: number
  IntegralRate: number
  IntegralExchgRate: number
  /** Kind 0: one discount for all lines. Otherwise each category has its own. */
  ItemAgioKind: number
  ItemAgio: number
  PartAgioKind: number
  PartAgio: number
  /** Only tells whether there is a payment password: the server checks it. */
  CardPass: string
  CardSort?: string
  OpenCardDate?: string
  BeginDate?: string
  EntName?: string
  Remark?: string
}

export const idOfCard = ({ CardID, ID }: Partial<MemberCard>) => CardID || ID || ''

/** An item or a part that a card holds. Without a name, any of its category will do. */
export interface CardContent {
  ID: string
  /** What is left. */
  Amount: number
  TaxInPrice: number
  TaxInMoney: number
  FlagNoLimit: number
  EndDate: string
}

export interface CardPart extends CardContent {
  PartID: string
  PartCode: string
  PartName: string
  PartTypeName: string
  PartTypeInnerCode?: string
}

export interface CardItem extends CardContent {
  ItemKind?: string
  ItemID: string
  ItemCode: string
  ItemName: string
  ItemTypeName: string
  ItemTypeInnerCode?: string
}

/** The card that a content belongs to, where those of several are listed. */
export type HeldOnCard = Record<'CardID' | 'CardCode' | 'CardTypeID' | 'CardTypeName', string>

export interface CardContents {
  cardParts: CardPart[]
  cardItems: CardItem[]
}

export interface CardDetail extends CardContents {
  card: MemberCard
  partAgiods: { PartTypeInnerCode: string; Agio: number }[]
  itemAgiods: { ItemTypeInnerCode: string; Agio: number }[]
  cardCars: BoundCar[]
  /** These two come only with the card's data. */
  cardPackages?: CardPackage[]
  Accounts?: AccountRow[]
}

/** What a bill knows of its card: the detail record, or until that is there, the names that the bill has for the card. */
export type CardInfo = Partial<Omit<CardDetail, 'card'>> & {
  card?: Partial<MemberCard>
  CardID?: string
  CardCode?: string
  CardTypeName?: string
}

export const noCard = (): CardInfo => ({ card: { CardCode: '', CardID: '', CardTypeName: '' } })

export interface CardPackage extends CardContent {
  BillID?: string
  PackageID: string
  PackageCode: string
  PackageName: string
  PackageOldMoney?: number
  Unit?: string
  StartDate?: string
  ValidMonth?: number
  BeforeAmount?: number
  FlagOld?: number
  Remark?: string
}

export interface BoundCar extends Partial<Record<`Client${'Code' | 'Name' | 'LinkMan' | 'Tel' | 'Mobile'}`, string>> {
  ID?: string
  CarID: string
  CarCode: string
  CarType?: string
}

/** A car as a card bill binds it, without what an earlier bill or the car's file knows of it. */
export function boundCar({ CarID, CarCode, CarType, ClientCode, ClientName, ...contact }: BoundCar): BoundCar {
  const { ClientLinkMan, ClientTel, ClientMobile } = contact
  return { ID: newGuid(), CarID, CarCode, CarType, ClientCode, ClientName, ClientLinkMan, ClientTel, ClientMobile }
}

export interface CardType {
  ID: string
  CardTypeName: string
  CardSort: string
  UseRule: string
  StandardSalePrice: number
  /** Empty for a type that is sold only by the company that made it. */
  AreaInnerCode: string
  /** Cards of this type are cleared by the card centre. */
  IsNeedCardCenter: number
  IsCanWXSale: number
  FlagState: number
  /** Cards of this type must be bound to a car. */
  FlagCardCar: number
  InitMoney: number
  InitIntegral: number
  InitPass: string
  /** 0: valid for ever. */
  ValidMonth: number
  IntegralRate: number
  IntegralExchgRate: number
  /** 0: the value is the salesman's commission. 1: it is a share of the bill. */
  SellerPerfType: number
  SellerPerfTypeVal: number
  ItemAgioKind: number
  ItemAgio: number
  PartAgioKind: number
  PartAgio: number
}

/** A type with the contents that its cards begin with, and the companies that may sell it. */
export interface CardTypeData {
  cardtype: CardType
  items?: Item[]
  parts?: Part[]
  packages?: CardPackage[]
  typeshare?: { EntName: string }[]
}

// prettier-ignore
const newCardHead = (BillType: number) => ({
  ID: newGuid(),
  BillType,
  BillDate: currDate(),
  ...blanks('BillNo', 'BillRemark', 'PersonID', 'PersonName', 'InvoiceType', 'SettleName', 'CashBankCode'),
  ...blanks(
    'ClientID', 'ClientCode', 'ClientName', 'ClientNameSpell', 'ClientLinkMan', 'ClientLinkManSpell', 'ClientTel',
    'ClientMobile', 'ClientAddr', 'ClientTypeInnerCode', 'ClientTypeCode', 'ClientTypeName', 'ClientOpenID',
  ),

  // The card, and what the bill adds to it.
  ...blanks('CardID', 'CardCode', 'CardTypeID', 'CardTypeName', 'CardSort', 'UseRule', 'CardPass', 'BeginDate', 'EndDate'),
  ...zeros('IncCardMoney', 'IncCardIntegral', 'ExtraCardIntegral', 'IntegralRate', 'IntegralExchgRate'),
  ...zeros('StandardSalePrice', 'ItemAgioKind', 'PartAgioKind'),
  ItemAgio: 1,
  PartAgio: 1,
  ValidMonth: 1,

  ...zeros('BillMoneySum', 'BillCheapMoney', 'ShouldMoney', 'ThisRecvMoney', 'RecvCheapMoney', 'RecvMoneySum'),
  ...zeros('SellerNormPerf', 'SellerActualPerf', 'SellerPerfType', 'SellerPerfTypeVal'),
  ...blanks('OutTradeNo', 'AuthCode', 'TradeStatus', 'BillSettlePerson', 'BillSettleTime'),
  ...blanks('OperatorID', 'OperatorName', 'DeptInnerCode', 'DeptName', 'EntInnerCode', 'EntCode', 'EntName'),
})

export interface CardBillHead extends ReturnType<typeof newCardHead> {
  SelfNo?: string
  /** On a recharge: what the card held before. */
  BeforeCardMoney?: number
  BeforeCardIntegral?: number
  /** Paid from another card's stored value. */
  UseSCardMoney?: number
}

/** An opening or a recharge. */
export interface CardBill extends BillRecord<CardBillHead> {
  Item: Item[]
  Part: Part[]
  Package: CardPackage[]
  cardCars: BoundCar[]
  Accounts: AccountRow[]
}

/** A card bill under the server's names. */
export interface SentCardBill {
  card: CardBillHead
  cardItems: Item[]
  cardParts: Part[]
  cardPackages: CardPackage[]
  cardCars: BoundCar[]
  Accounts: AccountRow[]
}

function newCardBill(master: CardBillHead): CardBill {
  return { flag: 1, master, Item: [], Part: [], Package: [], cardCars: [], Accounts: [] }
}

export const newOpening = () =>
  newCardBill({
    ...newCardHead(CARD_OPENING),
    CardID: newGuid(),
    CardCode: (stored.loginMess.get()?.EntCode ?? '') + dayjs().format('YYYYMMDDHHmmss'),
    BeginDate: formatDate(),
  })

export const newRecharge = () =>
  newCardBill({ ...newCardHead(RECHARGE), SelfNo: '', BeforeCardMoney: 0, BeforeCardIntegral: 0 })

/** What one bill, or an adjustment without a bill, did to a card. */
export interface CardMovement
  extends
    Record<`OpBill${'Date' | 'No' | 'ID'}` | 'CardCode' | 'CardTypeName' | 'ClientName' | 'Mobile' | 'Summary', string>,
    Record<'PersonName' | 'EntName' | 'OperatorName' | 'Remark' | 'OpenCardEntName', string>,
    Record<'IncMoney' | 'DecMoney' | 'CardCenterMoney' | 'IncIntegral' | 'DecIntegral', number> {
  OpBillType?: number
}

export type CardChange = Record<'Title' | 'CreateTime' | 'ChangeContent' | 'EntName' | 'OperatorName', string>
