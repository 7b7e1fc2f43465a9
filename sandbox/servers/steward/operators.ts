// How the shop app learns that its user is a steward, and switches whether they are online.
import type { Fields } from '../../core/http'
import { collection } from '../../core/world'
import { newsRoute } from '../news'
import { PENT_ID } from '../shop/people'
import { signedActions } from './backOffice'
import { ownersOf, STEWARDS } from './carOwners'

/**
 * Each operator is a fresh object, so that switching onlineStatus leaves STEWARDS unchanged.
 */
const operators = collection(() => STEWARDS.map(({ shop }) => ({ ...shop, station: '客服', onlineStatus: false })))

const byAccount = (id: unknown) => operators.find(({ rzId }) => rzId === id)
/**
 * An operator is found only if the company matches too; otherwise the result is undefined.
 */
const byKey = ({ pentId, operatorId }: Fields) => operators.find(({ id }) => id === operatorId && pentId === PENT_ID)

newsRoute('operator/getOperator', ({ operatorID }) => {
  const operator = byAccount(operatorID)
  // The car owners are counted at the time of the call, and an unknown account gives null.
  return operator ? { carOwnerNum: ownersOf(operator.id).length, state: 1 } : null
})

signedActions('v1/api/kfManager/operator/', {
  getOperatorByRzId: ({ rzId }) => byAccount(rzId),
  getUserByClientIdAndOperatorId: byKey,
  // The call names no wanted state: it flips the present one, so calling it twice restores it. An
  // unknown key changes nothing and raises no refusal.
  updateOperatorOnlineStatus(key) {
    const operator = byKey(key)
    if (operator) operator.onlineStatus = !operator.onlineStatus
  },
})
