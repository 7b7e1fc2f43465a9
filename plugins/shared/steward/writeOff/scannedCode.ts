import { commonChatScreens } from '../../chat/chatRoutes'

/** The screen that writes a scanned code off. An address stands for a service order. */
export const writeOffOf = (scanned: string) =>
  scanned.includes('http')
    ? { screen: commonChatScreens.orderWriteOff, code: scanned.split('=')[1] ?? '' }
    : { screen: commonChatScreens.couponWriteOff, code: scanned }
