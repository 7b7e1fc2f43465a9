import type { ClientRecord, ClientRow } from '@shared/customers/records'
import { CUSTOMERS } from '@shared/customers/rights'
import { maskMobile } from '@shared/helpers/mobile'
import { Refusal, RequestFailure } from '@shared/server/failure'
import type { ActionReply } from '@shared/server/shopServer'
import { demandRight, Right } from '@shared/session/rights'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { clientApi } from '../clientApi'
import type { ClientDraft } from '../clientDraft'
import { contactFault, salesmanFault, type ContactRule } from './rules'

/** The other customers who use one of the mobiles. A check that could not be made is no answer, and rejects. */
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

async function mobilesAccepted({ master, links }: ClientRecord) {
  const mobiles = links.map(({ Mobile }) => Mobile).filter(Boolean)
  if (!mobiles.length) return true
  const isAnyTwice = new Set(mobiles).size < mobiles.length
  if (isAnyTwice && !(await dialog.confirm('有联系人的手机号相同，是否继续保存？'))) return false

  const others = await othersUsing(mobiles, master.ID)
  const lines = others.map(({ ClientName, Mobile }) => `${ClientName} ${Mobile ? maskMobile(Mobile) : ''}`)
  return !others.length || dialog.confirm([...lines, '是否继续保存？'].join('\n'), { title: '手机号已被其他客户使用' })
}

/** Resolves with false when a check refused the customer, or the user did. After any failure it can be run again. */
export async function saveClient(
  draft: ClientDraft,
  validateForm: (message: string) => boolean,
  contactRules: ContactRule[],
) {
  await draft.refreshSpelling()
  if (!validateForm('请检查必填项内容')) return false
  // For existing customers too: it is the screens that open the editor that ask for the right to modify.
  if (!demandRight(CUSTOMERS, Right.add)) return false

  const fault = contactFault(draft.record, contactRules) ?? salesmanFault(draft.record)
  if (fault) toast.info(fault)
  if (fault || !(await mobilesAccepted(draft.record))) return false

  await draft.save()
  return true
}
