type Texts<Name extends string> = Partial<Record<Name, string | null>>
/** Stored bills hold some amounts as texts. */
type Amounts<Name extends string> = Partial<Record<Name, number | string | null>>

/** What the notices read of a bill's head, whatever its kind. */
export type NoticeHead = Texts<
  | 'ID'
  | 'BillNo'
  | 'BillDate'
  | 'BillSettleTime'
  | 'BillRemark'
  | 'BusinessCategory'
  | 'EntName'
  | 'PersonName'
  | 'ExceptCompletionDate'
  | 'ClientID'
  | 'ClientCode'
  | 'ClientName'
  | 'ClientLinkMan'
  | 'ClientMobile'
  | 'CarCode'
  | 'CarType'
  | 'CarBrand'
  | 'CardCode'
  | 'CardTypeName'
  | 'MCardID'
  | 'MCardCode'
  | 'MCardTypeName'
  | 'SCardID'
  | 'SCardCode'
  | 'SaleOutUrl'
  | 'WClientName'
  | 'WuLiuRecvName'
  | 'WuLiuBillNo'
  | 'WuLiuAddr'
> &
  Amounts<
    | 'BillType'
    | 'BillMoneySum'
    | 'ShouldMoney'
    | 'PreRecvMoney'
    | 'ThisRecvMoney'
    | 'BillCheapMoney'
    | 'QuanBaoMoneySum'
    | 'UseCardMoneySum'
    | 'UseSCardMoney'
    | 'UseMCardItemPartMoney'
    | 'UseMCardIntegralAsMoney'
    | 'IncCardMoney'
    | 'IncCardIntegral'
    | 'ExtraCardIntegral'
  >

/** An item, a part or a fee, on a bill or in a card. */
export type NoticeLine = Texts<'ItemID' | 'ItemName' | 'PartID' | 'PartName' | 'Unit' | 'CardID' | 'CardCode'> &
  Amounts<'Amount' | 'ManHour' | 'TaxInPrice' | 'TaxInMoney'> &
  Partial<Record<'FlagCard' | 'FlagAdd' | 'FlagNoLimit', unknown>>

export type NoticeBill = { master: NoticeHead } & Partial<
  Record<'Item' | 'items' | 'Part' | 'parts' | 'details' | 'Other' | 'cardItems' | 'cardParts', NoticeLine[]>
>

/** A member card as it stands after the bill. */
export interface NoticeCard {
  card?: Texts<'ClientID' | 'ClientOpenID' | 'CardCode'> & Amounts<'CurrMoney'>
  cardItems?: NoticeLine[]
  cardParts?: NoticeLine[]
}

export interface WxTemplateNotice {
  tid: number
  msgtype?: string
  clientid: string
  template: Record<string, { value?: string }>
  /** It goes to the customer's account at the head office. */
  hasmainwx?: '1'
  strwhere1?: string
  strwhere2?: string
}

/** What an SMS template may fill in. The server writes the text. */
export type SmsSource = NoticeHead &
  Texts<'BillID' | 'ItemName' | 'PartName' | 'TiXingTime1'> &
  Amounts<'TiXingTime2' | 'CurrentNumber' | 'CurrentCardMoney' | 'BillMoney'>

export type SmsNoticeRow = { TemplateCode: string } & Record<string, string | number>
