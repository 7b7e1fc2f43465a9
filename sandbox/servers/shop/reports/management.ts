// The owner's figures: by period, company, business category and car.
import dayjs from 'dayjs'
import { grouped } from '../../../core/grouped'
import type { Fields } from '../../../core/http'
import { matching } from '../../../core/listQuery'
import { type Bill, bills, cents, costOf, figure, goodsOf, sum } from '../books'
import { companies } from '../people'
import { shopActions } from '../server'
import { openVisits, visits } from '../service/serviceLists'
import {
  type Business,
  businessIn,
  conditionOf,
  countCars,
  itemsOf,
  linesMoney,
  outputOf,
  percent,
  quotient,
  REPORT_FIELDS,
  SERVICE,
  WASH,
  worthByKind,
} from './business'
import { incomeStatement, stockStatement } from './statements'

const RESERVATION = 30102

/** By the day on which they were written. */
const written = (found: Bill[], query: Fields) =>
  matching(
    found.map(({ master }) => master),
    query,
    REPORT_FIELDS,
  )

/**
 * A reservation counts as kept once some visit names it in OpBillID, however many visits do. All
 * visits are searched, not just those within the query, so a reservation written on the last day
 * of a period and honoured in the next still raises the ratio. With 4 reservations, 3 of them
 * named by visits, the ratio is percent(3, 4).
 */
export function reservationFigures(query: Fields) {
  const reserved = written(
    bills.filter(({ master }) => master.BillType === RESERVATION),
    query,
  )
  const kept = reserved.filter(({ ID }) => visits().some(({ master }) => master.OpBillID === ID))
  return { ServiceOrderCount: reserved.length, ServiceOrderRatio: percent(kept.length, reserved.length) }
}

/**
 * Adds up the chosen kinds over all rows. The kinds are typed by what worthByKind returns, so a
 * misspelt one fails to compile instead of adding nothing.
 */
const worthOf = (rows: Business[], ...kinds: (keyof ReturnType<typeof worthByKind>)[]) =>
  sum(
    rows.map(worthByKind).flatMap((worth) => kinds.map((kind) => worth[kind])),
    figure,
  )

/**
 * The closing row goes through the same rowOf with all the bills, so its figures come from the
 * bills themselves and not from adding up the groups. Each ratio is measured against that same
 * whole.
 */
export function byCategory(query: Fields) {
  const all = businessIn(query, [...SERVICE, WASH])
  const whole = outputOf(all)
  const rowOf = ([BusinessCategory, rows]: [string, Business[]]) => {
    const { SettleCount, Worth, CostMoney, Gain } = outputOf(rows)
    const money = {
      WorthMoney: Worth,
      // It has no row for other fees.
      ItemTaxInMoney: worthOf(rows, 'labour', 'fees'),
      PartTaxInMoney: worthOf(rows, 'goods'),
      CostMoney,
      Gain,
    }
    return {
      BusinessCategory,
      SettleCount,
      ...money,
      SettleRatio: percent(SettleCount, whole.SettleCount),
      WorthRatio: percent(Worth, whole.Worth),
      CostRatio: percent(CostMoney, whole.CostMoney),
      ProfitRatio: percent(Gain, whole.Gain),
    }
  }
  // The category is empty on some bills: a wash then falls under its own heading, the rest under
  // the one for others, so that no bill drops out and the groups still make up the total.
  const groups = grouped(all, (row) => row.BusinessCategory || (row.BillType === WASH ? '洗车' : '其他'))
  return { rows: [...groups.map(rowOf), rowOf(['合计：', all])] }
}

/**
 * Compares seven days or months, counted back from the date in the query or from now if it has
 * none. The mere presence of byDay, whatever its value, chooses days.
 */
function trend(query: Fields) {
  const unit = conditionOf(query, 'byDay') === undefined ? 'month' : 'day'
  const latest = dayjs(conditionOf(query, 'BillDate'))
  // The date condition must go, or the earlier periods would come out empty. The other conditions,
  // such as the company, still hold.
  const all = businessIn({ param: (query.param as Fields[]).filter(({ f }) => f !== 'BillDate') })
  // BillDate is text that begins with year, month and day, so a prefix picks the period: "2024-05"
  // finds "2024-05-17". Counting back from 31 May, dayjs stops at 30 April, so no month is
  // skipped. The latest period gives the keys One and OneTc, the one before it Two and TwoTc.
  const steps = ['One', 'Two', 'Three', 'Four', 'Five', 'Six', 'Seven'].flatMap((step, back) => {
    const period = latest.subtract(back, unit).format(unit === 'day' ? 'YYYY-MM-DD' : 'YYYY-MM')
    const { Worth, SettleCount } = outputOf(all.filter(({ BillDate }) => BillDate.startsWith(period)))
    return [
      [step, Worth],
      [`${step}Tc`, SettleCount],
    ]
  })
  return Object.fromEntries(steps)
}

/**
 * Splits the settled service bills into labour, goods and other fees, each with worth, cost and
 * profit beside its part of the whole. Reservations and visits are counted by the day they were
 * written, so those counts do not depend on settlement.
 */
function serviceReport(query: Fields) {
  const all = businessIn(query, SERVICE)
  const whole = outputOf(all)
  const others = (bill: Bill): Fields[] => bill.Other ?? []
  const kinds = {
    Item: [worthOf(all, 'labour'), linesMoney(all, itemsOf, 'CostMoney')],
    Part: [worthOf(all, 'goods'), sum(all, ({ bill }) => costOf(bill))],
    OtherItem: [worthOf(all, 'fees'), linesMoney(all, others, 'CostMoney')],
  } as const
  // The keys are put together from kind and measure, so a text search for ItemCostMoneyRatio finds
  // nothing; those of OtherItem end in Ration. Labour worth 300 that cost 120, with a whole gain
  // of 400, gives ItemProfitMoneySum 180 and ItemProfitMoneyRatio percent(180, 400).
  const shares = Object.entries(kinds).flatMap(([kind, [worth, cost]]) => {
    const measures = {
      Money: [worth, whole.Worth],
      CostMoney: [cost, whole.CostMoney],
      ProfitMoney: [cents(worth - cost), whole.Gain],
    } as const
    return Object.entries(measures).flatMap(([measure, [part, total]]) => [
      [`${kind}${measure}Sum`, part],
      [`${kind}${measure}${kind === 'OtherItem' ? 'Ration' : 'Ratio'}`, percent(part, total)],
    ])
  })
  // The field serves both as the grouping key and as the name of the column in the result, so
  // by('CarType') gives rows with a CarType.
  const by = (field: string) =>
    grouped(all, (row) => row[field]).map(([name, rows]) => {
      const { SettleCount, Worth } = outputOf(rows)
      return { [field]: name, SettleCount, SettleMoney: Worth, ClientPrice: quotient(Worth, SettleCount) }
    })
  // Counts bills, not lines: a bill with three lines in this state adds one, which keeps the ratio
  // to the settled bills meaningful.
  const RepairCount = all.filter(({ bill }) =>
    [...itemsOf(bill), ...goodsOf(bill)].some(({ State }) => State === 'fanxiu'),
  ).length
  const totals = {
    AllMoney: whole.Worth,
    AllCostMoney: whole.CostMoney,
    AllProfitMoney: whole.Gain,
    BillCheapMoney: sum(all, (row) => row.BillCheapMoney),
  }
  return {
    Worth: [{ ...totals, ...Object.fromEntries(shares) }],
    Category: by('BusinessCategory'),
    CarTypes: by('CarType'),
    ...reservationFigures(query),
    RepairCount,
    RepairRatio: percent(RepairCount, whole.SettleCount),
    ServiceCount: written(visits(), query).length,
    SettleCount: whole.SettleCount,
  }
}

shopActions({
  // Cars still in the workshop are counted without the date condition, since one that came in
  // before the period is there all the same.
  FW07009: (query) => ({
    RequestCar: written(visits(), query).length,
    InFactoryCar: written(openVisits(), { param: (query.param as Fields[]).filter(({ f }) => f !== 'BillDate') })
      .length,
    SettleCar: countCars(businessIn(query, SERVICE)),
  }),

  // Takes the business that incomeStatement has already found instead of searching again. Sales
  // and washes are filtered out first, so the average is per service bill.
  BB01006(query) {
    const { YingYeE, YingYeChengBen, ChunLiRun, business } = incomeStatement(query)
    const { RuKuJinE, ChuKuJinE } = stockStatement(query)
    const { Worth, SettleCount } = outputOf(business.filter(({ BillType }) => SERVICE.includes(BillType)))
    return {
      YingYeEReport: { YingYeZongE: YingYeE, YingYeChengBen, ChunLiRun },
      FuWuReport: { JinChangTaiCi: written(visits(), query).length, KeDanJia: quotient(Worth, SettleCount) },
      KuCunReport: { RuKuJinE, ChuKuJinE },
    }
  },

  BB01007(query) {
    // Company records are matched on the company conditions alone. The others, such as the date,
    // are for the bills and go on to incomeStatement, joined by one more condition that narrows it
    // to the company of the row.
    const isCompany = ({ f }: Fields) => f === 'EntInnerCode' || f === 'AreaInnerCode'
    const conditions = query.param as Fields[]
    const rows = matching(companies, { param: conditions.filter(isCompany) }, REPORT_FIELDS).map(
      ({ EntInnerCode, EntName }) => {
        // Lines and business are split off so that the row carries just the totals and not the
        // bills behind them.
        const { lines, business, ...totals } = incomeStatement({
          param: [...conditions, { f: 'EntInnerCode', o: '=', v: EntInnerCode }],
        })
        return { EntName, ...totals }
      },
    )
    return { rows: rows.sort((a, b) => b.YingYeE - a.YingYeE) }
  },

  FW07011: trend,
  BB01011: byCategory,
  BB01004: serviceReport,
  // A flag of 2 groups by CarType, anything else by CarBrand. Cars without the value share one
  // group.
  BB01009: (query) => ({
    rows: grouped(
      businessIn(query, SERVICE),
      (row) => (figure(query.flag) === 2 ? row.CarType : row.CarBrand) || '其他',
    ).map(([Name, rows]) => ({ Name, ...outputOf(rows) })),
  }),
})
