import type { BillKey } from '@shop/bills/records'
import { useCounter } from '../counter/useCounter'
import { saleBillApi } from '../saleApi'
import { saleBill } from './saleBill'
import { setCardInfo, setCustomer } from './saleHead'

export type Sale = ReturnType<typeof useSale>

/** The editor settles only what was paid by scan, and that uploads no trace codes. */
const editedSale = { ...saleBill, settle: (key: BillKey) => saleBillApi.saveBillInfo({ ...key, uploadVuzevUd: 0 }) }

export const useSale = (afterOpening: () => unknown) =>
  useCounter(editedSale, {
    lines: 'sale',
    setCustomer,
    setCardInfo,
    afterOpening,
    afterVoiding: (head) => (head.AuditID = ''),
  })
