export interface MemberCard {
  FlagState?: number | string
  CardTypeName?: string
  CardCode?: string
  CurrMoney?: number | string
  EndDate?: string | null
  ClientLinkMan?: string
  ClientName?: string
  /** 1 when the end date has passed; the server may still call such a card normal. */
  isAc?: number
}

export const CARD_STATES: Record<string, string> = { 0: '正常', 1: '禁用', 10: '到期禁用', 2: '退卡', '-1': '待激活' }

export const validity = (prefix: string, endDate?: string | null) =>
  endDate ? prefix + endDate.slice(0, 10) : '永久有效'
