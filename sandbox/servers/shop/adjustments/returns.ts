// Service returns: service bills of their own kind, which pay back no more than their source has brought in.
import { refuse } from '../../../core/http'
import {
  answerCheck,
  settleCheck,
  billActions,
  billList,
  cents,
  figure,
  isSettled,
  onBills,
  standingOf,
  sum,
  type Bill,
} from '../books'
import { shopActions } from '../server'
import { isReturn, serviceBills } from '../service/serviceBills'
import { visits } from '../service/serviceLists'

const WITH_ITS_MONEY = 1022

const returnsOf = ({ master: { ID } }: Bill) => serviceBills.settled().filter(({ master }) => master.BackBillID === ID)

function refundRefusal(bill?: Bill) {
  const source = bill?.master.BackBillID && serviceBills.find({ ID: bill.master.BackBillID })
  if (!source) return
  const left = cents(
    standingOf('receivable', source, source.master.ClientID).paid +
      sum(returnsOf(source), ({ master }) => master.ThisRecvMoney),
  )
  if (-figure(bill.master.ThisRecvMoney) > left) return `退款金额不能大于原单可退的实收金额${left}`
}

billActions(serviceBills, { save: 'FW02041' })

answerCheck(serviceBills.type, (request) => {
  const detail = Number(request.CheckCode) === WITH_ITS_MONEY && refundRefusal(serviceBills.find(request))
  return detail ? { master: 1, detail } : settleCheck(request)
})

onBills({
  settling(bill) {
    const refusal = refundRefusal(bill)
    if (refusal) refuse(refusal)
  },
  reversing(bill) {
    const [later] = bill.master.BillType === serviceBills.type ? returnsOf(bill) : []
    if (later) refuse(`该单据已有后续单据 ${later.master.BillNo}，不能重新结算`)
  },
})

shopActions({
  FW02039: billList(() => serviceBills.open().filter(isReturn)),
  FW02040: billList(() => visits().filter(isSettled)),
})
