import { expect, test } from 'vitest'
import { readValue } from './values'

const moment = new Date(2026, 11, 27, 9, 5, 7)

test.each<[field: string, sent: unknown, value: unknown]>([
  ['BillDate', '2026-12-27 09:05:07', '2026-12-27 09:05:07'],
  ['BillDate', '2026-12-27T09:05:07', '2026-12-27 09:05:07'],
  ['BillDate', '2026-12-27 09:05:07.0', '2026-12-27 09:05:07'],
  ['BillDate', '2026/12/27 9:05:07', '2026-12-27 09:05:07'],
  ['BillDate', '2026-12-27T09:05', '2026-12-27 09:05'],
  ['BillDate', moment.toISOString(), '2026-12-27 09:05:07'],
  ['BillDate', moment.toISOString().replace('Z', '+0000'), '2026-12-27 09:05:07'],
  ['BillDate', `/Date(${+moment}+0800)/`, '2026-12-27 09:05:07'],
  ['createTime', +moment, '2026-12-27 09:05:07'],
  ['EndDate', '2026-01-05 00:00:00', '2026-01-05'],
  ['EndDate', `/Date(${+new Date(2026, 0, 5)})/`, '2026-01-05'],
  ['EndDate', '2026/1/5', '2026-01-05'],
  ['EndDate', '0001-01-01T00:00:00', null],
  ['EndDate', '1900-01-01 00:00:00', null],
  ['EndDate', '/Date(-62135596800000)/', null],
  ['FlagWashRequired', '0', 0],
  ['NeedAudit', '0', 0],
  ['Disabled', false, 0],
  ['FlagOver', 'True', 1],
  ['staus', '-1', -1],
  ['MileageDayAvg', '0.00', 0],
  ['total', '0', 0],
  ['PayMoney', 0.1 + 0.2, 0.3],
  ['PayMoney', '128.60000000000002', 128.6],
  ['PartCode', 'P0001   ', 'P0001'],
  ['clientId', 12, '12'],
  ['CarTypeID', 0, 0],
  ['Mobile', 13905710001, '13905710001'],
  // These only look like dates.
  ['payTime', '20261227090507', '20261227090507'],
  ['PartCode', '3000-1-12', '3000-1-12'],
  ['Memo', '2026-12-27 到期', '2026-12-27 到期'],
  ['BillRemark', '2026/12/27 9:05', '2026/12/27 9:05'],
  ['body', '2026/12/27 9:05', '2026/12/27 9:05'],
  ['Amount', 13905710001, 13905710001],
])('%s: %j is %j', (field, sent, value) => expect(readValue(field, sent)).toBe(value))
