import { useCounter } from '../counter/useCounter'
import { saleBill } from './saleBill'
import { setCardInfo, setCustomer } from './saleHead'

export type Sale = ReturnType<typeof useSale>

export const useSale = (afterOpening: () => unknown) =>
  useCounter(saleBill, { lines: 'sale', setCustomer, setCardInfo, afterOpening })
