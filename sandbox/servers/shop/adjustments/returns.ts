// Service returns: service bills of their own kind. Each names the bill of which it takes back what was sold, once, and
// pays back no more than came in.
import { type Fields, refuse } from '../../../core/http'
import {
  answerCheck,
  type Bill,
  billActions,
  billList,
  cents,
  entriesOf,
  figure,
  inUnitOf,
  isForCustomer,
  isOpen,
  isSettled,
  type MoneyEntry,
  moneyLedger,
  numbered,
  onBills,
  sampleDraft,
  settleCheck,
  standingOf,
  sum,
  sumService,
} from '../books'
import { shopActions } from '../server'
import {
  BillKind,
  cardMoney,
  isReturn,
  linesOf,
  returnableOf,
  returnAmount,
  serviceBills,
} from '../service/serviceBills'
import { visits } from '../service/serviceLists'
import { ADJUSTMENT, ownShare } from './adjustments'

const WITH_ITS_MONEY = 1022

const isServiceReturn = (bill: Bill) => bill.master.BillType === serviceBills.type && isReturn(bill)
const returnsOf = ({ master: { ID } }: Bill) => serviceBills.settled().filter(({ master }) => master.BackBillID === ID)
const sourceOf = ({ master: { BackBillID, CarID } }: Bill) =>
  visits().find((bill) => isSettled(bill) && bill.master.ID === BackBillID && bill.master.CarID === CarID)

/** What an insurer or the maker has paid for does not come back from the customer. */
const soldLines = (source: Bill) =>
  linesOf(source).filter(({ State }) => !['baoxian', 'sanbao', 'shoubao'].includes(State))

/** The other lines of the return that take back the same. */
const twinsOf = (bill: Bill, line: Fields, id = line.BackServicePartdID) =>
  linesOf(bill).filter((other) => other !== line && other.BackServicePartdID === id)

/** The app names the source's line only on goods that it has copied, and not who had paid for it. */
function nameLines(bill: Bill, source: Bill) {
  for (const line of linesOf(bill)) {
    const same = soldLines(source).filter((sold) => (sold.PartID ?? sold.ItemID) === (line.PartID ?? line.ItemID))
    const isLeft = (sold: Fields) => returnableOf(sold) > sum(twinsOf(bill, line, sold.ID), returnAmount, 6)
    const sold = same.find(({ ID }) => ID === line.BackServicePartdID) ?? same.find(isLeft) ?? same[0]
    line.BackServicePartdID = sold?.ID ?? ''
    if (sold && !isForCustomer(sold)) line.State = sold.State
  }
}

function linesRefusal(bill: Bill, source: Bill) {
  for (const line of linesOf(bill)) {
    const sold = soldLines(source).find(({ ID }) => ID === line.BackServicePartdID)
    const left = sold ? returnableOf(sold) : 0
    if (sum([line, ...twinsOf(bill, line)], returnAmount, 6) > left)
      return `【${line.PartName ?? line.ItemName}】的数量不能大于可退数量 ${inUnitOf(line, left)}`
  }
}

const GIFTS = ['QuanBaoMoneySum', 'UseMCardIntegralAsMoney']

/** What the customer has paid or owes for a bill and has not got back, and how much of that came as money. */
function moneyLeft(source: Bill) {
  const adjusted = moneyLedger.filter(
    ({ book, bill }) => book === 'account' && bill !== source && bill.master.ID === source.master.ID,
  )
  const given = sum(adjusted, ({ amount }) => amount) - sum(GIFTS, (field) => source.master[field])
  const standings = [source, ...returnsOf(source)].map((bill) => {
    const { paid, left } = standingOf('receivable', bill, bill.master.ClientID)
    return { charged: paid + left, paid: paid - cardMoney(bill) }
  })
  return {
    charged: cents(given + sum(standings, ({ charged }) => charged)),
    paid: cents(given + sum(standings, ({ paid }) => paid)),
  }
}

function refundRefusal({ master }: Bill, source: Bill) {
  const { charged, paid } = moneyLeft(source)
  if (-figure(master.ThisRecvMoney) > paid) return `退款金额不能大于原单可退的实收金额${paid}`
  if (-figure(master.ShouldMoney) > charged) return `退单金额不能大于原单可退金额${charged}`
}

/** An adjustment may give money back as well. */
function adjustmentRefusal(bill: Bill) {
  const source = bill.master.BillType === ADJUSTMENT && serviceBills.find({ ID: bill.master.ID })
  const charged = source ? moneyLeft(source).charged : Infinity
  if (-ownShare(bill).master.ShouldMoney > charged) return `减少的金额不能大于原单可退金额${charged}`
}

function refusalOf(bill: Bill, withMoney: boolean) {
  const source = sourceOf(bill)
  if (!source) return '请选择原单'
  return linesRefusal(bill, source) ?? (withMoney ? refundRefusal(bill, source) : undefined)
}

/** The return with which a card got its package back, once every line of it had come back, this bill's among them. */
function packageReturn(bill: Bill) {
  const source = isReturn(bill) && sourceOf(bill)
  if (!source) return
  const taken = linesOf(bill).map(({ BackServicePartdID }) => BackServicePartdID)
  const packages = soldLines(source).filter(({ ID, PackageID }) => PackageID && taken.includes(ID))
  const isOfThese = ({ holder, against }: MoneyEntry) =>
    packages.some((line) => line.CardID === holder && (line.CardItemID || line.CardPartID) === against)
  return returnsOf(source).find(
    (other) => other !== bill && entriesOf('uses').some((entry) => entry.bill === other && isOfThese(entry)),
  )
}

billActions(serviceBills, { save: 'FW02041' })

answerCheck(serviceBills.type, (request) => {
  const bill = serviceBills.find(request)
  const detail = bill && isReturn(bill) && isOpen(bill) && refusalOf(bill, Number(request.CheckCode) === WITH_ITS_MONEY)
  return detail ? { master: 1, detail } : settleCheck(request)
})

onBills({
  saving(bill) {
    const source = isServiceReturn(bill) && sourceOf(bill)
    if (!source) return
    nameLines(bill, source)
    // What the customer never had to pay is taken back as the gift or the discount that it was.
    const { master } = bill
    const given = sum(linesOf(bill), (line) => !isForCustomer(line) && line.TaxInMoney)
    master.ShouldMoney = Math.max(cents(figure(master.BillMoneySum) - given), -moneyLeft(source).charged)
    master.BillCheapMoney = cents(figure(master.BillMoneySum) - master.ShouldMoney)
  },
  settling(bill) {
    const refusal = isServiceReturn(bill) ? refusalOf(bill, true) : adjustmentRefusal(bill)
    if (refusal) refuse(refusal)
  },
  reversing(bill) {
    const later = bill.master.BillType === serviceBills.type && (returnsOf(bill)[0] ?? packageReturn(bill))
    if (later) refuse(`该单据已有后续单据 ${later.master.BillNo}，不能重新结算`)
  },
})

const isReturnable = (bill: Bill) => isSettled(bill) && soldLines(bill).some((line) => returnableOf(line) > 0)

shopActions({
  FW02039: billList(() => serviceBills.open().filter(isReturn)),
  FW02040: billList(() => visits().filter(isReturnable)),
})

sampleDraft(serviceBills, [0, '11:30', 1], () => {
  const { master, Item = [] } = structuredClone(serviceBills.get({ ID: 'work-10' }))
  const ID = 'return-1'
  const ofReturn = { ID, BillNo: '', BillKind: BillKind.return, BackBillID: master.ID, BackBillNo: master.BillNo }
  const unsettled = { ThisRecvMoney: 0, ServiceSettleDate: '' }
  const sent = { master: { ...master, ...ofReturn, ...unsettled }, Item: numbered(ID, 'item', Item) }
  return sumService(sent, 'serviceChargeback')
})
