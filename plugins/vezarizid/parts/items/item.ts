// A service item between the server and the screens.
import { checkInputValue } from '@shared/helpers/numbers'
import { given, isOn } from '@shared/helpers/records'
import { NOT_SHARED } from '@shop/core/settings/sharing'
import { blankItem, HOUR_FIELDS } from '../blanks'
import { commissionToServer } from '../commission'
import { changeBill } from '../part'
import type { ServiceItemRecord } from './records'

const RATES = [...HOUR_FIELDS, 'ItemPrice', 'ItemCost', 'ItemMoney'] as const

export const isWash = ({ ItemKind }: ServiceItemRecord) => ItemKind === '洗车'

/** A wash is charged by money, and only a wash can be the default wash. */
export function followKind(item: ServiceItemRecord) {
  if (isWash(item)) item.RecvMoneyType = '1'
  else item.FlagWashDefault = 0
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
