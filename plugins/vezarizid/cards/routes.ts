/*
 * Declares the screens of the member-card area as one typed table of routes. An entry joins a path
 * to a component that is imported only when its loader runs, and its type parameters state the
 * query that the caller passes and, for the pickers and the package screens, the answer that comes
 * back as `item`. Opening and recharge each go from an editor to a settle screen and then to a
 * success screen; the last two take the whole `CardBill` as `billInfo`, so the bill travels in the
 * query. The records are imported as types only, so this table pulls in none of their code at run
 * time.
 */
import { screenRoute } from '@shared/screens'
import { conditionRoute } from '@shared/ui/conditions/conditions'
import type { BillQuery } from '@shop/bills/records'
import type { ItemSource } from '@shop/lines/insertion/itemSources'
import type { PartSource } from '@shop/lines/insertion/partSources'
import type { CardConditions } from './cardConditions'
import type { CardMealInfo, ServicePackage } from './packages/records'
import type { CardBill, CardItem, CardMovement, CardType, MemberCard } from './records'

/**
 * Callers use the key, not the path, and the two often differ: `cardCentre` is `/cardDetail`,
 * `cardFacts` is `/Detail` and `changes` is `/biangeng`. Two paths may share a component, as
 * `/openCardSuccess` and `/rechargeSuccess` both load `CardBillSuccess.vue`. Query names keep
 * their own spelling per screen: `cardList` takes `clientID`, while `rechargeEditor` takes
 * `ClientID`, so check the entry before passing one on.
 */
export const cardScreens = {
  cardSelector: screenRoute<
    Partial<{ isSelector: boolean } & Record<'carID' | 'clientID' | 'name' | 'pageFrom', string>> & {
      /**
       * Kept apart from the string fields above so that it stays a union of two words. Inside that
       * `Record` it would accept any string.
       */
      paramName?: 'cardpay' | 'selectCard'
    },
    { item: MemberCard }
  >('/CardSelector', () => import('./CardSelector.vue')),
  cardQuery: screenRoute<{ item: CardConditions }>('/CardQuery', () => import('./CardQuery.vue')),
  cardList: screenRoute<{ clientID?: string; yunXinClientid?: string }>(
    '/cardList',
    () => import('./centre/CardList.vue'),
  ),
  cardCentre: screenRoute<{ id: string }>('/cardDetail', () => import('./centre/CardCentre.vue')),
  cardFacts: screenRoute<{ id: string }>('/Detail', () => import('./centre/CardFacts.vue')),
  cardPassword: screenRoute<{ id: string }>('/updatePassword', () => import('./centre/CardPassword.vue')),

  openingEditor: screenRoute<{ ClientID?: string; paramName?: string }>(
    '/cardOpening',
    () => import('./bills/OpeningEditor.vue'),
  ),
  openingSettle: screenRoute<{ billInfo: CardBill; paramName?: string }>(
    '/cardSettle',
    () => import('./bills/OpeningSettle.vue'),
  ),
  rechargeEditor: screenRoute<{ ClientID?: string }>('/vipRecharge', () => import('./bills/RechargeEditor.vue')),
  rechargeSettle: screenRoute<{ billInfo: CardBill }>('/rechargeSettle', () => import('./bills/RechargeSettle.vue')),
  cardBillSuccess: screenRoute<{ billInfo: CardBill }>('/openCardSuccess', () => import('./bills/CardBillSuccess.vue')),
  rechargeSuccess: screenRoute<{ billInfo: CardBill }>('/rechargeSuccess', () => import('./bills/CardBillSuccess.vue')),
  cardDrafts: screenRoute<{ billType?: number; title?: string; clientName?: string }>(
    '/cardTemp',
    () => import('./bills/CardDrafts.vue'),
  ),
  cardBillDetail: screenRoute<BillQuery & { BillType?: number }>(
    '/cardBillDetail',
    () => import('./bills/CardBillDetail.vue'),
  ),
  cardBillList: screenRoute('/openRechargeCardQuery', () => import('./bills/CardBillList.vue'), { funCode: 2595 }),
  openRechargeCardCondition: conditionRoute('/openRechargeCardCondition'),

  movements: screenRoute<{ CardID?: string }>('/historyInquiry', () => import('./history/Movements.vue')),
  historyQuery: conditionRoute('/historyQuery'),
  adjustment: screenRoute<{ info: CardMovement }>('/CardchangeDetail', () => import('./history/Adjustment.vue')),
  changes: screenRoute<{ id: string }>('/biangeng', () => import('./history/Changes.vue')),

  cardTypePicker: screenRoute<{ IsNeedCardCenter?: number }, { item: CardType }>(
    '/cardTypeSelect',
    () => import('./types/CardTypePicker.vue'),
  ),
  cardTypeDetail: screenRoute<{ id: string }>('/cardTypeDetail', () => import('./types/CardTypeDetail.vue')),
  packageList: screenRoute<
    Partial<Record<'paramName' | 'from' | 'CarID' | 'CardID' | 'ClientID', string>>,
    { item: ServicePackage }
  >('/mealList', () => import('./packages/PackageList.vue')),
  packageDetail: screenRoute<
    { id: string; paramName?: string; from: string; cardMealInfo?: CardMealInfo },
    { item: ServicePackage }
  >('/mealDetail', () => import('./packages/PackageDetail.vue')),
  cardItemPicker: screenRoute<{ carid?: string; itemid?: string }, { item: ItemSource[] }>(
    '/CardItem',
    () => import('./contents/CardItemPicker.vue'),
  ),
  cardPartPicker: screenRoute<{ carid?: string; partid?: string }, { item: PartSource[] }>(
    '/CardPart',
    () => import('./contents/CardPartPicker.vue'),
  ),
  washItemPicker: screenRoute<{ item: CardItem[] }, { item: CardItem[] }>(
    '/CardItemWash',
    () => import('./contents/WashItemPicker.vue'),
  ),
}
