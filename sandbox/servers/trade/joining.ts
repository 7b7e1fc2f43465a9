/*
 * Takes requests to join an organisation and lets managers list and accept them. An application
 * either waits in the collection or goes straight to admit, which is where the user's record
 * changes. Both manager actions see applications through addressedTo, so a manager deals only with
 * organisations of their own.
 */
import { refuse } from '../../core/http'
import { collection, removeWhere } from '../../core/world'
import { storesOf } from './addressBook'
import { newId, organisations, users } from './people'
import { type Caller, managerActions, openTradeActions, paged, tradeActions } from './server'

type Application = Record<'id' | 'clientId' | 'userId' | 'realName' | 'applyReason', string>

/** Those that wait for an answer. */
const applications = collection<Application>()

function admit({ userId, clientId }: Application) {
  const user = users.find(({ id }) => id === userId) ?? refuse('无法找到该用户')
  user.clientIds = [...user.clientIds, clientId]
  // A person who already has a store keeps it when joining a further organisation. Anyone else
  // gets the first store, so the organisation must have at least one.
  user.companyId ||= storesOf(clientId)[0]!.id
}

const addressedTo = ({ user }: Caller) => applications.filter(({ clientId }) => user.clientIds.includes(clientId))

openTradeActions({
  'v1/client/client/notShiro/getClients': ({ clientName: text }) =>
    organisations
      .filter(({ clientName }) => clientName.includes(text))
      .map(({ id, clientName }) => ({ id, clientName })),
})

tradeActions({
  'v1/client/joinClientApply/joinClient'({ clientId, realName, applyReason }, { user }) {
    // These three refusals keep clientIds free of unknown and repeated organisations, and leave at
    // most one waiting application for each person and organisation.
    if (!organisations.some(({ id }) => id === clientId)) refuse('无法找到该企业')
    if (user.clientIds.includes(clientId)) refuse('您已是该企业的成员')
    if (applications.some((one) => one.clientId === clientId && one.userId === user.id))
      refuse('您已提交过申请，请等待审核')

    const application = { id: newId('apply'), clientId, userId: user.id, realName, applyReason }
    // No screen answers applications, so organisations without a manager let everybody in.
    if (users.some(({ flagSys, clientIds }) => flagSys && clientIds.includes(clientId))) applications.push(application)
    else admit(application)
  },
})

managerActions({
  'v1/client/joinClientApply/selectAll': (_data, caller) => paged(addressedTo(caller)),
  'v1/client/joinClientApply/addCompanyToUser'({ id }, caller) {
    // An application to somebody else's organisation is refused in the same way as an unknown id.
    const application = addressedTo(caller).find((one) => one.id === id) ?? refuse('无法找到该申请')
    removeWhere(applications, (one) => one === application)
    admit(application)
  },
})
