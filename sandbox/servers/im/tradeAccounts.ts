/*
 * Gives each trade user a chat account under their `yxId`.
 */
import { userRecord, users } from '../trade/people'
import { addImAccounts } from './accounts'

addImAccounts(() =>
  users.map((user) => ({ account: userRecord(user).yxId, nick: user.name, token: `im-token-${user.id}` })),
)
