// The pickers and editors that more than one of these screens opens.
import { put } from '@shared/helpers/records'
import { onPicked, openScreen } from '@shared/screens'
import { demandRight, Right } from '@shared/session/rights'
import { supplierScreens } from '@shop/suppliers/routes'
import type { BusinessTerms, ClientRow } from '@shop/ui/customers/records'
import { CUSTOMERS } from '@shop/ui/customers/rights'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { customerScreens } from './routes'

type InsurerField = 'ForceInsuranceCom' | 'BusiInsuranceCom'

export const pickSalesman = () =>
  openScreen(pickerScreens.operatorPicker, { isSelector: true, extra: '', paramName: 'operator' })

export const onLogisticsPicked = (terms: () => BusinessTerms) =>
  onPicked<typeof supplierScreens.logisticsList>({
    logistics: ({ ID, ClientName }) => put(terms(), { WuLiuClientID: ID, WuLiuClientName: ClientName }),
  })

export const pickInsurer = (extra: InsurerField) =>
  openScreen(supplierScreens.insurerSelector, { isSelector: true, paramName: 'insurer', extra })

export const onInsurerPicked = (take: (field: InsurerField, insurer: ClientRow) => unknown) =>
  onPicked<typeof supplierScreens.insurerSelector>({
    insurer: (insurer, { extra }) => take(extra as InsurerField, insurer),
  })

export const onSalesmanPicked = (terms: () => BusinessTerms) =>
  onPicked<typeof pickerScreens.operatorPicker>({ operator: ({ EmpID, EmpName }) => put(terms(), { EmpID, EmpName }) })

export const addCustomer = () => demandRight(CUSTOMERS, Right.add) && openScreen(customerScreens.clientEditor)
