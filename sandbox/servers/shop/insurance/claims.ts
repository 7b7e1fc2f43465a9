// What an insurer covers of a repair. The customer is asked only for the rest.
import { refuse } from '../../../core/http'
import { type Bill, cents, figure, type MoneyPosting, opens } from '../books'
import { carByPlate } from '../customers/cars'

export const coveredMoney = ({ master }: Bill) => cents(figure(master.BXMoneySum))

/** The insurer owes it, and is invoiced for it, apart from the customer. */
export function insurersShare(bill: Bill): MoneyPosting[] {
  const { CbClientID, CarCode, TaxRate } = bill.master
  const covered = coveredMoney(bill)
  if (!covered) return []
  const insurer =
    CbClientID ||
    carByPlate(CarCode)?.master.BusiInsuranceComID ||
    refuse('请先选择承保公司，或在车辆档案中填写商业险公司')
  const books = figure(TaxRate) ? (['receivable', 'invoiceOut'] as const) : (['receivable'] as const)
  return books.map((book) => opens(book, bill, covered, insurer))
}
