import type { Objection } from '@shared/ui/form/refusal'
import { Source } from '@shop/pricing/lineKinds'

/** What was ordered on a platform is booked as it was ordered. */
const LOCKS = {
  [Source.sourcingOrder]: {
    add: 'Partavo订单不可添加商品',
    remove: 'Partavo订单不可删除商品',
    buyForCar: 'Partavo订单不能使用专车专采',
    serviceBill: 'Partavo订单不能选择服务单号',
    price: 'Partavo订单不能修改价格',
    referPrice: 'Partavo订单商品不能修改价格',
    pastPrice: 'Partavo订单商品不能修改价格',
    pastLines: 'Partavo订单不可添加商品',
  },
  [Source.mallOrder]: {
    add: '商城订单不可添加商品',
    remove: '商城订单不可删除商品',
    buyForCar: '商城订单不可添加商品',
    serviceBill: undefined,
    price: '商城订单不能修改价格',
    referPrice: '商城订单商品不能修改价格',
    pastPrice: '商城订单不能更改商品价格',
    pastLines: '商城订单不能导入商品',
  },
}

type Deed = keyof (typeof LOCKS)[keyof typeof LOCKS]
export type Sourced = { OpBillType?: number | string }

export const sourceOf = (...records: (Sourced | undefined)[]) =>
  records.map((record) => Number(record?.OpBillType)).find((type): type is keyof typeof LOCKS => type in LOCKS)

export function lock(head: Sourced, deed: Deed, line?: Sourced): Objection {
  const source = sourceOf(head, line)
  return source && LOCKS[source][deed]
}
