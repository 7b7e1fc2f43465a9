/*
 * Pins how a maintenance item is drawn as a bar, when it is next due, and how typed numbers are
 * rounded.
 */
import { expect, test } from 'vitest'
import type { KeyItem } from '../records'
import { barOf, nextMaintenance, rounded } from './keyItem'

/**
 * The ID is filled by default because a bar at 0 with an empty ID is expected to have neither text
 * nor tone.
 */
const item = (fields: Partial<KeyItem>) => ({ ID: '1', ...fields }) as KeyItem

// The limits belong to the lower tone: 30 is already orange and 10 already red. Width stops at 100
// while the text still says 140%, and a negative rest fills the bar in red.
test.each([
  [{ MaintainKMPercent: '30.5' }, { width: 30.5, text: '30.5%', tone: 'green' }],
  [{ MaintainKMPercent: 30 }, { width: 30, text: '30%', tone: 'orange' }],
  [{ MaintainKMPercent: 10 }, { width: 10, text: '10%', tone: 'red' }],
  [{ MaintainKMPercent: 140 }, { width: 100, text: '140%', tone: 'green' }],
  [{ MaintainKMPercent: -5 }, { width: 100, text: '超期', tone: 'red' }],
  [
    { MaintainKMPercent: 0, ID: '' },
    { width: 0, text: '' },
  ],
  [
    { MaintainKMPercent: 50, MaintainKMPercentIsShowPercent: '' },
    { width: 50, text: '超期', tone: 'green' },
  ],
])('the bar of %j is %j', (fields, bar) => expect(barOf(item(fields), 'KM')).toEqual(bar))

// An item's own cycle wins over the general one: 300 + 200 = 500, but 300 + 500 = 800 when it is
// blank. A cycle of 0 days gives way to 30, and 30 days after 31 January 2024 is 1 March, as that
// February has 29.
test.each([
  [{ MaintainKM: '', LastMaintainTime: '2024-01-31' }, 800, '2024-03-01'],
  [{ MaintainKM: '200', LastMaintainTime: '' }, 500, ''],
])('the next maintenance after %j', (fields, NextMaintainKM, NextMaintainTime) => {
  const last = item({ LastMaintainKM: '300', ItemMaintainKM: 500, MaintainDay: 0, ItemMaintainDay: 30, ...fields })
  expect(nextMaintenance(last)).toEqual({ NextMaintainKM, NextMaintainTime })
})

test('an empty cycle becomes 0, but an empty last mileage stays missing', () => {
  const typed = item({ LastMaintainKM: '', MaintainDay: '', MaintainKM: '123.6' })
  expect(rounded(typed)).toEqual({ LastMaintainKM: '', MaintainDay: 0, MaintainKM: 124 })
})
