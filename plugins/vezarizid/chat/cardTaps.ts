import { frontOfficeScreens } from '@shop/frontOffice/routes'
import { fullRepairScreens } from '@shop/fullRepair/routes'
import { isApprovalReminder, withBill, type Card, type CardTap } from '@shared/chat/bubbles/cards'
import { CARS } from '@shop/ui/customers/rights'
import { openScreen, type Query } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { toast } from '@shared/ui/toast'
import { billKind } from '@shop/bills/kinds'
import { toBillDetail } from '@shop/bills/toBillDetail'

const open = (funCode: number, path: string, query: Query, bit: number = Right.open) =>
  demandRight(funCode, bit) && openScreen(path, query)

const ownItems = withBill(() => openScreen(fullRepairScreens.ownJobs))
const billByType = withBill(({ billType, billNo, billId }) => billType && toBillDetail(billType, billNo, billId))
const elsewhere = () => toast.info('询报价信息需使用Velkarionapp打开,建议您下载使用!')

const payment = withBill(({ billId: id, billNo, clientCode, clientName, clientID, orderMoney }) =>
  open(1705, '/payBill', { id, billNo, clientCode, clientName, clientID, orderMoney, paramName: 'chat' }),
)

const TAPS = new Map(
  Object.entries<CardTap>({
    yuyue: ({ billNo: BillNo }) =>
      openScreen(frontOfficeScreens.weChatBooking, {
        BillNo,
        routerType: 'replace',
        isSelector: true,
        paramName: 'WXreserve',
      }),
    lprjinchang: ({ clientName, carCode }) =>
      clientName
        ? open(CARS, '/CarDetail', { carCode }, Right.modify)
        : open(CARS, '/addCar', { carCode, paramName: 'chat', type: 'scan' }, Right.add),

    jinchang: withBill(({ billId: id, billNo: billno }) => open(1590, '/majorDiaoDu', { id, billno })),
    paigong_fw: ownItems,
    paigong_dd: ownItems,
    repaired: withBill(({ billId: ID, billNo: BillNo, jumType }) => {
      const query = { temp: { paramName: 'linshi', item: { ID, BillNo } } }
      return jumType === 'quickService' ? open(1615, '/service', query) : open(1590, '/majorDiaoDu', query)
    }),
    wangong: withBill(({ billId: id, billNo: billno }) => open(1595, '/majorSettleInfo', { id, billno })),
    zhuijia: withBill(({ billId: id, billNo }) => open(1655, '/ZhuiJiaBill', { id, billNo })),

    entrequest: ({ received, billNo }) =>
      received
        ? open(1282, '/outBill', { billNo, paramName: 'chatItem' })
        : open(1281, '/pleaseBillDetail', { billNo }),
    entMoveOut: ({ received, billNo }) =>
      received ? open(1285, '/inBill', { billNo, paramName: 'chatItem' }) : open(1283, '/outBillInfo', { billNo }),

    default: billByType,
    waipai: billByType,
    feeneedaudit: billByType,
    feesettle: withBill(({ billNo, billId }) => toBillDetail(40101, billNo, billId)),
    dingdandingjin: payment,
    dingdanweikuan: payment,
    xunjia: elsewhere,
    baojia: elsewhere,
  }),
)

function openApproval({ billId: ID, billNo: BillNo, billType: BillType }: Card) {
  const editor = billKind(BillType)?.editor
  return editor && openScreen(editor, { temp: { paramName: 'chat', item: { ID, BillNo, BillType } } })
}

export const openCard = (card: Card) => (isApprovalReminder(card.kind) ? openApproval : TAPS.get(card.kind))?.(card)
