/*
 * Decides what a tap on a chat card does. `openCard` sends approval reminders to the editor of
 * their type of bill and looks up the other kinds in `TAPS`. Most handlers check a right first and
 * open a screen only if it is held; `withBill` wraps those that depend on the card's bill. The
 * query names differ from screen to screen, which is why the handlers rename `billId` and `billNo`
 * as they pass them on.
 */
import { type Card, type CardTap, isApprovalReminder, withBill } from '@shared/chat/bubbles/cards'
import { openScreen } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { toast } from '@shared/ui/toast'
import { billKind } from '@shop/bills/kinds'
import { toBillDetail } from '@shop/bills/toBillDetail'
import { EXPENSE_CLAIM } from '@shop/core/billTypes'
import { customerScreens } from '@shop/customers/routes'
import { frontOfficeScreens } from '@shop/frontOffice/routes'
import { fullRepairScreens } from '@shop/fullRepair/routes'
import { moneyEditors } from '@shop/payments/routes'
import { serviceScreens } from '@shop/service/routes'
import { CARS } from '@shop/ui/customers/rights'
import { moveDetails, warehouseScreens } from '@shop/warehouse/routes'

/**
 * Used on the left of `&&`, so a refused right ends the tap before `openScreen` is reached.
 */
const mayOpen = (funCode: number) => demandRight(funCode, Right.open)

const ownItems = withBill(() => openScreen(fullRepairScreens.ownJobs))
/**
 * A card without a `billType` opens nothing, since there is no type to choose a detail screen by.
 */
const billByType = withBill(({ billType, billNo, billId }) => billType && toBillDetail(billType, billNo, billId))
const elsewhere = () => toast.info('询报价信息需使用Velkarionapp打开,建议您下载使用!')

const payment = withBill(
  ({ billId: id, billNo, clientCode, clientName, clientID, orderMoney }) =>
    mayOpen(1705) &&
    openScreen(moneyEditors.pay, { id, billNo, clientCode, clientName, clientID, orderMoney, paramName: 'chat' }),
)

/**
 * A `Map` built from the object's own entries, so a kind such as `constructor` finds nothing. The
 * entry `default` is a kind of that name and no fallback: an unknown kind yields `undefined` and
 * the tap does nothing.
 */
const TAPS = new Map(
  Object.entries<CardTap>({
    yuyue: ({ billNo: BillNo }) =>
      openScreen(frontOfficeScreens.weChatBooking, {
        BillNo,
        routerType: 'replace',
        isSelector: true,
        paramName: 'WXreserve',
      }),
    // A card with a client name leads to the existing car and needs the right to modify; one
    // without leads to the editor for a new car and needs the right to add.
    lprjinchang: ({ clientName, carCode }) =>
      clientName
        ? demandRight(CARS, Right.modify) && openScreen(customerScreens.carDetail, { carCode })
        : demandRight(CARS, Right.add) &&
          openScreen(customerScreens.carEditor, { carCode, paramName: 'chat', type: 'scan' }),

    jinchang: withBill(
      ({ billId: id, billNo: billno }) => mayOpen(1590) && openScreen(fullRepairScreens.dispatchBill, { id, billno }),
    ),
    paigong_fw: ownItems,
    paigong_dd: ownItems,
    repaired: withBill(({ billId: ID, billNo: BillNo, jumType }) => {
      // Both editors take the bill in this shape: `billId` "b" and `billNo` "N1" become `item: {
      // ID: 'b', BillNo: 'N1' }`. `as const` keeps `paramName` a literal type instead of a plain
      // string.
      const saved = { temp: { paramName: 'linshi' as const, item: { ID, BillNo } } }
      // The right goes with the screen: holding 1590 does not open a `quickService` card, which
      // asks for 1615. A card without `jumType` takes the second branch.
      return jumType === 'quickService'
        ? mayOpen(1615) && openScreen(serviceScreens.serviceEditor, saved)
        : mayOpen(1590) && openScreen(fullRepairScreens.dispatchBill, saved)
    }),
    wangong: withBill(
      ({ billId: id, billNo: billno }) => mayOpen(1595) && openScreen(fullRepairScreens.settlementBill, { id, billno }),
    ),
    zhuijia: withBill(
      ({ billId: id, billNo }) => mayOpen(1655) && openScreen(fullRepairScreens.addOnEditor, { id, billNo }),
    ),

    // `received` picks both the screen and the right: true opens the outgoing editor under 1282,
    // false or missing the request's detail under 1281.
    entrequest: ({ received, billNo }) =>
      received
        ? mayOpen(1282) && openScreen(warehouseScreens.outEditor, { billNo, paramName: 'chatItem' })
        : mayOpen(1281) && openScreen(warehouseScreens.requestDetail, { billNo }),
    entMoveOut: ({ received, billNo }) =>
      received
        ? mayOpen(1285) && openScreen(warehouseScreens.inEditor, { billNo, paramName: 'chatItem' })
        : mayOpen(1283) && openScreen(moveDetails.out, { billNo }),

    default: billByType,
    waipai: billByType,
    feeneedaudit: billByType,
    feesettle: withBill(({ billNo, billId }) => toBillDetail(EXPENSE_CLAIM, billNo, billId)),
    dingdandingjin: payment,
    dingdanweikuan: payment,
    xunjia: elsewhere,
    baojia: elsewhere,
  }),
)

function openApproval({ billId: ID, billNo: BillNo, billType: BillType }: Card) {
  // A type without an editor ends here, and the tap opens nothing.
  const editor = billKind(BillType)?.editor
  return editor && openScreen(editor, { temp: { paramName: 'chat', item: { ID, BillNo, BillType } } })
}

/**
 * Approval reminders are tested first, so an entry in `TAPS` for such a kind would never be used.
 */
export const openCard = (card: Card) => (isApprovalReminder(card.kind) ? openApproval : TAPS.get(card.kind))?.(card)
