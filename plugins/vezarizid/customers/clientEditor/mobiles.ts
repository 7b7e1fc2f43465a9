import { words } from '@shared/helpers/words'
import type { ClientRecord, ClientRow } from '@shop/ui/customers/records'
import { maskMobile } from '@shop/ui/customers/mobile'
import { Refusal, RequestFailure } from '@shared/server/failure'
import type { ActionReply } from '@shared/server/shopServer'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { clientApi } from '../clientApi'

/** The other partners who use one of the mobiles. A check that could not be made is no answer, and rejects. */
async function othersUsing(mobiles: string[], ClientID: string): Promise<ClientRow[]> {
  try {
    await clientApi.checkLinkMobile({ ClientID, Mobile: mobiles.join(',') })
    return []
  } catch (error) {
    const others = error instanceof Refusal && (error.reply as ActionReply | undefined)?.data
    if (Array.isArray(others) && others.length) return others
    if (error instanceof RequestFailure) toast.failed(error.message || '操作失败')
    throw error
  }
}

/** Asks before a number is filed twice, on this partner or on another. */
export async function mobilesAccepted({ master, links }: ClientRecord) {
  const mobiles = links.map(({ Mobile }) => Mobile).filter(Boolean)
  if (!mobiles.length) return true
  const isAnyTwice = new Set(mobiles).size < mobiles.length
  if (isAnyTwice && !(await dialog.confirm('有联系人的手机号相同，是否继续保存？'))) return false

  const others = await othersUsing(mobiles, master.ID)
  const lines = others.map(({ ClientName, Mobile }) => words`${ClientName} ${Mobile ? maskMobile(Mobile) : ''}`)
  return !others.length || dialog.confirm([...lines, '是否继续保存？'].join('\n'), { title: '手机号已被其他客户使用' })
}
