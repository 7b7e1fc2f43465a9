/*
 * Supplies the shop's side of the shared chat and steward screens as two profiles, `chat` and
 * `steward`. The first says how cards look, what a tap does and which screens belong to a car
 * owner; the second binds the shared steward requests to this user's company and account. Those
 * values are read from the session at each call and not when the module loads.
 */
import { commonChatScreens } from '@shared/chat/chatRoutes'
import { imStore } from '@shared/chat/imStore'
import { openChat } from '@shared/chat/openChat'
import type { ChatProfile, OwnerScreens } from '@shared/chat/profile'
import { openScreen } from '@shared/screens'
import { reportUnexpected } from '@shared/server/failure'
import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'
import type { StewardProfile } from '@shared/steward/profile'
import type { CarOwner } from '@shared/steward/records'
import { isAccepted, listIn, weiXinSupportApi } from '@shared/steward/weiXinSupportApi'
import { dialog } from '@shared/ui/dialog'
import { cardScreens } from '@shop/cards/routes'
import { customerWith } from '@shop/customers/clientApi'
import { customerScreens } from '@shop/customers/routes'
import { frontOfficeScreens } from '@shop/frontOffice/routes'
import { reactive } from 'vue'
import { openCard } from './cardTaps'
import { kfManagerApi } from './kfManagerApi'
import { chatScreens } from './routes'
import { stewardKey } from './stewardKey'
import { countCards, countCars } from './weChatCustomer/shopCustomer'

/**
 * Two ids are in play: `clientid` is the car owner's id in the chat, `clientID` that of the shop's
 * customer found by mobile number. The reminder and detail screens take the first, the cars and
 * cards the second.
 */
async function ownerScreens({ id: clientid, openId: openid, mobile }: CarOwner): Promise<OwnerScreens> {
  const clientID = (await customerWith(mobile))?.ID
  // Without a matching customer no screen is offered, not even coupons, which need only the
  // `openid`.
  if (!clientID) return {}
  // Reactive because the counts arrive after the function has returned. They start at 0 and must
  // be set through this proxy, or the display would not follow.
  const screens = reactive({
    cars: { count: 0, open: () => openScreen(customerScreens.carList, { clientID }) },
    cards: { count: 0, open: () => openScreen(cardScreens.cardList, { clientID }) },
    reminder: { open: () => openScreen(frontOfficeScreens.reminderOverview, { type: 'chat', clientid }) },
    detail: { open: () => openScreen(chatScreens.weChatCustomer, { clientid }) },
    coupons: { count: 0, open: () => openScreen(commonChatScreens.heldCoupons, { openid }) },
  })
  // Not awaited, so a slow count does not delay the buttons. It needs no handler for failure, as
  // `countCards` turns one into 0.
  countCards(clientID).then((count) => (screens.cards.count = count))
  countCars(clientID).then((count) => (screens.cars.count = count))
  // Unless both options are set, coupons are not requested and their count stays 0.
  if (shopOption(400018) && shopOption(400019))
    weiXinSupportApi
      .getCoupon({ openid })
      .then((reply) => (screens.coupons.count = listIn(reply).length), reportUnexpected)
  return screens
}

/**
 * Kinds listed in `cardLayouts` are matched by the same names as in `cardTaps`, so a renamed kind
 * has to change in both.
 */
export const chat: ChatProfile = {
  cardLayouts: new Map([
    ...['xunjia', 'baojia', 'entrequest', 'entMoveOut'].map((kind) => [kind, 'text'] as const),
    ['lprjinchang', 'carEntry'],
    ['lpUnSignAll', 'notice'],
    ['waipaineedaccept', 'desk'],
  ]),
  openCard,
  approvalCards: true,
  ownerScreens,
  topLine: true,
  nameCardPath: '/namecard/',
}

/**
 * A function, so that each request uses the `pentid` stored at that moment.
 */
const company = () => ({ pentid: stewardKey().pentid })
/** The user's chat account. Users who are no steward have a chat history too. */
const account = () => stored.operatorInfo.get()?.yxId ?? imStore.userUID ?? undefined

export const steward: StewardProfile = {
  key: stewardKey,
  account,
  openChat,
  relay: weiXinSupportApi,
  api: {
    getCarOwner: kfManagerApi.getCarOwner2,
    getMyCarOwnerLabelList: kfManagerApi.getMyCarOwnerLabelList2,
    setMyCarOwnerRemark: kfManagerApi.setMyCarOwnerRemark2,
    setMyCarOwnerStick: kfManagerApi.setMyCarOwnerStick2,
    submitReport: kfManagerApi.submitReport,
    // The company is spread last and so replaces any `pentid` in the search.
    getMyCarOwnersPage: (search) => kfManagerApi.getMyCarOwnersPage({ ...search, ...company() }),
    // `from` is likewise set last: the history is asked for the user's own account whatever the
    // page holds.
    getMessageHistory: (page) => kfManagerApi.getMessageHistory2({ ...page, from: account() }),
    getAdvisers: () => kfManagerApi.getOerator2(company()),
    updateRelation: (move) => kfManagerApi.updateRelation2({ ...move, ...company() }),
  },
  screens: {
    customers: chatScreens.myClient,
    couponHolders: chatScreens.couponManageList,
    couponDetail: chatScreens.couponDetail,
  },
  advisers: { searchable: true, movedText: '更换成功', stepsBack: 1 },
  writeOff: {
    // Either field is `undefined` while its stored record is absent.
    operator: () => ({ openid: stored.operatorbaseinfo.get()?.OpenID, name: stored.loginUserinfo.get()?.EmpName }),
    couponTerms: '每人限用1张,不可与其他优惠券同享',
    // `close` runs only once the success message is dismissed. After a refusal the screen stays
    // open and the server's `ErrMsg` is shown.
    report: (reply, close) =>
      isAccepted(reply)
        ? dialog.alert('恭喜您成功完成核销', '成功').then(() => close())
        : dialog.alert(reply.ErrMsg, '失败'),
  },
}
