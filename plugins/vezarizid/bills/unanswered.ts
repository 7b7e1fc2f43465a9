// Bills whose first save or settlement has had no answer. They outlive their screens: whoever leaves one and begins anew
// for the same customer would do the same twice.
import { sameId } from '@shared/helpers/records'
import { Overtaken, Refusal } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import type { BillDescription } from './describeBill'
import { keyOf, type BillHead, type BillRecord, type DraftRow } from './records'

type Sent = BillHead & Partial<Pick<DraftRow, 'ClientID'>>
type Kind = Pick<BillDescription<BillRecord>, 'type' | 'load' | 'settledState'>

/** By the id that the phone has made. */
const unanswered = new Map<string, { type: number; head: Sent }>()

export const noteSent = ({ type }: Kind, head: Sent) => void unanswered.set(head.ID, { type, head: { ...head } })
export const noteAnswer = (ID: string) => void unanswered.delete(ID)

export const isSettled = ({ settledState = 1 }: Pick<Kind, 'settledState'>, { master }: { master: BillHead }) =>
  Number(master.BillState) === settledState

/** Nothing when the bill never arrived, or is gone. */
async function fateOf(kind: Kind, head: Sent, draftOf: (head: Sent) => Promise<DraftRow | undefined>) {
  const draft = await draftOf(head)
  if (draft) return `单据${draft.BillNo}已保存，尚未结算`
  if (!head.BillNo) return
  const bill = await kind.load(keyOf(head)).catch((error) => {
    if (!(error instanceof Refusal)) throw error
  })
  return bill && isSettled(kind, bill) && `单据${head.BillNo}已结算`
}

/** Before a new bill is saved. Without an answer to this either, it is not. */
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
