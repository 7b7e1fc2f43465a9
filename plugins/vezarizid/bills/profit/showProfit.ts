import { showPopup } from '@shared/ui/frame/showPopup'
import BillGainMoney from './BillGainMoney.vue'
import type { ProfitRow } from './records'

export const showProfit = (list: ProfitRow[]) => showPopup(BillGainMoney, { list })
