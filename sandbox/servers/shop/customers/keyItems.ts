/*
 * Tracks when the key maintenance items of a car were last done and how much of each cycle is
 * left. KEY_ITEMS fixes the items and their default cycles, while recorded holds at most one entry
 * for each car and item. A query lays the recorded entry over a blank row for every item, so items
 * never recorded appear too. A change overwrites the entry with the same key.
 */
import dayjs from 'dayjs'
import type { QueryCondition } from '../../../../plugins/shared/server/listQuery'
import type { KeyItem, KeyItemChange } from '../../../../plugins/vezarizid/customers/records'
import type { CarHead } from '../../../../plugins/vezarizid/ui/customers/records'
import { refuse } from '../../../core/http'
import { daysAgo } from '../../../core/time'
import { collection, upsert } from '../../../core/world'
import { shopActions } from '../server'
import { carByPlate } from './cars'

export const KEY_ITEMS = (
  [
    ['更换机油机滤', 180, 5000],
    ['更换空气滤芯', 365, 10_000],
    ['更换刹车油', 730, 40_000],
    ['更换火花塞', 1095, 30_000],
    ['更换变速箱油', 1460, 60_000],
  ] as const
).map(([ItemName, ItemMaintainDay, ItemMaintainKM], index) => ({
  ItemID: `item-${index + 1}`,
  ItemCode: `BY00${index + 1}`,
  ItemName,
  ItemMaintainDay,
  ItemMaintainKM,
}))

/**
 * The key also serves as the entry's ID.
 */
const keyOf = ({ CarID, ItemID }: Pick<KeyItemChange, 'CarID' | 'ItemID'>) => `${CarID}-${ItemID}`

/**
 * The empty ID marks an item without a record, and keyItemsOf tests for it.
 */
const unrecorded = (CarID: string, item: (typeof KEY_ITEMS)[number]) => ({
  ...item,
  ID: '',
  CarID,
  LastMaintainTime: '',
  LastMaintainKM: '',
  MaintainDay: '',
  MaintainKM: '',
})

export const recorded = collection<KeyItemChange>(() =>
  [
    { days: 42, km: 47_100 },
    { days: 290, km: 40_300 },
    { days: 690, km: 21_000 },
    { days: 900, km: 15_000 },
  ].map(({ days, km }, index) => {
    // Samples and items are paired by position, so car-1 has records for the first four items and
    // none for the fifth.
    const row = unrecorded('car-1', KEY_ITEMS[index]!)
    return { ...row, ID: keyOf(row), LastMaintainTime: daysAgo(days), LastMaintainKM: km }
  }),
)

/**
 * 42 days of a 180-day cycle leave 77. An overdue item goes below zero: 400 days of 365 give -10.
 */
const percentLeft = (used: number, cycle: number) => Math.round(100 - (100 * used) / cycle)

function keyItemsOf(car: CarHead, mileage: number): KeyItem[] {
  return KEY_ITEMS.map((item) => {
    const blank = unrecorded(car.ID, item)
    // When nothing is recorded, spreading undefined adds nothing and the blank row remains.
    const row = { ...blank, ...recorded.find((one) => keyOf(one) === keyOf(blank)) }
    if (!row.ID) return { ...row, MaintainDayPercent: 0, MaintainKMPercent: 0 }
    const days = dayjs().diff(row.LastMaintainTime, 'day')
    // A cycle set for this car wins; an empty one turns into 0 and gives way to the item's
    // default.
    return {
      ...row,
      MaintainDayPercent: percentLeft(days, Number(row.MaintainDay) || item.ItemMaintainDay),
      MaintainKMPercent: percentLeft(
        mileage - Number(row.LastMaintainKM),
        Number(row.MaintainKM) || item.ItemMaintainKM,
      ),
    }
  })
}

shopActions({
  JC16025({ param }) {
    // Conditions become a lookup by field name. ThisMileage, if sent, replaces the car's last
    // known mileage.
    const asked = Object.fromEntries((param as QueryCondition[]).map(({ f, v }) => [f, String(v)]))
    const { master } = carByPlate(asked.CarCode ?? '') ?? refuse('未查询到车辆信息')
    return { rows: keyItemsOf(master, Number(asked.ThisMileage ?? master.MileageLast)) }
  },
  // The ID is derived again from car and item, whatever the client sent.
  JC16026: (change) =>
    void upsert(recorded, { ...(change as KeyItemChange), ID: keyOf(change as KeyItemChange) }, keyOf),
})
