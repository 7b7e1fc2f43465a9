/*
 * Pins the conditions of the partner picker by writing each as field, operator and value in one
 * text, so their order counts as well.
 */
import type { PartnerTypeNode } from '@shop/ui/customers/partnerTypes'
import { expect, test } from 'vitest'
import { pickerConditions } from './conditions'

/**
 * Expected wherever the node names no partner kind of its own.
 */
const BUYERS = 'AccountDirection=1 AccountDirection=3 ClientKind<>3 ClientKind<>4'

// The id filters by type only when the node has no field: '002' does, while 1 under 'asent' does
// not.
test.each<[Partial<PartnerTypeNode> | undefined, string]>([
  [undefined, `asent=0 ${BUYERS} Disabled=0`],
  [{ id: 0 }, `asent=0 ${BUYERS} Disabled=0`],
  [{ id: '002' }, `asent=0 ${BUYERS} Disabled=0 TypeInnerCode=002`],
  [{ id: 1, field: 'asent' }, `asent=1 ${BUYERS} Disabled=0`],
  [{ id: -1, field: 'wuliu' }, 'asent=0 ClientKind=3 Disabled=0'],
  [{ id: 2, field: 'baoxian' }, 'asent=0 ClientKind=4 Disabled=0'],
])('the picker under the node %o asks for "%s"', (node, asked) => {
  const conditions = pickerConditions(node).map(({ f, o, v }) => f + o + v)
  expect(conditions.join(' ')).toBe(asked)
})
