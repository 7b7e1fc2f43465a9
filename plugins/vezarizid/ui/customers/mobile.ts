import { nativeBridge } from '@shared/host/nativeBridge'
import { demandRight, getUserRight, Right } from '@shared/session/rights'

const CUSTOMER_MOBILES = 2560

export const seesMobiles = () => getUserRight(CUSTOMER_MOBILES, Right.open)

/** A customer's number as this operator may see it. */
export function maskMobile(mobile?: string | null) {
  const number = mobile ?? ''
  return seesMobiles() ? number : `${number.slice(0, 3)}****${number.slice(7)}`
}

/** Dials a customer, for operators who may see the number. */
export function callMobile(mobile?: string | null) {
  if (mobile && demandRight(CUSTOMER_MOBILES, Right.open)) nativeBridge.Mobile(mobile)
}
