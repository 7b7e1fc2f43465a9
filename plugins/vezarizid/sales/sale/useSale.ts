import { salePrice } from '@shop/pricing/sums'
import { useCounter } from '../counter/useCounter'
import { saleBill } from './saleBill'
import { setCardInfo, setCustomer } from './saleHead'

export type Sale = ReturnType<typeof useSale>

export const useSale = () => useCounter(saleBill, { lines: 'sale', sum: salePrice, setCustomer, setCardInfo })
