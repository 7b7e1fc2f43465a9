import { isOn } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { companyFields, makerFields } from '@shop/bills/defaults'
import { describeBill } from '@shop/bills/describeBill'
import { INNER_TAKE_PART, TAKE_PART } from '@shop/core/billTypes'
import { figure } from '@shop/pricing/rounding'
import { salePrice } from '@shop/pricing/sums'
import { newHead, type SentTakeBill, type TakeBill, type TakeHead } from './records'
import { takePartApi } from './takePartApi'

/** The account that is logged in. A bill for a repair order names the employee instead until it has its order. */
export const accountFields = () => ({
  OperatorID: stored.loginMess.get()?.OperatorID ?? '',
  OperatorName: stored.operatorbaseinfo.get()?.OperatorName ?? '',
})

const blank = (type: number, maker: Partial<TakeHead>): TakeBill => ({
  flag: 1,
  master: { ...newHead(type), ...maker, ...companyFields() },
  Part: [],
})

const withParts = ({ master, details }: SentTakeBill) => ({ master, Part: details })

const common = {
  incoming({ Part }: Pick<TakeBill, 'Part'>) {
    for (const line of Part) line.selected = true
  },
  sum: salePrice,
}

export const takePartBill = describeBill<TakeBill>({
  type: TAKE_PART,
  right: 1592,
  blank: () => blank(TAKE_PART, makerFields()),
  ...common,
  load: (key) => takePartApi.getTakePartInfo({ ...key, flag: 0 }).then(withParts),
  save(bill) {
    bill.master.FlagCostOut = Number(isOn(bill.master.FlagCostOut))
    for (const line of bill.Part) {
      line.BaseUnitAmount = line.Amount * line.UnitMultiple
      for (const field of ['TaxRate', 'TaxOutMoney', 'TaxOutPrice', 'TaxMoney'] as const)
        line[field] = figure(line[field])
    }
    return takePartApi.saveTakePart({ ...bill, details: bill.Part })
  },
  void: takePartApi.delTakePart,
  settle: takePartApi.takePart,
  reverse: takePartApi.fanTakePart,
})

export const innerBill = describeBill<TakeBill>({
  type: INNER_TAKE_PART,
  right: 1606,
  blank: () => blank(INNER_TAKE_PART, accountFields()),
  ...common,
  load: (key) => takePartApi.getInnerBillDetail(key).then(withParts),
  save(bill) {
    delete bill.master.TaxOutMoneySum
    return takePartApi.saveInnerBillInfo({ ...bill, details: bill.Part })
  },
  void: takePartApi.deleteInnerBillInfo,
  settle: takePartApi.outInnerBill,
})
