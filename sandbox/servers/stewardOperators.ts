/*
 * Answers signed calls about the operators who act as stewards, over one shared list. The news
 * route looks an operator up by account, and the manager routes are made from the table CALLS, one
 * for each entry. Both check a checksum before they touch the list and answer a wrong one with a
 * message in their own reply format. The online status is the only thing that changes.
 */
import { route, type Fields } from '../core/http'
import { md5, settings, uploadChecksum } from '../core/settings'
import { collection } from '../core/world'
import { PENT_ID } from './shop/people'

/** The owner and the first adviser look after car owners on WeChat. */
const stewardOperators = collection(() =>
  ['emp-1', 'emp-2'].map((rzId) => ({
    id: `steward-${rzId}`,
    rzId,
    yxId: `${PENT_ID}_${rzId}`,
    station: '客服',
    onlineStatus: false,
    carOwnerNum: 12,
    state: 1,
  })),
)

/**
 * rzId is the employee's id, while byKey goes by the operator's own: emp-1 here is steward-emp-1
 * there.
 */
const byAccount = (rzId: unknown) => stewardOperators.find((operator) => operator.rzId === rzId)
const byKey = ({ pentId, operatorId }: Fields) =>
  stewardOperators.find(({ id }) => id === operatorId && pentId === PENT_ID)

// The parts must be joined in exactly this order to give the sender's checksum. An unknown
// operator is still a success, with null as its data.
route('/news/operator/getOperator', ({ body: { operatorID, curtime, nonce, checksum } }) =>
  checksum === md5(settings.newsAppKey + curtime + nonce + settings.newsMixIn)
    ? { success: true, data: byAccount(operatorID) ?? null }
    : { success: false, message: '签名错误' },
)

/**
 * The keys become the last part of the route's path, so renaming one changes the address.
 */
const CALLS: Record<string, (fields: Fields) => unknown> = {
  getOperatorByRzId: ({ rzId }) => byAccount(rzId),
  getUserByClientIdAndOperatorId: byKey,
  // Flips the status and returns nothing, so the caller gets null as data whether or not the
  // operator was found.
  updateOperatorOnlineStatus(key) {
    const operator = byKey(key)
    if (operator) operator.onlineStatus = !operator.onlineStatus
  },
}

// The null matters because JSON leaves out undefined fields, and data would then be missing from
// the reply.
for (const [name, call] of Object.entries(CALLS))
  route(`/ortavnet-client/v1/api/kfManager/operator/${name}`, ({ body }) =>
    body.checkSum === uploadChecksum(body.currTime)
      ? { code: 200, data: call(body) ?? null }
      : { code: 403, msg: '签名错误' },
  )
