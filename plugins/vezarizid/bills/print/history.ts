import { openScreen } from '@shared/screens'
import { refuse } from '@shared/ui/form/refusal'
import { settleScreens } from '@shop/settle/routes'
import type { BillKey } from '../records'

export const openPrintHistory = ({ ID, BillNo }: BillKey) =>
  BillNo ? openScreen(settleScreens.printHistory, { BillID: ID }) : refuse('您还没有打印记录')
