/*
 * Supplies this app's part of the shared chat and steward screens: `chat` says how cards look and
 * what opens from a conversation, and `steward` says who is working and which requests and screens
 * serve them. The user's data is read through functions when it is needed, not when the module
 * loads, so a value stored later is still picked up.
 */
import { commonChatScreens } from '@shared/chat/chatRoutes'
import { openSessionChat } from '@shared/chat/openSessionChat'
import type { ChatProfile, OwnerScreens } from '@shared/chat/profile'
import { isOn, sameId } from '@shared/helpers/records'
import { openScreen } from '@shared/screens'
import type { StewardProfile } from '@shared/steward/profile'
import type { CarOwner } from '@shared/steward/records'
import { isAccepted } from '@shared/steward/weiXinSupportApi'
import { cachedUser, tradeStored } from '../core/stored'
import { inShop, openCard } from './cardTaps'
import { chatScreens } from './routes'
import { kfCarOwnerApi, kfManagerApi, stewardKey, weiXinSupportApi } from './stewardApi'

function ownerScreens({ id: clientid, openId: openid, flagClient }: CarOwner): OwnerScreens {
  const coupons = { open: () => openScreen(commonChatScreens.heldCoupons, { openid }) }
  // A customer without the flag has only coupons; the other entries are left out, not set to empty
  // ones.
  if (!isOn(flagClient)) return { coupons }
  const detail = { open: () => inShop('/wxClientDetail', { clientid }) }
  return {
    coupons,
    detail,
    // Only the shop app can tell whose cars these are, and it lists them from the customer's page.
    cars: detail,
    cards: { open: () => inShop('/cardList', { yunXinClientid: clientid }) },
    reminder: { open: () => inShop('/warnIndex', { type: 'chat', clientid }) },
  }
}

export const chat: ChatProfile = {
  cardLayouts: new Map([
    ...['xunjia', 'baojia', 'dingdan', 'entrequest', 'entMoveOut'].map((kind) => [kind, 'text'] as const),
    ['jicaiorder', 'dated'],
    ['lprjinchang', 'carEntry'],
    ['print', 'print'],
  ]),
  openCard,
  emptyCarRows: true,
  archivePlaysAll: true,
  ownerScreens,
}

/**
 * Spread into a request, it adds the `pentid` of the company stored at that moment.
 */
const company = () => ({ pentid: tradeStored.pentid.get() })

/**
 * Undefined while no user is cached.
 */
const account = () => cachedUser()?.yxId

export const steward: StewardProfile = {
  key: stewardKey,
  account,
  // The parameter hides the function `account` above: this is the other person's account, and
  // `abc` opens the session `p2p-abc`.
  openChat: (account, name) => openSessionChat(`p2p-${account}`, name),
  relay: weiXinSupportApi,
  api: {
    ...kfManagerApi,
    getMyCarOwnersPage: kfCarOwnerApi.getMyCarOwnersPage,
    // `from` comes after the spread, so the steward's own account replaces one that the page
    // brings.
    getMessageHistory: (page) => kfManagerApi.getMessageHistory({ ...page, from: account() }, true),
    // Leaves the current user out, so that customers can't be handed over to the adviser who has
    // them already.
    getAdvisers: async () =>
      (await kfManagerApi.getOerator(company(), true)).filter(({ id }) => !sameId(id, tradeStored.userid.get())),
    // The stored company wins over a `pentid` in `move`, by the order of the spreads.
    updateRelation: (move) => kfManagerApi.updateRelation({ ...move, ...company() }),
  },
  screens: { customers: chatScreens.clientList, couponHolders: chatScreens.couponAnalyseList },
  // The chat below is no longer this steward's.
  advisers: { withDepartment: true, movedText: '更换成功!', stepsBack: 2 },
  writeOff: {
    operator: () => ({ openid: cachedUser()?.userOpenId, name: cachedUser()?.companyName }),
    // An accepted reply opens the result screen with 1; a refusal opens it with 0 and the server's
    // `ErrMsg` as the text.
    report: (reply) =>
      openScreen(chatScreens.writeOffResult, isAccepted(reply) ? { result: 1 } : { result: 0, msg: reply.ErrMsg }),
  },
}
