import { Overtaken } from '@shared/server/failure'
import type { Bill } from './useBill'

/**
 * For what is asked for the bill at hand. When another has taken its place by the time of the answer, whatever awaits it
 * ends without a word: a late customer must not be written into the next bill.
 */
export function answerFor<Answer>(bill: Pick<Bill, 'turn'>, asked: Promise<Answer>): Promise<Answer> {
  const { turn } = bill
  return asked.finally(() => {
    if (turn !== bill.turn) throw new Overtaken()
  })
}
