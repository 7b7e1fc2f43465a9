// The year review, and the bills that came over from the shop's former system.
import { grouped } from '../../../core/grouped'
import type { Fields } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { goodsOf, sum } from '../books'
import { cars } from '../customers/cars'
import { partners } from '../customers/partners'
import { shopActions } from '../server'
import { billsIn, businessIn, countCars, outputOf, SALE } from './business'
import { byCategory, reservationFigures } from './management'
import { technicianReport } from './performance'
import { incomeStatement, stockStatement } from './statements'

/**
 * Turns a year into the date conditions that the reports here filter by. The upper bound is the
 * first day of the next year, itself excluded, so a bill of 2023-12-31 18:00 still falls into
 * 2023. Year has to be a number: with a string, Year + 1 would append a digit.
 */
const inYear = ({ Year, EntInnerCode = '' }: Fields) => ({
  param: [
    { f: 'BillDate', o: '>=', v: `${Year}-01-01` },
    { f: 'BillDate', o: '<', v: `${Year + 1}-01-01` },
    { f: 'EntInnerCode', o: '=', v: EntInnerCode },
  ],
})

/**
 * Sorts the array it is given, largest first, so a caller must pass one of its own; here each
 * passes a list fresh from map. With fewer rows than places, all of them come back.
 */
const best = <Row extends Fields>(rows: Row[], field: string, places: number) =>
  rows.sort((a, b) => b[field] - a[field]).slice(0, places)

const bestGoods = (type: number) => (year: Fields) => {
  // Lines are added up by the part's name, so two parts that share a name make one row.
  const byPart = grouped(billsIn(inYear(year), type).flatMap(goodsOf), (line) => line.PartName)
  return {
    rows: best(
      byPart.map(([PartName, lines]) => ({ PartName, TaxInMoney: sum(lines, (line) => line.TaxInMoney) })),
      'TaxInMoney',
      3,
    ),
  }
}

/**
 * startsWith turns the numeric year into text, so 2023 matches '2023-05-01'. A record without a
 * date reads 'undefined' and is not counted.
 */
const filedIn = (records: { master: Fields }[], { Year }: Fields) =>
  records.filter(({ master }) => String(master.CreateDate).startsWith(Year)).length

const OIL_CHANGE = {
  items: [{ ItemName: '更换机油机滤', ItemCode: 'BY001', ManHour: 0.5, TaxInMoney: 80, CostPrice: 0, CostMoney: 0 }],
  parts: [
    { PartName: '全合成机油 5W-30', PartCode: 'JY001', Amount: 1, TaxInMoney: 368, PartBrand: '远行', PartSpec: '4L' },
  ],
}
const ALIGNMENT = {
  items: [{ ItemName: '四轮定位', ItemCode: 'LT003', ManHour: 1, TaxInMoney: 180, CostPrice: 0, CostMoney: 0 }],
  parts: [],
}

const migrated = () =>
  cars.slice(0, 14).map(({ master }, place) => {
    // place runs from 0 to at most 13, so the days go from 28 down to 15 and fill two digits in
    // both the date and the BillNo. Places 0, 3, 6, 9 and 12 are alignments worth 180, the others
    // oil changes worth 80 + 368 = 448.
    const [lines, day] = [place % 3 ? OIL_CHANGE : ALIGNMENT, `2022-11-${28 - place}`]
    return {
      ...lines,
      BillNo: `WX2211${28 - place}01`,
      CarCode: master.CarCode,
      MainRepairer: '王建国',
      BusinessCategory: place % 3 ? '保养' : '轮胎',
      RecvMoneySum: sum<Fields>([...lines.items, ...lines.parts], (line) => line.TaxInMoney),
      BillDate: `${day} 09:30:00`,
      BillSettleTime: `${day} 11:00:00`,
      ThisMileage: 12_000 + 1_730 * place,
    }
  })

shopActions({
  BB02001(year) {
    const business = businessIn(inYear(year))
    // The sandbox knows no other shops to compare with.
    return {
      kehu: { cishu: countCars(business), renshu: new Set(business.map((row) => row.ClientID)).size },
      kucun: '',
      shouru: 0,
    }
  },
  BB02002(year) {
    // Gives one row per key with both money and number of cars, so the days and the customers can
    // be ranked by different fields of the same kind of row.
    const by = (key: (row: Fields) => string) =>
      grouped(businessIn(inYear(year)), key).map(([name, rows]) => ({
        name,
        Money: outputOf(rows).Worth,
        SettleCount: countCars(rows),
      }))
    const [busiest] = best(
      by((row) => row.BillDate.slice(0, 10)),
      'SettleCount',
      1,
    )
    // Grouped by name and not by ID: customers of the same name share one place.
    const ClientTop10 = best(
      by((row) => row.ClientName),
      'Money',
      10,
    ).map(({ name, Money }) => ({ ClientName: name, Money }))
    // A year without business has no busiest day, and reading its name would throw, so
    // BusyDateInfo stays undefined then.
    return { BusyDateInfo: busiest && { ...busiest, BillDate: busiest.name }, ClientTop10 }
  },
  BB02004: (year) => stockStatement(inYear(year)).lines,
  BB02005: (year) => incomeStatement(inYear(year)).lines,
  BB02007: (year) => byCategory(inYear(year)),
  BB02008: (year) => ({ ClientCount: filedIn([...partners.values()], year), CarCount: filedIn(cars, year) }),
  BB02011: bestGoods(SALE),
  BB02012: bestGoods(10102),
  BB02013: (year) => reservationFigures(inYear(year)),
  BB02014: (year) => ({ rows: technicianReport(inYear(year)).rows.filter(({ Kind }) => Kind === 1) }),

  // Its list names the last day by its bare date.
  FW11004: (query) =>
    listPage(migrated(), {
      ...query,
      param: (query.param as Fields[]).map((one) => (one.o === '<=' ? { ...one, v: `${one.v} 23:59:59` } : one)),
    }),
  FW11005: ({ BillNo }) => migrated().find((bill) => bill.BillNo === BillNo) ?? {},
})
