// A service item between the server and the screens.
import { checkInputValue } from '@shared/helpers/numbers'
import { given, isOn, put } from '@shared/helpers/records'
import { NOT_SHARED } from '@shop/core/settings/sharing'
import { figure } from '@shop/pricing/rounding'
import { blankItem, filled, HOUR_FIELDS } from '../blanks'
import { commissionToServer } from '../commission'
import { changeBill } from '../part'
import type { ItemRates, ServiceItemRecord } from './records'

const RATES = [...HOUR_FIELDS, 'ItemPrice', 'ItemCost', 'ItemMoney'] as const

export const isWash = ({ ItemKind }: ServiceItemRecord) => ItemKind === '洗车'

/** A wash is charged by money, and only a wash can be the default wash. */
export function followKind(item: ServiceItemRecord) {
  if (isWash(item)) item.RecvMoneyType = '1'
  else item.FlagWashDefault = 0
}

/** By the hour, an item without hours or their price is free, whatever amount was typed for it. */
export function losesItsAmount(item: ServiceItemRecord) {
  const has = (fields: readonly (typeof RATES)[number][]) =>
    [item, item.itemEnt].some((rates) => fields.some((field) => figure(rates[field])))
  return item.RecvMoneyType === '0' && has(['ItemMoney']) && !(has(HOUR_FIELDS) && has(['ItemPrice']))
}

/** The rates that go along when one of the chain's is typed, until somebody types them, too. */
export function ratesThatFollow(opened: ServiceItemRecord) {
  // Bills are charged by the company's own rates, and those may be the chain's.
  const own = new Set<string>(
    RATES.filter((field) => figure(opened[field]) && figure(opened[field]) === figure(opened.itemEnt[field])),
  )
  // Cars of a class without hours would get the work for nothing.
  const unset = new Set<string>(HOUR_FIELDS.filter((field) => !figure(opened[field])))
  return {
    change(item: ServiceItemRecord, field: keyof ItemRates) {
      unset.delete(field)
      if (field.startsWith('ManHour')) put(item, filled([...unset], item[field]))
      if (own.has(field)) put(item.itemEnt, { [field]: item[field] })
    },
    keepOwn: (field: string) => own.delete(field),
  }
}

export function itemFromServer(reply: ServiceItemRecord): ServiceItemRecord {
  const blank = blankItem(reply.ID)
  const item: ServiceItemRecord = { ...blank, ...given(reply) }
  return {
    ...item,
    FlagShare: String(reply.FlagShare ?? NOT_SHARED),
    RecvMoneyType: String(item.RecvMoneyType),
    itemEnt: { ...blank.itemEnt, ...given(reply.itemEnt) },
  }
}

/** Changes the record that it is given. */
export function itemToServer(item: ServiceItemRecord): ServiceItemRecord {
  const { itemEnt } = item
  checkInputValue(item, [...RATES, 'MainTain', 'MaintainKM'])
  checkInputValue(itemEnt, [...RATES])
  commissionToServer(itemEnt)
  itemEnt.NotVipPoint = Number(isOn(itemEnt.NotVipPoint))
  return {
    ...item,
    FlagKey: isOn(item.FlagKey) ? '1' : '0',
    FlagWashDefault: Number(isOn(item.FlagWashDefault)),
    changeBill: changeBill(),
  }
}
