// What may pay a share of a bill: advances, coupons, red packets and a card with its password.
import type { Advance, WeChatCoupon } from '../../../../plugins/shared/server/shopApi'
import { refuse } from '../../../core/http'
import { daysAgo } from '../../../core/time'
import { collection } from '../../../core/world'
import { balanceOf, figure, onBills, openEntries } from '../books'
import { usableCard } from '../cards/cards'
import { shopActions } from '../server'

/**
 * Numbers follow the position in this list, from YH3001 on, so a row inserted in between renumbers
 * those after it. `daysAgo(-70)` lies 70 days ahead.
 */
const coupons = collection<WeChatCoupon & { ClientID: string }>(() =>
  (
    [
      ['client-1', '老客回馈券', 10, 0],
      ['client-1', '保养立减券', 50, 300],
      ['client-3', '车队大修券', 200, 2000],
    ] as const
  ).map(([ClientID, QuanBaoName, QuanBaoMoney, LimitMoney], index) => {
    const validity = { StartDate: daysAgo(20), EndDate: daysAgo(-70) }
    return { ClientID, QuanBaoNo: `YH${3001 + index}`, QuanBaoName, QuanBaoMoney, LimitMoney, ...validity }
  }),
)

const redPackets = [{ QuanBaoNo: 'HB2000', QuanBaoMoney: 20 }]

/**
 * Use is not marked on the coupon: it counts as unused while its balance in the `coupon` book is
 * zero.
 */
const isUnused = ({ QuanBaoNo }: { QuanBaoNo: string }) => !balanceOf('coupon', QuanBaoNo)

/**
 * Entries that are used up are left out. Each remaining one is named by the bill it came from,
 * with what is left of it.
 */
const stillOpen = (book: 'advance' | 'prepayment', clientId = ''): Advance[] =>
  openEntries(book, clientId)
    .filter(({ left }) => left > 0)
    .map(({ bill: { master }, left }) => ({ BillNo: master.BillNo, OpBillID: master.ID, RemainMoney: left }))

onBills({
  // Runs before a settlement, for bills of any type; one without `quanbao` passes. Coupons must
  // belong to the bill's client, whereas red packets are open to everyone.
  settling({ master, quanbao = [] }) {
    const usable = [...coupons.filter(({ ClientID }) => ClientID === master.ClientID), ...redPackets].filter(isUnused)
    for (const { QuanBaoNo, UseMoney } of quanbao) {
      const held = usable.find((one) => one.QuanBaoNo === QuanBaoNo)
      // A coupon worth 50 may pay 50 or less; 51 is refused with the same message as an unknown
      // number.
      if (!held || figure(UseMoney) > held.QuanBaoMoney) refuse(`券【${QuanBaoNo}】不存在或已使用`)
    }
  },
})

shopActions({
  TY01013: ({ ClientID }) => stillOpen('advance', ClientID),
  TY01002: ({ ClientID }) => stillOpen('prepayment', ClientID),
  WGV03012: ({ ClientID }) => coupons.filter((coupon) => coupon.ClientID === ClientID && isUnused(coupon)),
  // Looked up by number alone, since a red packet belongs to no client.
  WGV03009: ({ QuanBaoNo }) =>
    redPackets.find((packet) => packet.QuanBaoNo === QuanBaoNo && isUnused(packet)) ?? refuse('红包不存在或已使用'),
  HY02031({ CardID, password }) {
    if (usableCard(CardID).card.CardPass !== password) refuse('密码错误')
  },
})
