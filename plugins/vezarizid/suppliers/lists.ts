import { type AnyScreen, openScreen } from '@shared/screens'
import { type QueryCondition, where } from '@shared/server/listQuery'
import { demandRight, Right } from '@shared/session/rights'
import type { PartnerTypeNode } from '@shop/ui/customers/partnerTypes'
import { insurerApi } from './insurerApi'

const CLIENT_KIND = { supplier: '2', wuliu: '3', baoxian: '4' }

const ofKind = (kind: keyof typeof CLIENT_KIND) => where('ClientKind', '=', CLIENT_KIND[kind], 'int')
const inUse = where('Disabled', '=', '0', 'int')
const withSubTypes = (type?: PartnerTypeNode) => (type ? [where('TypeInnerCode', '_%', type.id)] : [])

export const NAME_OR_CONTACT = ['ClientName, ClientNameSpell, ClientCode, c.Mobile, c.LinkMan']

/** Includes disabled suppliers. */
export const supplierConditions = (type?: PartnerTypeNode) => [ofKind('supplier'), ...withSubTypes(type)]

export const logisticsConditions = (type?: PartnerTypeNode) => [
  ofKind('wuliu'),
  where('asent', '=', '0', 'int'),
  inUse,
  ...withSubTypes(type),
]

/** What the insurers' list and their picker share. */
export const insurers = {
  title: '保险公司',
  load: insurerApi.getInsurnceList,
  search: ['ClientName, ClientCode'],
  query: { orderby: '' },
  conditionsOf: () => [ofKind('baoxian')],
}

/** Everybody who sells to the shop. The server joins two "=" on one field by "or". */
const SELLERS = [
  where('AccountDirection', '=', '2', 'int'),
  where('AccountDirection', '=', '3', 'int'),
  where('ClientKind', '<>', CLIENT_KIND.wuliu, 'int'),
  where('ClientKind', '<>', CLIENT_KIND.baoxian, 'int'),
]

/** A type without its sub-types. The root of the types has the id 0. */
export const pickerConditions = ({ id, field }: Partial<PartnerTypeNode> = {}): QueryCondition[] => [
  where('asent', '=', field === 'asent' ? 1 : 0),
  inUse,
  ...(field && field !== 'asent' ? [ofKind(field)] : SELLERS),
  ...(id && !field ? [where('TypeInnerCode', '=', id)] : []),
]

export const adder = (right: number, editor: AnyScreen) => () => demandRight(right, Right.add) && openScreen(editor)
