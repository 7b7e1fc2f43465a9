import { type Loader, useLoad } from '@shared/helpers/async'
import { type AnyScreen, samePath, useScreen } from '@shared/screens'
import { withHead } from '@shared/server/failure'
import { getUserRight, NO_RIGHT, Right } from '@shared/session/rights'
import { resolve } from '@shared/ui/form/fields'
import { refuse } from '@shared/ui/form/refusal'
import type { BarAction } from '@shared/ui/frame/OtActionBar.vue'
import { toast } from '@shared/ui/toast'
import { outdateLists } from '@shop/ui/lists/deletedBills'
import { reactive, toRefs } from 'vue'
import { mayExamine } from './approval/access'
import { demandOpenMonth } from './checks'
import type { BillSource } from './describeBill'
import { billKinds } from './kinds'
import { type BillHead, type BillKey, type BillQuery, keyOf } from './records'
import { useCommands, type Work } from './useCommands'

export interface ViewedBill {
  master: BillHead
}

/** A saved bill on show. */
export interface BillView<Whole extends ViewedBill = ViewedBill> extends Loader {
  readonly kind: BillSource<Whole>
  /** Absent until it has been loaded. */
  readonly data: Whole | undefined
  /** The lock that every command goes through. `BillDetail` does that for its actions. */
  run(command: Work): Promise<void>
}

/** The bill that the screen was opened for, in whichever spelling its opener names it. */
export function askedBill(): BillKey {
  const { ID, id, BillNo, billNo, billno } = useScreen<BillQuery>().query
  return { ID: ID ?? id ?? '', BillNo: BillNo ?? billNo ?? billno ?? '' }
}

/**
 * By the kinds whose detail or approval page this screen is, so that a typed address opens no more than a tap. A salesman
 * needs no right for a bill of his `own`, whose record no address can hand over.
 */
function rightToView(): number | ((key: BillKey) => Promise<boolean>) | undefined {
  const { path, query } = useScreen<{ BillType?: unknown; own?: BillKey }>()
  if (query.own?.BillNo) return
  const isHere = (screen?: AnyScreen) => !!screen && samePath(screen.path, path)
  const examined = billKinds.find(({ decision }) => isHere(decision))
  if (examined) return ({ ID }) => mayExamine(examined, ID)
  const shown = billKinds.filter(({ detail }) => isHere(detail?.screen))
  return (shown.find(({ type }) => type === Number(query.BillType)) ?? shown[0])?.detail!.funCode
}

/** The bill is loaded only for those who hold the `right`. */
export function useBillView<Whole extends ViewedBill>(
  source: BillSource<Whole>,
  { right = rightToView(), key = askedBill() }: { right?: ReturnType<typeof rightToView>; key?: BillKey } = {},
): BillView<Whole> {
  const { run } = useCommands()
  const kind = { ...source, load: (asked: BillKey) => source.load(asked).then(withHead) }
  const mayView = () => (typeof right === 'function' ? right(key) : !right || getUserRight(right, Right.open))
  const loader = useLoad(async () => {
    if (!(await mayView())) return void refuse(NO_RIGHT)
    const { ID, BillNo } = key
    // Some openers know the number alone, and an empty id names no bill.
    if (ID || BillNo) return kind.load(ID ? key : ({ BillNo } as BillKey))
  })
  return reactive({ ...toRefs(loader), kind, run }) as BillView<Whole>
}

interface Reversal<Whole> {
  /** The function that allows it. */
  right: number
  /** The date whose month must still be open; without it the server alone decides. */
  dated?(bill: Whole): string
  /** A check of the kind's own, before all others. */
  check?(bill: Whole): boolean
  question?: string | ((bill: Whole) => string)
  doneText?: string
}

/**
 * 重新结算: the bill becomes a draft again, and the list below drops it. A success page would go on calling it settled, so a
 * bill that is viewed from there has no such action.
 */
export function reverseAction<Whole extends ViewedBill>(
  view: { kind: Pick<BillSource<Whole>, 'reverse'>; data: Whole | undefined },
  reversal: Reversal<Whole>,
): BarAction[] {
  const { right, dated, check, question = '您确定要重新结算此单据吗？', doneText } = reversal
  const screen = useScreen()

  const agreed = async (bill: Whole) =>
    (!check || check(bill)) &&
    (!dated || (await demandOpenMonth(dated(bill)))) &&
    (getUserRight(right, Right.open) || refuse('您没有此操作权限')) &&
    screen.ask(resolve(question, bill), { danger: true })

  async function reverse(bill: Whole) {
    if (!(await agreed(bill))) return
    await view.kind.reverse!(keyOf(bill.master))
    outdateLists()
    if (doneText) toast.info(doneText)
    await screen.handBack({ paramName: 'delBill', billID: bill.master.ID })
  }

  return screen.query.fromPage === 'paySuccess' ? [] : [{ text: '重新结算', onClick: () => reverse(view.data!) }]
}
