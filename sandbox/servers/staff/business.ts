// The front desk's records: a day's bills beside its daily reports, and the rechecks.
import type { Service, Statistic } from '../../../plugins/vezarizid/staffory/business/records'
import { type Fields, refuse } from '../../core/http'
import { now } from '../../core/time'
import { collection } from '../../core/world'
import { type Bill, isSettled, sum } from '../shop/books/bills'
import type { Person } from '../shop/people'
import { visits } from '../shop/service/serviceLists'
import { companyAskedFor } from './account'
import {
  companyPage,
  type CompanyRecord,
  keepOnce,
  ofOwnCompany,
  readable,
  removeRecord,
  stampOf,
} from './companyRecords'
import { businessReportsOf } from './dailyReports'
import { staffActions } from './server'

/** A head, with the lists of its record beside it. */
const statistics = collection<CompanyRecord>()
const rechecks = collection<CompanyRecord>()

/**
 * Refuses a company that the person may not see before any bill is read. The settle time is
 * matched by its beginning, so `BusinessDate` has to be a whole day: a bare month would take in
 * all its bills. `isSettled` is tested before the settle time is touched.
 */
const settledOn = ({ BusinessDate, EntInnerCode, PentID }: Fields, person: Person) => {
  const company = companyAskedFor({ Name: EntInnerCode, ID: PentID }, person)
  return visits().filter(
    (bill) =>
      isSettled(bill) && bill.master.EntInnerCode === company && bill.master.BillSettleTime.startsWith(BusinessDate),
  )
}

/** Today's settled bills, until the day has its recheck. */
export function billsToRecheck(person: Person) {
  const today = { ...stampOf(person), BusinessDate: now().slice(0, 10) }
  // One recheck by anybody in the company is enough to bring the count to 0 for all colleagues.
  const isDone = ofOwnCompany(rechecks, person).some(({ BusinessDate }) => BusinessDate === today.BusinessDate)
  return isDone ? 0 : settledOn(today, person).length
}

/**
 * A field may itself hold several names joined by commas. Lines with 'A,B' and 'B' split into A, B
 * and B and come out as 'A,B'; missing values turn into empty strings and are dropped.
 */
const distinct = (lines: Fields[], field: string) =>
  [...new Set(lines.flatMap((line) => String(line[field] ?? '').split(',')))].filter(Boolean).join(',')

/**
 * Turns a shop bill into the head and lines that the desk can correct. `MID` ties each line to its
 * bill, and `reconciled` counts bills by it.
 */
function serviceOf({ master, Item = [] }: Bill): Service {
  const { ID, CarCode, CarType, BillSettleTime } = master
  // An item without a category of its own, or with an empty one, takes the bill's.
  const serviceds = (Item as Fields[]).map((item) => ({
    ...stampOf(master),
    ID: item.ID,
    MID: ID,
    BusinessCategory: item.BusinessCategory || master.BusinessCategory,
    ItemName: item.ItemName,
    TaxInMoney: item.TaxInMoney,
    RepairerS: item.RepairerS ?? '',
  }))
  // The commas at both ends let a whole name be found as ',A,' without also hitting a longer name
  // that contains it. With no names the text is ',,'.
  const texts = {
    BusinessCategorys: `,${distinct(serviceds, 'BusinessCategory')},`,
    RepairerS: `,${distinct(serviceds, 'RepairerS')},`,
  }
  const Money = sum(serviceds, (line) => line.TaxInMoney)
  return { servicem: { ...stampOf(master), ID, CarCode, CarType, BillSettleTime, Money, ...texts }, serviceds }
}

/** The bills, as the desk has corrected them, against the day's reports as they are now. */
function reconciled(services: Service[], company: string, day: string): Omit<Statistic, 'main'> {
  // Reads the reports without checking the company itself. For a proposed day, `settledOn` runs
  // first as an argument and makes that check; when saving, the person's own company is passed.
  const reports = businessReportsOf(company, day)
  const billed = services.flatMap(({ serviceds }) => serviceds)
  const reported = reports.flatMap(({ lines }) => lines)
  // Takes the classes of both sides, so one that appears only on bills or only in reports still
  // gets a row, with zeros opposite, and shows up as a difference.
  const classes = new Set([...billed.map((line) => line.BusinessCategory), ...reported.map(({ item }) => item)])
  // `BillNum` counts bills, not lines: two lines of 100 and 200 on one bill in the same class give
  // 1 bill and 300 in money. On the report side the reported numbers are added up instead.
  const summarys = [...classes].map((BillType) => {
    const onBills = billed.filter((line) => line.BusinessCategory === BillType)
    const inReports = reported.filter(({ item }) => item === BillType)
    return {
      BillType,
      BillNum: new Set(onBills.map(({ MID }) => MID)).size,
      BillMoney: sum(onBills, (line) => line.TaxInMoney),
      ReportNum: sum(inReports, ({ Num }) => Num),
      ReportMoney: sum(inReports, ({ Money }) => Money),
    }
  })
  const dailys = reports.map(({ lines, ...report }) => ({
    ...report,
    BusinessNum: sum(lines, ({ Num }) => Num),
    BusinessMoney: sum(lines, ({ Money }) => Money),
  }))
  return { services, summarys, dailys }
}

/**
 * Both day records share this: a company has one per date, and the text names the date and the
 * kind of record. `LastDate` follows the spread, so the server's time replaces any that was sent.
 */
const keepDay = (rows: CompanyRecord[], record: Fields, person: Person, noun: string) =>
  void keepOnce(
    rows,
    { ...record, LastDate: now() },
    person,
    (row) => row.BusinessDate || refuse('请选择日期'),
    `${record.BusinessDate}的${noun}已存在`,
  )

staffActions({
  '/Business/GetBusinessList': (request, person) =>
    companyPage(statistics, request, person).map(({ lists, ...row }) => row),
  '/Business/GetBusinessDetail'({ NameOrID }, person) {
    // The lists are stored under one field, and the detail spreads them beside `main`. The
    // overview list leaves them out.
    const { lists, ...main } = readable(statistics, NameOrID, person)
    return { main, ...lists }
  },
  '/Business/GetAddBusinessDetail': (day, person) =>
    reconciled(settledOn(day, person).map(serviceOf), day.EntInnerCode, day.BusinessDate),
  '/Business/AddBusinessDetail'({ main, services }, person) {
    // Summaries are worked out again from the corrected services and the current reports, so sums
    // sent by the client are not used.
    const lists = reconciled(services, person.EntInnerCode, main.BusinessDate)
    // Every class must agree in both number and money; a single difference makes `IsConsistent` 0.
    // A day with no classes counts as consistent, since `every` is true for an empty list.
    const agree = lists.summarys.every((row) => row.BillNum === row.ReportNum && row.BillMoney === row.ReportMoney)
    keepDay(
      statistics,
      { ...main, lists, DailyNum: lists.dailys.length, IsConsistent: Number(agree) },
      person,
      '业务分类统计',
    )
  },
  '/Business/DeleteBusinessDetail': ({ NameOrID }, person) => removeRecord(statistics, NameOrID, person),

  '/Business/GetBillReviewList': (request, person) =>
    companyPage(rechecks, request, person).map(({ billreviewds, ...row }) => row),
  '/Business/GetBillReviewDetail'({ NameOrID }, person) {
    // Split the same way: the lines are stored with the recheck and returned beside its head.
    const { billreviewds, ...main } = readable(rechecks, NameOrID, person)
    return { main, billreviewds }
  },
  '/Business/GetAddBillDetail': (day, person) =>
    settledOn(day, person).map(({ master, Item = [] }) => ({
      RepairerS: distinct(Item, 'RepairerS'),
      CarCode: master.CarCode,
      OilDiff: 0,
      MissNum: 0,
    })),
  '/Business/AddBillDetail': ({ main, billreviewds }, person) =>
    keepDay(rechecks, { ...main, billreviewds }, person, '工单复查'),
  '/Business/DeleteBillDetail': ({ NameOrID }, person) => removeRecord(rechecks, NameOrID, person),
})
