import type { FormField } from '@shared/ui/form/fields'
import OtCashbankSelector from './OtCashbankSelector.vue'

interface Paying {
  CashBankCode?: string
  SettleName?: string
  EntInnerCode?: string
}

/** A head's account, among those of its company and its settle way. */
export const accountField = <Head extends Paying>(label = '结算账号'): FormField<Head> => ({
  field: 'CashBankCode',
  label,
  control: OtCashbankSelector,
  props: ({ SettleName, EntInnerCode }) => ({ settleName: SettleName, EntInnerCode }),
})
