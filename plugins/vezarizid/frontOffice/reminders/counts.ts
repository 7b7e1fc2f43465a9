// What the overview asks, for the whole shop or for one customer.
import { formatDate, getDates } from '@shared/helpers/date'
import { where } from '@shared/server/listQuery'
import { ownCompany } from '@shared/session/operator'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { kfManagerApi } from '@shop/chat/kfManagerApi'
import { customerWith } from '@shop/customers/clientApi'
import { warnApi } from '../warnApi'
import {
  CHECK_ITEMS,
  daysOf,
  FOLLOW_UP,
  KEY_ITEMS,
  KINDS,
  loadReminders,
  MEMBER_CARDS,
  type ReminderKind,
} from './kinds'
import type { ReminderQuery } from './records'

const ofCompany = () => where('EntInnerCode', '=', ownCompany())
const lacksCars = ({ about }: ReminderKind) => about === 'car' && stored.ProductVersion.get() === 'delmora'

export const shownKinds = (forCustomer: boolean) =>
  KINDS.filter(
    (kind) =>
      !lacksCars(kind) &&
      !(kind.type === MEMBER_CARDS && stored.ProductVersion.get() === 'garviolt') &&
      !(forCustomer && kind.about === 'stock'),
  )

/** Also the kinds that the edition does not show. */
export const countedForCustomer = () =>
  KINDS.filter((kind) => kind.type !== KEY_ITEMS && kind.about !== 'stock' && !lacksCars(kind))

export function overviewMask() {
  const isCounted = (kind: ReminderKind) =>
    getUserRight(kind.right, Right.open) && (kind.type === KEY_ITEMS || !lacksCars(kind))
  return KINDS.filter(isCounted).reduce((mask, { bit }) => (bit ? mask + 2 ** bit : mask), 0)
}

export async function countShop() {
  const param = [
    ofCompany(),
    where('BegDate', '>=', formatDate(), 'date'),
    where('EndDate', '=', getDates(30), 'date'),
    where('DeadLine', '=', 30, 'date'),
  ]
  return (await warnApi.getWarnAll({ param, num: overviewMask() }, true)).rows
}

function fromToday(kind: ReminderKind) {
  const { field = 'EndDate', dayLonger } = kind.window ?? {}
  const start = where(field, '>=', formatDate(), 'date')
  if (!kind.window) return [start]
  if (kind.type === FOLLOW_UP) return [start, where(field, '<=', getDates(daysOf(kind)), 'date')]
  return [start, where(field, dayLonger ? '<=' : '<', getDates(daysOf(kind) + 1), 'date')]
}

export function countQuery(kind: ReminderKind, ClientCode?: string): ReminderQuery {
  const { orderby = '', flag } = kind.query
  const param = [...fromToday(kind), ofCompany()]
  if (ClientCode) param.push(where('ClientCode', '=', ClientCode))
  if (kind.warntype !== undefined) param.push(where('warntype', '=', kind.warntype, 'int'))
  if (kind.about === 'debt') param.push(where('DeadLine', '=', daysOf(kind), 'int'))
  const pageNumber = kind.type === CHECK_ITEMS ? 0 : undefined
  return { param, orderby, flag, pageSize: -1, pageIndex: 1, pageNumber, FirstTime: 0 }
}

/** The busy sign shows only for the kinds that staff handle one by one. */
export const countKind = async (kind: ReminderKind, ClientCode?: string) =>
  (await loadReminders(kind, countQuery(kind, ClientCode), !!kind.handling)).total

/** The customer whom the steward knows as this car owner. */
export async function codeOfOwner(carOwnerId: string) {
  const owner = await kfManagerApi.getCarOwner2({ carOwnerId })
  return (await customerWith(owner?.mobile, {}))?.ClientCode
}
