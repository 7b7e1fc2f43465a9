import { addYear, formatDate } from '@shared/helpers/date'
import { useScreen } from '@shared/screens'
import { between, type ListQuery, type Page, where } from '@shared/server/listQuery'
import type { DateRange } from '@shared/ui/dates/period'
import { figure } from '@shop/pricing/rounding'
import { computed, ref } from 'vue'
import type { SourceBill } from '../records'

/** Two decimals whatever the shop's precision; halves go up, also below zero. */
export const keepTwo = (money: unknown) => (Math.round(Number((figure(money) * 100).toFixed(6))) / 100).toFixed(2)

/** A party's open entries of the last year, all at once: the properties of their list and of its date bar. */
export function useSources(ask: (query: Pick<ListQuery, 'param'>) => Promise<Page<SourceBill>>) {
  const { clientid = '', entcode } = useScreen<{ clientid: string; entcode: string }>().query
  const range = ref<DateRange>({ beginTime: formatDate(addYear(new Date(), -1)), endTime: formatDate() })

  async function load({ param }: ListQuery): Promise<Page<SourceBill>> {
    const { rows } = await ask({ param })
    return { rows: rows.map((row) => ({ ...row, RemainMoney: keepTwo(row.RemainMoney) })), total: rows.length }
  }

  return {
    list: computed(() => ({
      title: '单据选择',
      load,
      conditions: [
        where('ClientID', '=', clientid),
        ...(entcode ? [where('EntInnerCode', '=', entcode)] : []),
        ...between('OpBillDate', range.value.beginTime, range.value.endTime, 'datetime'),
      ],
    })),
    dateBar: computed(() => ({
      name: '单据日期',
      mBeginDate: range.value.beginTime,
      mEndDate: range.value.endTime,
      onOnChoose: (chosen: DateRange) => (range.value = chosen),
    })),
  }
}
