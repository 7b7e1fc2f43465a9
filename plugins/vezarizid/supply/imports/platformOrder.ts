import { put, sameId } from '@shared/helpers/records'
import { useLoad } from '@shared/helpers/async'
import { useScreen } from '@shared/screens'
import { where } from '@shared/server/listQuery'
import { toast } from '@shared/ui/toast'
import { mayImport } from '@shop/bills/orderTaken'
import { computed } from 'vue'
import { orderImportApi } from '../orderImportApi'
import type { MatchedOrder, PartyTie, PlatformOrder, PlatformOrderLine } from '../records'
import { useTiePickers, type ShownLine } from './matching'

export async function tieParty(order: PlatformOrder, { ClientID, ClientCode, ClientName }: Required<PartyTie>) {
  await orderImportApi.getCliMatch({ ID: order.ID, ClientID })
  put(order, { YunClientID: ClientID, YunClientCode: ClientCode, YunClientName: ClientName })
}

/** The platform offers an order until it is imported. */
async function isOffered({ ID, BillNo }: PlatformOrder, billType: number) {
  const param = [where('FlagImport', '=', 0, 'int'), where('BillType', '=', billType), where('BillNo', '%_%', BillNo)]
  const { rows } = await orderImportApi.getGYLList({ param, pageIndex: 1, pageSize: 10, orderBy: '' })
  return rows.some((order) => sameId(order.ID, ID))
}

const shown = (line: PlatformOrderLine): ShownLine => ({
  name: line.PartName,
  code: line.PartCode,
  price: line.TaxInPrice,
  amount: line.Amount,
  money: line.TaxInMoney,
  isMatched: !!line.YunPartID,
  local: { PartName: line.YunPartName, PartCode: line.YunPartCode },
})

/** The handed order with its lines. `matching` is for `MatchScreen`. */
export function usePlatformOrder() {
  const screen = useScreen<{ item: PlatformOrder }>()
  const order = screen.needed('item')
  const { pickPart } = useTiePickers()
  const loader = useLoad(async () => order && orderImportApi.getGYLDetail({ ID: order.ID }))
  const lines = computed(() => loader.data ?? [])

  const onTap = (line: PlatformOrderLine) =>
    pickPart(async ({ PartID, PartCode, PartName }) => {
      put(line, { YunPartID: PartID, YunPartCode: PartCode, YunPartName: PartName })
      await orderImportApi.getPartMatch({ ID: line.ID, PartID })
      toast.info('操作成功')
    })

  /** Two steps back, past the list of orders, to the bill's editor. */
  async function handOver(paramName: string, billType: number) {
    const item: MatchedOrder = { order: order!, lines: lines.value }
    if (await mayImport(screen, order!.ID, () => isOffered(order!, billType)))
      await screen.handBack({ paramName, item }, 2)
  }

  return { order, lines, handOver, matching: { title: '商品详情', loader, shown, onTap } }
}
