/*
 * Counts a customer's cards and cars for the chat's buttons, using the total that the list
 * requests return.
 */
import { reportUnexpected } from '@shared/server/failure'
import { where } from '@shared/server/listQuery'
import { memberCardApi } from '@shop/cards/memberCardApi'
import { carApi } from '@shop/customers/carApi'

/**
 * A missing total counts as 0. A failure is reported and also gives 0, so the promise does not
 * reject and callers need no `catch`.
 */
const counted = (page: Promise<{ total?: number }>) =>
  page.then(({ total }) => total ?? 0).catch((error) => (reportUnexpected(error), 0))

export function countCards(ClientID: string) {
  const param = [where('FlagState', '=', '0'), where('ClientID', '=', ClientID)]
  return counted(
    memberCardApi.getCardList({ pageSize: 0, pageNumber: 0, pageIndex: 0, orderby: '', flag: 1, param }, true),
  )
}

export function countCars(ClientID: string) {
  // Only cars that are not disabled count.
  const param = [where('Disabled', '=', 0), where('ClientID', '=', ClientID)]
  return counted(carApi.getCarList({ pageSize: 20, pageNumber: 0, pageIndex: 1, orderby: '', param }, true))
}
