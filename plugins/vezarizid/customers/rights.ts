import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'

// Function codes.
export const CUSTOMERS = 2025
export const CARS = 2070
const OTHER_ADVISERS_CARS = 2555

export const mayUseCar = ({ EmpID }: { EmpID?: string }) =>
  !EmpID || EmpID === stored.loginMess.get()?.OperatorID || getUserRight(OTHER_ADVISERS_CARS, Right.open)
