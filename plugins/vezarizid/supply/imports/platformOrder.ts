import { useLoad } from '@shared/helpers/async'
import { put } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { toast } from '@shared/ui/toast'
import { computed } from 'vue'
import { orderImportApi } from '../orderImportApi'
import type { MatchedOrder, PartyTie, PlatformOrder, PlatformOrderLine } from '../records'
import { handedOrder, type ShownLine, useTiePickers } from './matching'

export async function tieParty(order: PlatformOrder, { ClientID, ClientCode, ClientName }: Required<PartyTie>) {
  await orderImportApi.getCliMatch({ ID: order.ID, ClientID })
  put(order, { YunClientID: ClientID, YunClientCode: ClientCode, YunClientName: ClientName })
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
  const order = handedOrder(screen.needed('item'))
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
  function handOver(paramName: string) {
    const item: MatchedOrder = { order: order!, lines: lines.value }
    return screen.handBack({ paramName, item }, 2)
  }

  return { order, lines, handOver, matching: { title: '商品详情', loader, shown, onTap } }
}
