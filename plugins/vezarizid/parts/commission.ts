import { checkInputValue } from '@shared/helpers/numbers'
import { put } from '@shared/helpers/records'
import type { FormField } from '@shared/ui/form/fields'
import type { Category, CommissionTerms } from './records'

const [NONE, FIXED] = [-1, 0]
const KINDS = ['按固定金额提成', '按售价提成', '按毛利提成', '按分配金额提成'].map((text, value) => ({ text, value }))

function rows(who: 'Seller' | 'Worker', deed: string, kinds: typeof KINDS): FormField<CommissionTerms>[] {
  const [kind, field] = [`${who}PerfType`, `${who}PerfTypeVal`] as const
  const isFixed = (terms: CommissionTerms) => String(terms[kind]) === String(FIXED)
  return [
    {
      field: kind,
      label: `${deed}提成方式`,
      options: [{ text: '不提成', value: NONE }, ...kinds],
      text: (terms) => kinds.find(({ value }) => String(value) === String(terms[kind]))?.text ?? '-',
      props: (terms) => ({
        'onUpdate:modelValue': (chosen: number) =>
          String(chosen) !== String(terms[kind]) && put(terms, { [kind]: chosen, [field]: 0 }),
      }),
    },
    { field, label: `${deed}提成金额`, control: 'number', when: isFixed },
    { field, label: `${deed}提成比例`, control: 'number', when: (terms) => !isFixed(terms) },
  ]
}

// Only a technician is allotted a share of the money.
const sellerRows = rows('Seller', '销售', KINDS.slice(0, 3))
export const partCommissionFields = [...sellerRows, ...rows('Worker', '领料', KINDS.slice(0, 3))]
export const itemCommissionFields = [...sellerRows, ...rows('Worker', '施工', KINDS)]

export const commissionOf = (category: Category): CommissionTerms => ({
  SellerPerfType: category.SellerPerfType ?? NONE,
  SellerPerfTypeVal: Number(category.SellerPerfTypeVal ?? 0),
  WorkerPerfType: category.WorkerPerfType ?? NONE,
  WorkerPerfTypeVal: Number(category.WorkerPerfTypeVal ?? 0),
})

export function commissionToServer(terms: CommissionTerms) {
  checkInputValue(terms, ['SellerPerfTypeVal', 'WorkerPerfTypeVal'])
  for (const kind of ['SellerPerfType', 'WorkerPerfType'] as const)
    terms[kind] = parseInt(String(terms[kind] ?? '') || String(NONE))
}
