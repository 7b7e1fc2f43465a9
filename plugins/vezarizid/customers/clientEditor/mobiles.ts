/*
 * Settles whether a partner may be saved with its contacts' mobiles. Repeats within the partner
 * are asked about first, then the server is asked about other partners. A refusal by the server
 * becomes a question to the user, who can still go on.
 */
import { words } from '@shared/helpers/words'
import type { Refusal } from '@shared/server/failure'
import type { ActionReply } from '@shared/server/shopServer'
import { dialog } from '@shared/ui/dialog'
import { maskMobile } from '@shop/ui/customers/mobile'
import type { ClientRecord, ClientRow } from '@shop/ui/customers/records'
import { clientApi } from '../clientApi'

/** What speaks against the mobiles, above all who else uses them. */
async function objectionsTo(mobiles: string[], ClientID: string) {
  try {
    await clientApi.checkLinkMobile({ ClientID, Mobile: mobiles.join(',') })
    return []
  } catch (error) {
    const { message, reply } = error as Refusal<ActionReply<ClientRow[]>>
    const others = reply?.data
    // Without a list of other users the failure had another cause, and its message becomes the
    // objection.
    if (!others?.length) return [message]
    const lines = others.map(({ ClientName, Mobile }) => words`${ClientName} ${Mobile ? maskMobile(Mobile) : ''}`)
    return ['手机号已被其他客户使用', ...lines]
  }
}

/** Asks before a number is filed twice, on this partner or on another. */
export async function mobilesAccepted({ master, links }: ClientRecord) {
  const mobiles = links.map(({ Mobile }) => Mobile).filter(Boolean)
  if (!mobiles.length) return true
  // Three numbers of which two are equal make a set of two, and 2 < 3 brings up the question.
  const isAnyTwice = new Set(mobiles).size < mobiles.length
  if (isAnyTwice && !(await dialog.confirm('有联系人的手机号相同，是否继续保存？'))) return false

  const [title, ...lines] = await objectionsTo(mobiles, master.ID)
  // The first objection is the title and the rest are the lines above the question. An empty list
  // leaves `title` undefined, which accepts without asking.
  return title === undefined || dialog.confirm([...lines, '是否继续保存？'].join('\n'), { title })
}
