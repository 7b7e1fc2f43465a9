/*
 * Builds the action panel of a chat as pages of tools, each with a label, an icon and something to
 * open. Pictures and the place are sent straight into the session through the store; the others
 * open a common screen or one that was handed in. Tools that lack their owner or their screen are
 * left out, so the pages differ from chat to chat.
 */
import IconBell from '~icons/tabler/bell'
import IconCar from '~icons/tabler/car'
import IconCard from '~icons/tabler/credit-card'
import IconReport from '~icons/tabler/flag'
import IconGift from '~icons/tabler/gift'
import IconCustomer from '~icons/tabler/id'
import IconPlace from '~icons/tabler/map-pin'
import IconPhoto from '~icons/tabler/photo'
import IconSwitch from '~icons/tabler/switch-horizontal'
import IconTicket from '~icons/tabler/ticket'
import type { Component } from 'vue'
import { nativeBridge } from '../../host/nativeBridge'
import { openScreen } from '../../screens'
import type { CarOwner } from '../../steward/records'
import { toast } from '../../ui/toast'
import { commonChatScreens } from '../chatRoutes'
import { imStore } from '../imStore'
import type { OwnerScreen, OwnerScreens } from '../profile'
import type { Recipient } from '../records'

export interface Tool extends OwnerScreen {
  label: string
  icon: Component
}

async function sendPictures(session: Recipient) {
  // One picture is sent before the next, which keeps their order; a failed send ends the loop.
  for (const blob of await nativeBridge.Picture({ target: 'sendMessPic' }))
    await imStore.sendFileMsg({ ...session, type: 'image', blob })
}

async function sendPlace(session: Recipient) {
  const here = await nativeBridge.LatAndLon()
  if (here) await imStore.sendMsg({ ...session, type: 'geo', lng: here.longitude, lat: here.latitude })
  else toast.info('无法获取当前位置')
}

/**
 * Gives a list of one or none, so that `flat()` and the spreads below drop a tool without a
 * screen. A `count` on the screen is carried over.
 */
const tool = (label: string, icon: Component, screen?: OwnerScreen | null): Tool[] =>
  screen ? [{ label, icon, ...screen }] : []

/** The pages of the action panel. `owner` is there in a chat with a car owner, who is shown as `name`. */
export function toolPages(session: Recipient, name: string, owner?: CarOwner | null, screens: OwnerScreens = {}) {
  const { scene, to } = session
  const coupons = tool('TA的优惠券', IconTicket, screens.coupons)
  const first = [
    // Not waited for: a camera that was cancelled may never answer, and would lock the panel.
    tool('图片', IconPhoto, { open: () => void sendPictures(session) }),
    tool(
      '更换顾问',
      IconSwitch,
      owner && { open: () => openScreen(commonChatScreens.adviserList, { carownerId: to, carownerName: name }) },
    ),
    tool('位置', IconPlace, { open: () => void sendPlace(session) }),
    tool('举报', IconReport, { open: () => openScreen(commonChatScreens.report, { sessionId: `${scene}-${to}` }) }),
    tool('车辆信息', IconCar, screens.cars),
    tool('会员卡信息', IconCard, screens.cards),
    tool(
      '优惠券',
      IconGift,
      owner && { open: () => openScreen(commonChatScreens.giveCoupon, { openid: owner.openId }) },
    ),
    tool('提醒', IconBell, screens.reminder),
  ].flat()
  // Customer details, if given, open a second page that also takes the coupons; otherwise these
  // close the first page. With no owner and no screens, one page of three remains: picture, place
  // and report.
  return screens.detail
    ? [first, [...tool('客户信息', IconCustomer, screens.detail), ...coupons]]
    : [[...first, ...coupons]]
}
