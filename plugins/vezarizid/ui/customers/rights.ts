import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'

// Function codes.
export const CUSTOMERS = 2025
export const SUPPLIERS = 2015
export const LOGISTICS_FIRMS = 2035
export const INSURERS = 2681
export const CARS = 2070
const OTHER_ADVISERS_CARS = 2555

/** Another adviser's car needs a right of its own; the user is told when it is missing. */
export function demandCarOf(adviser?: string) {
  const isOthers = adviser && adviser !== stored.loginMess.get()?.OperatorID
  const mayUse = !isOthers || getUserRight(OTHER_ADVISERS_CARS, Right.open)
  if (!mayUse) toast.info('车辆已存在，但没有使用权限')
  return mayUse
}
