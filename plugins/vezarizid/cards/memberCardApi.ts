import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { CardDetail, CardItem, CardPart, HeldOnCard, CardType, MemberCard } from './records'

export const memberCardApi = actions(shopServer, {
  /** `flag` 2 is for paying with a card, 3 for recharging one. */
  getCardList: action<ListQuery & { flag?: 1 | 2 | 3 }, Page<MemberCard>>('HY02001', { loading: false }),
  getCardDetail: action<{ ID: string }, CardDetail>('HY02012'),
  /** What a car can still draw from its cards. */
  cardItemList: action<ListQuery, Page<CardItem & HeldOnCard>>('HY02019'),
  cardPartList: action<ListQuery, Page<CardPart & HeldOnCard>>('HY02020'),
  getCardData: action<{ ID: string }, CardDetail>('HY02007'),
  checkCardPass: action<{ CardID: string; CardCode: string; password: string }>('HY02031', { loading: false }),
  getCardTypeList: action<{ EntInnerCode: string; FlagState: 0; CardTypeName?: string }, Page<CardType>>('HY01004'),
})
