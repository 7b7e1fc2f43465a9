import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type {
  CardChange,
  CardDetail,
  CardItem,
  CardMovement,
  CardPart,
  CardType,
  CardTypeData,
  HeldOnCard,
  MemberCard,
} from './records'

const wholeCard = (code: string) =>
  action<{ ID: string }, CardDetail>(code, {
    lists: ['partAgiods', 'itemAgiods', 'cardCars', 'cardParts', 'cardItems'],
  })

export const memberCardApi = actions(shopServer, {
  /** `flag` 2 is for paying with a card, 3 for recharging one. */
  getCardList: action.page<ListQuery & { flag?: '1' | 1 | 2 | 3 }, MemberCard>('HY02001'),
  getCardDetail: wholeCard('HY02012'),
  /** What a car can still draw from its cards. */
  cardItemList: action.page<ListQuery, CardItem & HeldOnCard>('HY02019'),
  cardPartList: action.page<ListQuery, CardPart & HeldOnCard>('HY02020'),
  getCardData: wholeCard('HY02007'),
  checkCardPass: action<{ CardID: string; CardCode: string; password: string }>('HY02031', { loading: false }),
  getCardTypeList: action.page<{ EntInnerCode: string; FlagState: 0; CardTypeName?: string }, CardType>('HY01004'),
  getCardTypeData: action<{ ID: string }, CardTypeData>('HY01005'),

  ActiveCard: action<{ ID: string }>('HY03009'),
  /** `FlagState` 1 disables, 0 enables again. */
  disabled: action<{ CardID: string; FlagState: 0 | 1 }>('HY02014'),
  UpdatePassword: action<Record<'id' | 'oldpwd' | 'newpwd' | 'conpwd', string>>('HY02016'),
  history: action.page<ListQuery, CardMovement>('HY02008'),
  biangeng: action.page<ListQuery, CardChange>('JC03027'),

  // No screen sends these.
  changeCardMoney: action<object>('HY02017'),
  changeCardInfo: action<object>('HY02015'),
  getCardCount: action<object>('HY02013'),
  getCardOpenBillNo: action<object>('HY03001'),
  SaveOpenCard: action<object>('HY03003'),
  WithdrawalDetail: action<object>('HY02005'),
  IntegralDetail: action<object>('HY05001'),
})
