import { useScreen } from '@shared/screens'
import { Right } from '@shared/session/rights'
import { toast } from '@shared/ui/toast'
import type { Bill } from '@shop/bills/useBill'
import type { Work } from '@shop/bills/useCommands'
import { RECEPTION } from '@shop/core/billTypes'
import type { NextStep } from '@shop/service/compact/nextStep'
import type { ServiceBill } from '@shop/service/records'
import type { ServiceWork, WorkTerms } from '@shop/service/useServiceWork'
import { receptionLines } from '../lineKinds'
import { moveBill } from '../stages'

export const RECEPTION_TERMS: WorkTerms = { itemsAs: receptionLines.items, partsAs: RECEPTION }

/** Hands a saved reception to the workshop. */
export const enterShop = (bill: Bill<ServiceBill>, finish: Work) =>
  moveBill(bill, 'enter', () => {
    toast.succeed('进厂成功！')
    return finish()
  })

/** For a page that shows only the lines. Leaves out the reception's checks, its report and its notice. */
export function useEntryStep(stepsBack: number): NextStep {
  const screen = useScreen()
  async function run({ bill }: ServiceWork) {
    if (!bill.may(Right.settle)) return
    await bill.store()
    await enterShop(bill, () => screen.handBack({}, stepsBack))
  }
  return { text: '进厂', run }
}
