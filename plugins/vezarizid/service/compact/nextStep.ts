import { useScreen } from '@shared/screens'
import { Right } from '@shared/session/rights'
import { toast } from '@shared/ui/toast'
import { asMoney, sumOf } from '@shop/pricing/rounding'
import type { ServiceHead } from '../records'
import { serviceScreens } from '../routes'
import type { ServiceWork } from '../useServiceWork'

/** What a short view of a bill offers beside 保存. It runs under the bill's lock, and saves by itself. */
export interface NextStep {
  text: string
  run(work: ServiceWork): unknown
}

export function stepActions(work: ServiceWork, next: NextStep) {
  const { bill } = work
  const save = async () => bill.mayStore() && (await bill.store()) && toast.succeed('保存成功')
  return [
    { text: next.text, onClick: () => next.run(work) },
    { text: '保存', onClick: save },
  ]
}

export function useSettleStep(): NextStep {
  const screen = useScreen()
  async function run({ bill, beside }: ServiceWork) {
    if (!bill.may(Right.settle)) return
    await bill.store()
    await screen.goOn(serviceScreens.serviceSettle, { billInfo: bill.record, cardInfo: beside.cardInfo })
  }
  return { text: '结算', run }
}

/** Every line at what it is charged, whoever pays it. */
export const chargedTotal = ({ itemMoney, partMoney, otherMoney }: ServiceHead) =>
  asMoney(sumOf([itemMoney, partMoney, otherMoney], (money) => money))
