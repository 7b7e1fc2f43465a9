import { applyCardType, priceByContents, setSellerPerf } from '@shop/lines/cards/openingBill'
import { expect, test } from 'vitest'
import { type CardDetail, type CardTypeData, newOpening } from '../records'
import { copyContents, lineDatesFault, rechargeByType, rechargeOf } from './rechargeBill'

const wash = { ID: 'w', ItemID: 'wash', ItemName: '洗车', Amount: 3, TaxInPrice: 20, TaxInMoney: 60, FlagNoLimit: 0 }

const typeWith = (terms: object, items: object[] = [wash]) =>
  ({ cardtype: { ID: 't', StandardSalePrice: 980, InitMoney: 1000, ...terms }, items }) as CardTypeData

test('a chosen type sells at its standard price until the contents change', () => {
  const bill = newOpening()
  applyCardType(bill, typeWith({ SellerPerfType: 1, SellerPerfTypeVal: 0.5 }))
  expect(bill.master.ShouldMoney).toBe(980)
  Object.assign(bill.master, { IncCardMoney: '100.5', BillCheapMoney: 10 })
  priceByContents(bill)
  setSellerPerf(bill.master)
  expect(bill.master).toMatchObject({ BillMoneySum: 160.5, ShouldMoney: 150.5, SellerActualPerf: 80.25 })
})

test('an end date goes with the type that gave it, and stays when the user picked it', () => {
  const bill = newOpening()
  bill.master.BeginDate = '2024-01-31'
  const end = applyCardType(bill, typeWith({ ValidMonth: 1 }, [{ ...wash, ValidMonth: 13 }]))
  expect([bill.master.EndDate, bill.Item[0]!.EndDate]).toEqual(['2024-02-29', '2025-02-28'])
  applyCardType(bill, typeWith({ ValidMonth: 0 }), end)
  expect(bill.master.EndDate).toBe('')
  bill.master.EndDate = '2030-01-01'
  applyCardType(bill, typeWith({ ValidMonth: 0 }), end)
  expect(bill.master.EndDate).toBe('2030-01-01')
})

const fromOpening: object = { IncCardMoney: 1000, BillMoneySum: 980, BillCheapMoney: 60, SellerActualPerf: 50 }
const recharge = (line: object = {}) =>
  rechargeOf({
    card: { ID: 'card', CurrMoney: 70, ...fromOpening },
    cardItems: [{ ...wash, Amount: 5, ...line }],
    cardCars: [] as CardDetail['cardCars'],
  } as CardDetail)

test('a recharge by type sets the count of the same content, adds one at another price in front, and may be repeated', () => {
  const bill = recharge()
  expect(bill.master).toMatchObject({
    CardID: 'card',
    BeforeCardMoney: 70,
    IncCardMoney: 0,
    BillMoneySum: 0,
    BillCheapMoney: 0,
    SellerActualPerf: 0,
  })
  expect(bill.master.ID).not.toBe('card')

  const loaded = copyContents(bill)
  const type = typeWith({}, [wash, { ...wash, Amount: 1, TaxInPrice: 25 }])
  rechargeByType(bill, loaded, type)
  rechargeByType(bill, loaded, type)
  expect(bill.Item).toMatchObject([
    { FlagOld: 0, BeforeAmount: 0, Amount: 1, TaxInMoney: 25 },
    { FlagOld: 1, BeforeAmount: 5, Amount: 3, TaxInMoney: 60 },
  ])
  expect(bill.master.BillMoneySum).toBe(1085)
})

test.each([
  ['2024-05-01', '洗车的开始日期不能大于结束日期'],
  ['2024-05-02', undefined],
  ['', undefined],
])('a content that starts on 2 May and ends on "%s": %s', (EndDate, fault) => {
  expect(lineDatesFault(recharge({ StartDate: '2024-05-02', EndDate }))).toBe(fault)
})
