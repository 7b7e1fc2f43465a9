import { getDates } from '@shared/helpers/date'
import { stored } from '@shared/session/stored'
import { dialog } from '@shared/ui/dialog'
import type { WriteOff } from '@shop/bills/records'
import { blankItem, blankPart, type Repairer } from '@shop/pricing/records'
import { expect, test, vi } from 'vitest'
import { openTestShop } from '../../../tests/support/shopOptions'
import { acceptsOverAssignment } from './checks'
import { eHealthFault, notCompleted } from './eHealth'
import { nextMaintenance } from './head/head'
import { newServiceBill, type ServiceBill, type ServiceHead } from './records'
import { describeServiceBill, outgoing, returnBill, serviceBill, setPerf } from './serviceBill'

function billWith(head: object, lists?: Partial<ServiceBill>) {
  const bill = { ...newServiceBill(), ...lists }
  Object.assign(bill.master, head)
  return bill
}

test('flags and mileages change their form on the way in and out, and an order is written off only for its lines', () => {
  openTestShop()
  const WXWriteOff = ['kept', 'deleted'].map((DetailID) => ({ DetailID, OpBillNo: 'WX1' }) as WriteOff)
  const Part = [{ ...blankPart(), ID: 'kept', Amount: 2, UnitMultiple: 6 }]
  const master = { ID: 'bill', FlagGet: '1', FlagManageMoney: 0, ThisMileage: 0, SendPerson: null }
  const sent = { master: master as unknown as ServiceHead, Part, WXWriteOff, Item: undefined }
  const bill = { ...serviceBill.read(sent), flag: 2 as const }
  expect(bill).toMatchObject({
    master: { FlagGet: true, FlagManageMoney: false, ThisMileage: '', SendPerson: '' },
    Part: [{ OpBillType: 90200, OpBillNo: 'WX1', selected: true }],
    Item: [],
  })
  expect(outgoing(bill)).toMatchObject({
    master: { FlagGet: 1, FlagWashRequired: 0, ThisMileage: 0 },
    Part: [{ BaseUnitAmount: 12 }],
    WXWriteOff: [{ DetailID: 'kept', BillID: 'bill' }],
  })
})

test('only a new bill goes without the lists that its kind lacks', async () => {
  openTestShop()
  const save = vi.fn(async () => ({ BillNo: '' }))
  const kind = describeServiceBill({ right: 1, head: {}, lacks: ['Tool'], load: async () => ({}), save })
  await kind.save(kind.blank())
  expect(save).toHaveBeenLastCalledWith(expect.objectContaining({ Tool: undefined, Other: [] }), undefined)
  await kind.save({ ...kind.blank(), flag: 2 })
  expect(save).toHaveBeenLastCalledWith(expect.objectContaining({ Tool: [] }), undefined)
})

test('a new return says nothing of how the car is used, and one that does keeps it', () => {
  openTestShop()
  expect(outgoing(returnBill.blank()).master).not.toHaveProperty('NatureOfUse')
  const loaded = returnBill.read({ master: { ID: 'back', NatureOfUse: 1, FlagGet: true } as ServiceHead })
  expect(outgoing({ ...loaded, flag: 2 }).master).toMatchObject({ NatureOfUse: 1, FlagGet: 1 })
})

test('the commission follows the lines until it is audited', () => {
  openTestShop()
  const bill = billWith({}, { Part: [{ ...blankPart(), SellerNormPerf: 3 }] })
  setPerf(bill)
  expect(bill.master.NormPerfSum).toBe(3)
  Object.assign(bill.master, { FlagUnSettle: 1, AuditID: 'audit' })
  bill.Part = []
  setPerf(bill)
  expect(bill.master.NormPerfSum).toBe(3)
})

test('a shop that counts in whole yuan is also asked about a fraction of an hour too much', async () => {
  openTestShop({ 102002: '0' })
  const ask = vi.spyOn(dialog, 'confirm').mockResolvedValue(false)
  const Repairer = [0.7, 0.7].map((AssignManHour) => ({ ItemDetailID: 'oil', AssignManHour }) as Repairer)
  const bill = (ManHour: number) => billWith({}, { Item: [{ ...blankItem(), ID: 'oil', ManHour }], Repairer })
  expect(await acceptsOverAssignment(bill(1.4))).toBe(true)
  expect(await acceptsOverAssignment(bill(1))).toBe(false)
  expect(ask).toHaveBeenCalledOnce()
})

test.each([
  ['the days without a daily mileage', {}, 0, false, 15000, 90],
  ['the daily mileage', {}, 50, false, 15000, 100],
  ['no more than half a year', {}, 5, false, 15000, 182],
  ['the days where the shop wants them', { byDays: true }, 50, false, 15000, 90],
  ['a typed mileage', {}, 50, true, 12000, 40],
])('the next maintenance follows %s', (_, shop, perDay, typed, NextMainTainMileage, days) => {
  const { master } = billWith({ FlagInputNextMainTain: true, ThisMileage: '10000', NextMainTainMileage: 12000 })
  const steps = { kilometres: 5000, days: 90, mostDays: 182, byDays: false, ...shop }
  expect(nextMaintenance(master, steps, perDay, typed)).toEqual({
    NextMainTainMileage,
    NextMainTainDate: getDates(days),
  })
})

const COMPLETE = { CarVIN: 'V', CarCode: '浙A7M302', ThisMileage: 1, TroubleExplain: '异响', CarOilType: '汽油' }
const unbound = { Part: [{ ...blankPart(), PartName: '机油' }] }

test.each([
  ['', { CarVIN: '' }, {}, undefined],
  ['other', { CarCode: '浙A123456789' }, {}, '必须录入正确车牌号!'],
  ['other', { ThisMileage: '0' }, {}, '必须录入正确里程!'],
  ['other', { CarOilType: '' }, unbound, undefined],
  ['shanghai2021', {}, unbound, '商品：机油 必须绑定项目'],
  ['shanghai2021', {}, {}, '请先完成进厂'],
  ['shanghai2021', { FlagEHealth: 1 }, {}, '请先完成完工'],
  ['shanghai2021', { FlagEHealth: 2 }, {}, undefined],
  ['jiangsu', {}, { Item: [blankItem()] }, '维修项目工时大于0!'],
])('the archive of region "%s" judges %o', (region, head, lists, fault) => {
  openTestShop({ 400006: region })
  stored.loginMess.set({ EntName: '四字公司' } as Parameters<typeof stored.loginMess.set>[0])
  const found = eHealthFault(billWith({ ...COMPLETE, ...head }, lists), { stage: notCompleted })
  expect(found).toEqual(fault && expect.stringContaining(fault))
})
