import { protectedStore } from '../host/protectedStore'
import { LEFT_NOTICES, SHOP_RECORDS, STAFF_RECORDS, TRADE_RECORDS } from '../session/lifetimes'
import { shopOption } from '../session/options'
import { forgetStored } from '../session/storage'
import { stored } from '../session/stored'

/** A picture of the shop, which the login page goes on showing. */
export const SHOP_PICTURE = 200017

/** The shop app and the employee app share one account, and keep it also when another app handed it over. */
export async function forgetShopLogin() {
  const picture = shopOption(SHOP_PICTURE)
  forgetStored([...SHOP_RECORDS, ...STAFF_RECORDS])
  if (picture) stored.operatorData.set({ pub: [{ OptionNo: SHOP_PICTURE, OptionValue1: picture }] })
  await Promise.all((['loginPassword', 'gv_password', 'sf_password'] as const).map(protectedStore.remove))
}

/** For a log-out from any app: the phone keeps nothing that opens one, or that tells of the company and its people. */
export async function forgetLogins() {
  forgetStored([...TRADE_RECORDS, ...LEFT_NOTICES])
  await Promise.all([forgetShopLogin(), protectedStore.remove('tradePassword')])
}
