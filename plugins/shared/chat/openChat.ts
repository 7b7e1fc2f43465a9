import { reportUnexpected } from '../server/failure'
import { imStore } from './imStore'
import { openSessionChat } from './openSessionChat'

/** Opens the chat with one person, whose picture is looked up on the way. */
export function openChat(account: string, name?: string) {
  imStore.searchUsers({ accounts: [account] }).catch(reportUnexpected)
  return openSessionChat(`p2p-${account}`, name)
}

export const sendText = (to: string, text: string) => void imStore.sendMsg({ type: 'text', scene: 'p2p', to, text })
