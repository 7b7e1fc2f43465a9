export interface MemberCard {
  ID: string
  /** The same id again, which not every action sends. */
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
  IntegralRate: number
  IntegralExchgRate: number
  /** Kind 0: the one factor holds for all lines. Otherwise those of the category rows do. */
  ItemAgioKind: number
  ItemAgio: number
  PartAgioKind: number
  PartAgio: number
  /** Only tells whether there is a payment password: the server checks it. */
  CardPass: string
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
}

export interface CardItem extends CardContent {
  ItemID: string
  ItemCode: string
  ItemName: string
  ItemTypeName: string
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
  cardCars: { CarID: string; CarCode: string }[]
}

/** What a bill knows of its card: the detail record, a card that was taken off, or only the id of one to load. */
export type CardInfo = Partial<Omit<CardDetail, 'card'>> & { card?: Partial<MemberCard>; CardID?: string }

export const noCard = (): CardInfo => ({ card: { CardCode: '', CardID: '', CardTypeName: '' } })

export interface CardType {
  ID: string
  CardTypeName: string
  StandardSalePrice: number
  /** Empty for a type that only its own company sells. */
  AreaInnerCode: string
}
