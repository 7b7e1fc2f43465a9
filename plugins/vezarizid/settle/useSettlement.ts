import { useScreen } from '@shared/screens'
import { yuanText } from '@shared/ui/figures/money'
import type { BillDescription } from '@shop/bills/describeBill'
import { refuse } from '@shared/ui/form/refusal'
import type { BillRecord } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { asMoney } from '@shop/pricing/rounding'
import { computed, inject, provide, reactive, ref, type InjectionKey } from 'vue'
import { accountsFault, dropEmptyRows, isByCard, setZero } from './accounts'
import { toPaySuccess } from './paySuccess'
import type { SettleBill } from './records'
import {
  chooseWay,
  discountCap,
  enter,
  figuresOf,
  fitTotal,
  isCashless,
  propose,
  smallChange,
  writeSums,
  type Terms,
} from './settlement'

type Settleable = SettleBill & BillRecord

function createSettlement<Bill extends Settleable>(kind: BillDescription<Bill>, terms: Terms<Bill>) {
  const screen = useScreen<{ billInfo: Bill }>()
  const billInfo = screen.needed('billInfo')
  const bill = useBill(kind, billInfo)

  /** To be asked on every way to the money: the total may have fallen since a discount or a coupon was given. */
  function fits() {
    const reasons = fitTotal(bill.record, terms)
    return !reasons.length || refuse(reasons.join('，'))
  }

  function begin() {
    enter(bill.record, terms)
    fits()
  }
  if (billInfo) bill.quietly(begin)

  const figures = computed(() => figuresOf(bill.record, terms))
  const changed = () => propose(bill.record, terms)

  function setDiscount(wanted: number) {
    const cap = discountCap(figures.value.total)
    if (wanted > cap) refuse(`优惠金额不能大于${cap}`)
    bill.record.master.BillCheapMoney = asMoney(Math.max(0, Math.min(wanted, cap)))
    changed()
  }

  function wipeZero() {
    bill.record.master.BillCheapMoney = smallChange(figures.value.total)
    changed()
  }

  function setPaid(amount: number) {
    bill.record.master[terms.paid] = amount
    writeSums(bill.record, terms)
  }

  /** Also tidies the rows for saving. */
  function accountsHold() {
    const { paid } = figures.value
    dropEmptyRows(bill.record)
    setPaid(paid)
    const fault = accountsFault(bill.record, paid)
    return !fault || refuse(fault)
  }

  const hasWay = () => !!bill.record.master.SettleName || refuse('结算方式不能为空!', 'SettleName')
  /** A card or an advance may have been given to a larger bill: no account can put that right. */
  function refuseSum(objection: string) {
    const { due, uncovered } = figures.value
    const covered = asMoney(due - uncovered)
    const isTooMuch = due >= 0 && uncovered < 0
    return refuse(isTooMuch ? `${objection.replace('!', '')}：已抵扣${covered}元，请减少到${due}元以内` : objection)
  }
  const notOverpaid = (objection = '收款总金额不能大于应收金额!') => figures.value.owed >= 0 || refuseSum(objection)
  const notNegative = (objection = '收款金额不能小于0') => figures.value.paid >= 0 || refuseSum(objection)

  /** Under a card's way an account may still give or take money, which the card then never sees. */
  const passesCard = () => figures.value.paid !== 0 && isByCard(bill.record.master.SettleName)

  function debtNote() {
    const { owed } = figures.value
    // Nobody could be chosen to receive this debt from.
    const nobody = bill.record.master.ClientID ? '' : '此单据没有客户，'
    return owed > 0 ? `${nobody}本次欠款${owed}元,` : ''
  }

  /** What goes into each of several accounts. Who counts the till must not take what came in by phone for cash. */
  const sharesText = () =>
    (bill.record.Accounts ?? [])
      .map(({ CashBankCode, TaxInMoney }) => `${CashBankCode}${yuanText(TaxInMoney)}`)
      .join('，')

  async function confirmed(note = '') {
    const { paid } = figures.value
    const { CashBankCode, UseSCardMoney, UseMCardMoney } = bill.record.master
    // They stay as they were when another way to pay is chosen, and on a phone only that may be in sight.
    const shares = sharesText()
    // Where the card pays a share, or gets one back, this would read as if it did not.
    const sharesWithCard = asMoney(UseSCardMoney) || asMoney(UseMCardMoney)
    const beside =
      passesCard() && !sharesWithCard ? `此款走${shares || CashBankCode}，不走会员卡，` : shares && `${shares}，`
    const question = `${note}${beside}${debtNote()}确定结算该单据？`
    return screen.ask(question, { title: `结算金额 ${yuanText(paid)}`, danger: true })
  }

  function sumsOf() {
    const { master } = bill.record
    // Neither 挂账 nor a card's name says where money went that was paid all the same.
    const way = figures.value.paid !== 0 && setZero(master.SettleName) ? master.CashBankCode : master.SettleName
    return { ...figures.value, way: sharesText() || way }
  }

  return reactive({
    bill: computed(() => bill),
    /** False after a reload, which has lost the bill: the screen is on its way back. */
    isReady: !!billInfo,
    mayPay: terms.mayPay,
    figures,
    isCashless: computed(() => isCashless(bill.record, terms)),
    /** The stored-value popup, which a reminder may open too. */
    payingByCard: ref(false),

    /** To be called when the total or a cover has changed. */
    changed,
    setDiscount,
    fits,
    wipeZero,
    setPaid,
    chooseWay: (way: string) => chooseWay(bill.record, terms, way),

    hasWay,
    notOverpaid,
    notNegative,
    accountsHold,
    /** All four, for what a customer pays. */
    receiptHolds: () => hasWay() && notOverpaid() && notNegative() && accountsHold(),
    debtNote,
    confirmed,
    succeed: (type: number, steps: number) => toPaySuccess(screen, type, bill.record, steps, sumsOf()),
  })
}

export type Settlement = ReturnType<typeof createSettlement<Settleable>>

const SETTLEMENT: InjectionKey<Settlement> = Symbol('settlement')

/** Takes over the `billInfo` that the screen was opened with, and works on that very record. */
export function useSettlement<Bill extends Settleable>(kind: BillDescription<Bill>, terms: Terms<Bill>) {
  const settlement = createSettlement(kind, terms)
  provide(SETTLEMENT, settlement)
  return settlement
}

/** For the rows of a settlement screen. */
export const useScreenSettlement = () => inject(SETTLEMENT)!
