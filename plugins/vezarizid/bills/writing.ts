import { clone, filledOnly, put } from '@shared/helpers/records'
import { Overtaken, TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import type { SentBill } from '@shop/core/stored'
import type { Editing } from './editing'
import type { BillKey, BillRecord } from './records'
import { asSent, draftOf, lastSends, noteAnswer, noteKeys, noteSent, unansweredOf, unlessRefused } from './unanswered'
import { copyOf, noteReply, repliesOf } from './worth'

/** Sends a bill as it stands, and keeps in mind what was sent until the server has answered. */
export function useWriting<Whole extends BillRecord>(editing: Editing<Whole>) {
  const { kind, record, isFirst, key, markUnchanged } = editing

  function takeKeys({ ID, BillNo }: Partial<BillKey>) {
    const before = key()
    put(record.value.master, filledOnly({ ID, BillNo }))
    record.value.flag = 2
    noteKeys(before.ID, key())
  }

  /** For a first save whose answer has not come, or has named no number. */
  async function findSaved(sent: SentBill, isSaved = false) {
    const found = await draftOf(kind, sent).catch(unlessRefused)
    if (found === 'refused' && !isSaved) {
      const answer = await dialog.either('刚才没有收到答复，单据可能已保存。还要再次保存吗？', '不再保存', '再次保存')
      if (answer !== '再次保存') throw new Overtaken()
    }
    if (!found || found === 'refused') return
    const question = `刚才没有收到答复。单据${found.BillNo}的内容与之相同，是同一张单据吗？`
    const answer = isSaved || found.isSure ? '是同一张' : await dialog.either(question, '是同一张', '另存一张')
    if (!answer) throw new Overtaken()
    if (answer === '是同一张') takeKeys(found)
  }

  /** Before a command. The bill may have been sent from a screen above, which the user has left since. */
  async function findUnanswered() {
    await lastSends.get(key().ID)
    // An adjustment, which has its keys from the start, is looked for under them when it is saved.
    if (!isFirst() || key().BillNo) return
    const copy = copyOf(record.value)?.master as BillKey | undefined
    if (copy?.BillNo) takeKeys(copy)
    const sent = isFirst() && unansweredOf(kind.type, key().ID)
    if (!sent) return
    await findSaved(sent)
    if (isFirst()) noteAnswer(sent.ID)
  }

  async function write() {
    const sent = clone(record.value)
    const state = { given: sent, found: sent }
    const asked = isFirst() && asSent(kind.type, sent)
    if (asked) noteSent(asked)
    try {
      takeKeys((await kind.save(clone(sent))) ?? {})
      if (asked && !key().BillNo) await findSaved(asked, true)
    } catch (error) {
      // After a lost answer the server may have either.
      if (error instanceof TransportFailure) noteReply(record.value, [...(await repliesOf(record.value)), state])
      else if (asked) noteAnswer(asked.ID)
      throw error
    }
    noteReply(record.value, [state])
    markUnchanged()
  }

  return { write, findUnanswered }
}
