// Bills whose first save or settlement has had no answer yet. They are remembered after their screens are closed: a user
// who then makes a new bill for the same customer may be doing the same work twice.
import { sameId } from '@shared/helpers/records'
import { Overtaken, Refusal } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import type { BillDescription } from './describeBill'
import { isSettled, keyOf, type BillHead, type BillRecord, type DraftRow } from './records'

type Sent = BillHead & Partial<Pick<DraftRow, 'ClientID'>>
type Kind = Pick<BillDescription<BillRecord>, 'type' | 'load'>

/** By the id that the phone gave the bill. */
const unanswered = new Map<string, { type: number; head: Sent }>()

export const noteSent = ({ type }: Kind, head: Sent) => void unanswered.set(head.ID, { type, head: { ...head } })
export const noteAnswer = (ID: string) => void unanswered.delete(ID)

/** What the server says of such a bill, in the user's words; nothing when it never arrived, or is gone. */
async function fateOf(kind: Kind, head: Sent, draftOf: (head: Sent) => Promise<DraftRow | undefined>) {
  const draft = await draftOf(head)
  if (draft) return `单据${draft.BillNo}已保存，尚未结算`
  if (!head.BillNo) return
  const bill = await kind.load(keyOf(head)).catch((error) => {
    if (!(error instanceof Refusal)) throw error
  })
  return bill && isSettled(bill.master) && `单据${head.BillNo}已结算`
}

/**
 * Asked before a new bill is saved: if an earlier one for the same customer did arrive, the user decides. Throws when the
 * new bill is not to be saved, also because the server does not answer.
 */
export async function demandFate(
  kind: Kind,
  { ID, ClientID }: Sent,
  draftOf: (head: Sent) => Promise<DraftRow | undefined>,
) {
  for (const { type, head } of unanswered.values()) {
    if (type !== kind.type || !ClientID || !sameId(head.ClientID, ClientID) || sameId(head.ID, ID)) continue
    const fate = await fateOf(kind, head, draftOf)
    const question = `刚才没有收到答复的${fate}。还要为该客户再开一张吗？`
    if (fate && (await dialog.either(question, '不再保存', '再开一张')) !== '再开一张') throw new Overtaken()
    noteAnswer(head.ID)
  }
}
