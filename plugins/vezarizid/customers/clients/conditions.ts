import { type QueryCondition, where } from '@shared/server/listQuery'
import type { PartnerTypeNode } from '@shop/ui/customers/partnerTypes'

const CLIENT_KIND = { customer: '1', wuliu: '3', baoxian: '4' }

/** Includes disabled customers, and the sub-types of a type. */
export const listConditions = (type?: PartnerTypeNode): QueryCondition[] => [
  where('ClientKind', '=', CLIENT_KIND.customer, 'int'),
  ...(type ? [where('TypeInnerCode', '_%', type.id)] : []),
]

/** Everybody who buys from the shop. The server joins two "=" on one field by "or". */
const BUYERS = [
  where('AccountDirection', '=', '1', 'int'),
  where('AccountDirection', '=', '3', 'int'),
  where('ClientKind', '<>', CLIENT_KIND.wuliu, 'int'),
  where('ClientKind', '<>', CLIENT_KIND.baoxian, 'int'),
]

/** Partners in use, and a type without its sub-types. The root of the types has the id 0. */
export function pickerConditions({ id, field }: Partial<PartnerTypeNode> = {}): QueryCondition[] {
  const kind = field && field !== 'asent' && CLIENT_KIND[field]
  return [
    where('asent', '=', field === 'asent' ? 1 : 0, 'int'),
    ...(kind ? [where('ClientKind', '=', kind, 'int')] : BUYERS),
    where('Disabled', '=', 0, 'int'),
    ...(id && !field ? [where('TypeInnerCode', '=', id)] : []),
  ]
}
