import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'

export { CARS, CUSTOMERS } from '@shared/customers/rights'

const OTHER_ADVISERS_CARS = 2555

export const mayUseCar = ({ EmpID }: { EmpID?: string }) =>
  !EmpID || EmpID === stored.loginMess.get()?.OperatorID || getUserRight(OTHER_ADVISERS_CARS, Right.open)
