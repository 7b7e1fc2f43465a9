import { afterEach, expect, test, vi } from 'vitest'
import { serverAnswers, shopSession } from '../../../../tests/support/wire'
import type { ClientRecord } from '../customers/records'
import { arrivalOf, contactOf } from './billCar'
import { flattenParty } from './billParty'
import { checkCar } from './carChecks'

afterEach(() => void vi.useRealTimers())

const row = { CarID: 'car-1', CarCode: '浙A1' }

test.each([
  [
    { paramName: 'selectCar', item: row },
    { row, plate: '浙A1', checked: true },
  ],
  [
    { paramName: 'zbwx', item: [], info: row },
    { row, plate: '浙A1', checked: true },
  ],
  [
    { paramName: 'carDetail', item: { carCode: '浙A1' } },
    { plate: '浙A1', checked: true },
  ],
  [
    { paramName: 'repairEditCar', item: { carCode: '浙A1' } },
    { plate: '浙A1', isEdit: true },
  ],
  [{ paramName: 'examination', item: { carInfo: row } }, { plate: '浙A1' }],
  [{ paramName: 'repairAddCar', carCode: '浙A1' }, undefined],
  [{ paramName: 'selectCar' }, undefined],
  [{ paramName: 'operator', item: row }, undefined],
])('the hand-back %j brings %j', (handed, arrival) => expect(arrivalOf(handed)).toEqual(arrival))

test.each([
  [[{ LinkMan: '司机', Mobile: '2' }], '司机', '2'],
  [[], '', '1'],
  [undefined, '车队', '1'],
])('with the contacts %j the line reads %j %j', (Links, name, mobile) =>
  expect(contactOf({ Links, ClientLinkMan: '', ClientName: '车队', ClientMobile: '1' })).toEqual({ name, mobile }),
)

const [IN_SHOP, ADVICE] = ['监测到车辆【浙A1】已在厂', '上次维修建议：换胎']
const FOUND = {
  FW02010: { rows: [{}] },
  FW02043: [{}],
  FW04005: { VisitSuggestion: '满意', ServiceSuggestion: '换胎' },
}

test.each([
  ['in the shop', 'repair', {}, ['reserved', IN_SHOP], [ADVICE], true],
  ['not in the shop', 'majorRepair', { FW02010: { rows: [] }, FW02043: [] }, [ADVICE], [], true],
  ['on a return bill', 'serviceChargeback', {}, [], [], true],
  ['whose reservations fail', 'repair', { FW02010: undefined }, [IN_SHOP], [ADVICE], true],
  ['whose open bills fail', 'repair', { FW02043: undefined }, ['reserved'], [], false],
])('the checks of a car %s', async (_, billType, replies, atOnce, later, hasSuggestions) => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  shopSession()
  serverAnswers(({ body }) => {
    const data = { ...FOUND, ...replies }[JSON.parse(body).action as keyof typeof FOUND]
    return { code: data ? 0 : 1, data }
  })
  const told: string[] = []
  const listener = { onReservation: () => told.push('reserved'), onNotice: (text: string) => told.push(text) }

  const suggestions = await checkCar({ CarCode: '浙A1' }, billType, listener).catch(() => undefined)
  expect(suggestions).toEqual(hasSuggestions ? { BeforeVisit: '满意', BeforeSuggestion: '换胎' } : undefined)
  await vi.advanceTimersByTimeAsync(1499)
  expect(told.splice(0).sort()).toEqual(atOnce)
  await vi.advanceTimersByTimeAsync(1)
  expect(told).toEqual(later)
})

test('a flat party has its terms and balances on top, but keeps its own company, and has its lists twice', () => {
  const elsewhere = { ClientID: 'c', EntInnerCode: 'branch' }
  const [links, shared] = [[{ LinkMan: '甲' }], [{ EntCode: 'HZ02' }]]
  const flat = flattenParty({
    master: { ID: 'c', EntInnerCode: 'head', OpenID: 'wx', MainOpenID: 'main' },
    clientd: { ...elsewhere, SettleType: '挂账' },
    clientinit: { ...elsewhere, AutoID: 7, InitRecvMoney: 120 },
    ...{ links, shared },
  } as ClientRecord)

  const head = { EntInnerCode: 'head', SettleType: '挂账', InitRecvMoney: 120 }
  expect(flat).toMatchObject({ ...head, master: head, ClientOpenID: 'wx', ClientMainOpenID: 'main', selected: true })
  expect(flat).toMatchObject({ links, Links: links, shared, ShareD: shared, Clientd: elsewhere })
  expect(flat).not.toHaveProperty('AutoID')
})
