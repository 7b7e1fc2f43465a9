// The reservations that a service bill can be made from.
import { refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { collection } from '../../../core/world'
import { goodsLine, itemLine, numbered, ofCar } from '../books'
import { HEAD_OFFICE } from '../people'
import { shopActions } from '../server'

const reservations = collection(() => [
  {
    ...ofCar('浙A8K21F'),
    ...HEAD_OFFICE,
    ...{ ID: 'reservation-1', BillNo: 'YY0001', BillDate: daysAgo(-1, '10:00:00'), PersonName: '林晓雯' },
    ...{ OrderType: 1, OrderDate: daysAgo(-1, '10:00:00'), OrderDetail: '换机油机滤', BusinessCategory: '保养' },
  },
])

shopActions({
  FW02010: (query) => listPage(reservations, query),

  FW01001({ BillNo }) {
    const master = reservations.find((row) => row.BillNo === BillNo) ?? refuse('该预约单不存在或已被作废')
    const Part = numbered(master.ID, 'goods', [goodsLine('part-1', 1), goodsLine('part-16', 1)])
    return { flag: 2, master, Item: numbered(master.ID, 'item', [itemLine('item-1')]), Part, Other: [] }
  },

  JC10022: (query) => listPage([], query),
})
