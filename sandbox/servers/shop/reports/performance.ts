// Output and commission, by person.
import { grouped } from '../../../core/grouped'
import type { Fields } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { type Bill, billById, cents, costOf, figure, goodsOf, sum } from '../books'
import { partnerRow } from '../customers/partners'
import { people } from '../people'
import { shopActions } from '../server'
import { isReturn, returnAmount, serviceBills } from '../service/serviceBills'
import { visits } from '../service/serviceLists'
import {
  businessOf,
  CARD_BILLS,
  conditionOf,
  datedHead,
  isCharged,
  itemsOf,
  outputOf,
  REPORT_FIELDS,
  SALE,
  SALE_RETURN,
  SERVICE,
  settledOf,
  WASH,
} from './business'

/**
 * The common source of commissionReport, allotments and salesmenBills. It is read anew at each
 * call, so a bill settled in between counts at once.
 */
const earningBills = () => settledOf(...SERVICE, WASH, SALE, SALE_RETURN, ...CARD_BILLS)

const jobsOf = (bill: Bill): Fields[] => bill.Repairer ?? []
/**
 * A job whose item is not on the bill gets an empty object, which adds nothing when
 * workersEarnings spreads it.
 */
const itemOfJob = (bill: Bill, job: Fields): Fields => itemsOf(bill).find(({ ID }) => ID === job.ItemDetailID) ?? {}
const personOf = (id: string) => people.find(({ ID }) => ID === id)

/** Those who wash share the whole wash. */
function washersOf(bill: Bill): Fields[] {
  // Each washer gets the same joined name and the same total, written over fields of those names
  // on the washer. Two lines of 30 and 20 give everyone TaxInMoney 50, not 25. A bill without
  // persons gives no rows, so workersEarnings can call this for any bill.
  const names = itemsOf(bill).map((line) => line.ItemName)
  const wash = { ItemName: names.join('、'), TaxInMoney: sum(itemsOf(bill), (line) => line.TaxInMoney) }
  return (bill.persons ?? []).map((washer: Fields) => ({ ...washer, ...wash }))
}

/**
 * For rows that have been filtered already: the conditions are emptied so that they are not
 * applied again to summary rows, which may lack the fields they name. Order and page still come
 * from the query.
 */
const pageOf = <Row extends object>(rows: Row[], query: Fields) => listPage(rows, { ...query, param: [] })

/**
 * Sales returns have a bill type of their own, while returned service bills are told by isReturn.
 * Both must be covered here, as signed and earnersOf depend on it.
 */
const takesBack = (bill: Bill) => bill.master.BillType === SALE_RETURN || isReturn(bill)

/** A return takes back what its lines have brought in. Some of its figures are negative already, others still as sold. */
const signed = (bill: Bill, amount: unknown) => (takesBack(bill) ? 0 - Math.abs(figure(amount)) : figure(amount))

/** What a return takes back was shared as on the bill that it names. */
const returnedBy = (bill: Bill) => (isReturn(bill) ? serviceBills.find({ ID: bill.master.BackBillID }) : undefined)

/** Goods that come back name neither who had sold them nor who had handed them out: their own line tells. */
function earnersOf(bill: Bill, line: Fields): Fields {
  // Stays false for a bill that is no return, so its lines leave this function unchanged. A return
  // may name its source on the bill or, failing that, on each line.
  const source = takesBack(bill) && billById(bill.master.BackBillID || line.OpBillID)
  const sold =
    source &&
    [...itemsOf(source), ...goodsOf(source)].find(({ ID }) => ID === (line.BackServicePartdID || line.OpDetailID))
  // Without the sold line there is nothing to take the earners from, so the line keeps its own.
  if (!sold) return line
  // The commission comes back in proportion to the amount. If returnAmount gives 50 for the line
  // and 200 for what was sold, the share is 0.25, and a SellerActualPerf of 20 becomes 5. The sign
  // is settled later, by signed.
  const share = returnAmount(line) / returnAmount(sold)
  const of = (who: string) =>
    ['NormPerf', 'ActualPerf'].map((field) => [who + field, cents(figure(sold[who + field]) * share)])
  // The spreads must follow the line, since they replace its fields. A seller whom the line names
  // stays with his own figures; whoever took the goods out is copied from the sold line in either
  // case.
  return {
    ...line,
    ...(!line.SellerID && { SellerID: sold.SellerID, ...Object.fromEntries(of('Seller')) }),
    ...{ GetPartEmpId: sold.GetPartEmpId, ...Object.fromEntries(of('Worker')) },
  }
}

/** What `who` ("Seller" or "Worker") earns on a line. */
const earning = (PerfPersonID: string, line: Fields, who: string) => ({
  PerfPersonID,
  PerfName: line.PartName ?? line.ItemName,
  TaxInMoney: figure(line.TaxInMoney),
  NormPerfMoney: figure(line[`${who}NormPerf`]),
  ActualPerfMoney: figure(line[`${who}ActualPerf`]),
  PerfType: line[`${who}PerfType`],
  PerfTypeVal: line[`${who}PerfTypeVal`],
})

/**
 * The head of the bill stands in for a line, with the card type as its name and ShouldMoney as its
 * amount. A bill without CardID gives nothing, so commissionLines can ask this of every bill.
 */
function cardEarnings({ master }: Bill) {
  const sold = { ...master, ItemName: master.CardTypeName, TaxInMoney: master.ShouldMoney }
  return master.CardID ? [earning(master.PersonID, sold, 'Seller')] : []
}

/**
 * Labour and goods both pay a seller. Passing each line through earnersOf first is what charges a
 * return to the person who had sold it.
 */
const sellersEarnings = (bill: Bill) =>
  [...itemsOf(bill), ...goodsOf(bill)]
    .map((line) => earnersOf(bill, line))
    .map((line) => earning(line.SellerID, line, 'Seller'))

/**
 * The job is spread over its item: the item fills in the name and the money, but where both have a
 * field, such as ID, the job's own wins. Washers join the same list, so washing counts as this
 * kind of commission.
 */
function workersEarnings(bill: Bill) {
  const jobs: Fields[] = jobsOf(bill).map((job) => ({ ...itemOfJob(bill, job), ...job }))
  return [...jobs, ...washersOf(bill)].map((job) => earning(job.EmpID, job, 'Worker'))
}

/**
 * Whoever took the goods from stock is paid from the line's Worker figures, the same fields that
 * pay technicians on a job.
 */
const takersEarnings = (bill: Bill) =>
  goodsOf(bill)
    .map((line) => earnersOf(bill, line))
    .map((line) => earning(line.GetPartEmpId, line, 'Worker'))

/** Each kind of commission, its `field` in the summary, and who earns what on a bill. */
const COMMISSIONS = [
  { kind: '会员卡提成', field: 'HYKPerfMoney', earningsOn: cardEarnings },
  { kind: '销售提成', field: 'XSPerfMoney', earningsOn: sellersEarnings },
  { kind: '施工提成', field: 'SGPerfMoney', earningsOn: workersEarnings },
  { kind: '领料提成', field: 'LLPerfMoney', earningsOn: takersEarnings },
]

/**
 * Turns one bill into flat lines, one for each person and kind of commission. Lines that name
 * nobody, or on which both commissions are zero, are dropped. A person who is not in the staff
 * list keeps the line, without name or department. The signed amounts must come after the spread
 * of the line, or its unsigned ones would replace them.
 */
function commissionLines(bill: Bill) {
  const { ID: BillID, BillType, BillNo, BillSettleTime, EntInnerCode } = bill.master
  return COMMISSIONS.flatMap(({ kind: PerfKindName, earningsOn }) =>
    earningsOn(bill)
      .filter(({ PerfPersonID, NormPerfMoney, ActualPerfMoney }) => PerfPersonID && (NormPerfMoney || ActualPerfMoney))
      .map((line) => {
        const { EmpName: PerfPersonName, EmpSpell, DeptName, GroupName } = personOf(line.PerfPersonID) ?? {}
        return {
          BillID,
          BillType,
          BillNo,
          BillSettleTime,
          EntInnerCode,
          PerfKindName,
          PerfPersonName,
          EmpSpell,
          DeptName,
          GroupName,
          ...line,
          TaxInMoney: signed(bill, line.TaxInMoney),
          NormPerfMoney: signed(bill, line.NormPerfMoney),
          ActualPerfMoney: signed(bill, line.ActualPerfMoney),
        }
      }),
  )
}

/**
 * Goes from lines to persons to a page: the lines are filtered first, then summed by person and
 * kind, and the conditions on the sum come last.
 */
export function commissionReport(query: Fields) {
  const all = earningBills().flatMap(commissionLines)
  // The page size is replaced because sums per person need more than the lines of one page. The
  // test for ActualPerfMoney is made to pass here, as that condition is applied to the sums
  // further down. With lines of 80 and -30 and a condition of at least 60, the person must fall
  // out at 50, though one line alone would pass.
  const lines = listPage(all, { ...query, pageSize: -1 }, { ActualPerfMoney: () => true }).rows
  const earned = (some: typeof lines) => sum(some, (line) => line.ActualPerfMoney)
  const persons = grouped(lines, (line) => line.PerfPersonID).map(([, own]) => {
    const byKind = COMMISSIONS.map(({ kind, field }) => [
      field,
      earned(own.filter((line) => line.PerfKindName === kind)),
    ])
    // A group holds at least one line, so the first exists. Name and department are the same on
    // all of a person's lines.
    const { PerfPersonName, DeptName } = own[0]
    return { PerfPersonName, DeptName, ...Object.fromEntries(byKind), SumPerfMoney: earned(own), PersonPerfDetail: own }
  })
  // A condition on what was earned means the person's sum, from which returns take away.
  const onSums = (query.param as Fields[]).flatMap((one) =>
    one.f === 'ActualPerfMoney' ? { ...one, f: 'SumPerfMoney' } : [],
  )
  // The footer adds up all the persons who match, not just those on the page shown, and stays
  // empty when there are none.
  const rows = matching(persons, { param: onSums })
  return { ...pageOf(rows, query), footer: rows.length ? [{ SumPerfMoney: sum(rows, (row) => row.SumPerfMoney) }] : [] }
}

/** The shares of the bills' commission splits. The sandbox takes a split as audited once its bill is settled. */
const allotments = () =>
  earningBills().flatMap((bill) => {
    // A returned service bill takes its split from the bill it names; any other uses its own.
    // Without a split the bill gives no rows.
    const shares: Fields[] = (returnedBy(bill) ?? bill).Perf ?? []
    const { ID: BillID, BillType, BillNo, CarCode, BillSettleTime: AuditDate } = bill.master
    // The commission is that of the bill itself, so a return brings a negative sum. With -50 and a
    // rate of 40 the share is -20, which offsets what the first bill had given.
    const ActualPerfSum = sum(commissionLines(bill), (line) => line.ActualPerfMoney)
    // Everybody's names and rates are repeated on each row, so that a single share shows the whole
    // split.
    const everybody = {
      PerfPersonNames: shares.map(({ EmpName }) => EmpName).join(),
      PerfPersonRates: shares.map(({ PerfRate }) => `${PerfRate}%`).join(),
    }
    return shares.map(({ EmpID, PerfRate }) => {
      return {
        BillID,
        BillType,
        BillNo,
        CarCode,
        AuditDate,
        EmpID,
        ActualPerfSum,
        ...everybody,
        PerfMoney: cents((ActualPerfSum * figure(PerfRate)) / 100),
      }
    })
  })

/** Shares a sum to the cent: each takes its part of what those before it have left. */
function dealtOut(whole: number, weights: number[]) {
  // For 100 over weights of 20, 20 and 20, the first part is 33.33, which leaves 66.67 for a
  // weight of 40. By the last turn its weight is all that is left, so it takes the rest whole and
  // no cent is lost to rounding. Rounding each part of the original sum would give 99.99.
  let [left, weight] = [whole, sum(weights, Number, 6)]
  return weights.map((own) => {
    const part = cents((left * own) / weight)
    ;[left, weight] = [left - part, weight - own]
    return part
  })
}

/**
 * The summaries read these by name from the rows of jobRows, so both must spell them alike,
 * PartTaxinMoney included.
 */
const JOB_FIGURES = ['AssignItemMoney', 'AssignManHour', 'PartTaxinMoney', 'WorthMoney', 'CostMoney', 'Gain']

/** A bill's goods, and their cost, are shared among its technicians as its labour is. They come back from the same. */
function jobRows(bill: Bill) {
  // Worth and gain are worked out here, so they agree with the labour, goods and cost of the same
  // row. A job without a completion date takes the time of settlement, which lets a date condition
  // find it.
  const rowOf = (job: Fields, labour: number, hours: number, goods: number, cost: number): Fields => {
    const WorthMoney = labour + goods
    return {
      ...datedHead(bill),
      ...job,
      CompletionDate: job.CompletionDate || bill.master.BillSettleTime,
      GroupInnerCode: personOf(job.EmpID)?.GroupName,
      AssignItemMoney: labour,
      AssignManHour: hours,
      PartTaxinMoney: goods,
      WorthMoney,
      CostMoney: cost,
      Gain: WorthMoney - cost,
    }
  }
  // The sharers may come from another bill than the jobs: for a returned service bill they are the
  // technicians of the one it names.
  const sharers = jobsOf(returnedBy(bill) ?? bill)
  const labour = sharers.map((job) => figure(job.AssignItemMoney))
  // Goods follow labour. If no technician has any labour money the weights would sum to zero and
  // dealtOut would divide by it, so equal weights take their place.
  const weights = labour.some(Boolean) ? labour : labour.map(() => 1)
  // Goods that are not charged bring no worth, but the cost is the bill's whole cost. On a return
  // the worth is made negative before it is dealt out.
  const charged = sum(goodsOf(bill).filter(isCharged), (line) => signed(bill, line.TaxInMoney))
  const [goods, costs] = [dealtOut(charged, weights), dealtOut(costOf(bill), weights)]
  // Labour and goods go into separate rows, each with zeros for the other, because the two lists
  // of people may differ. technicianReport adds them together again. A bill without sharers puts
  // its goods on nobody.
  return [
    ...jobsOf(bill).map((job) => rowOf(job, signed(bill, job.AssignItemMoney), signed(bill, job.AssignManHour), 0, 0)),
    ...sharers.map((job, index) => rowOf(job, 0, 0, goods[index]!, costs[index]!)),
  ]
}

/**
 * For each technician there is a row of Kind 1 with the total, followed by rows of Kind 0 by
 * category. The footer is summed from the jobs, not from these rows, which hold each amount twice.
 */
export function technicianReport(query: Fields) {
  const jobs = matching(settledOf(...SERVICE).flatMap(jobRows), query)
  const figuresOf = (some: Fields[]) =>
    Object.fromEntries(JOB_FIGURES.map((field) => [field, sum(some, (job) => job[field])]))
  const rows = grouped(jobs, (job) => job.EmpID).flatMap(([EmpID, own]) => {
    const who = { EmpID, EmpName: own[0].EmpName }
    const categories = grouped(own, (job) => job.BusinessCategory).map(([BusinessCategory, some]) => ({
      Kind: 0,
      ...who,
      BusinessCategory,
      ...figuresOf(some),
    }))
    return [{ Kind: 1, ...who, ...figuresOf(own) }, ...categories]
  })
  return { rows, footer: jobs.length ? [figuresOf(jobs)] : [] }
}

/** By the salesman on the bill, or with `qrytype` 0 by the one on its customer. */
function salesmenBills(query: Fields) {
  // The whole bill is taken out of the row, so that the list does not carry it along. What was
  // waived on receipt lowers the gain: 200 less a RecvCheapMoney of 20 shows as 180. An unknown
  // salesman gets an empty name, by which BB01024 leaves the bill out.
  const rows = earningBills().map((bill) => {
    const { Worth, CostMoney, RecvCheapMoney, Gain, bill: _bill, ...head } = businessOf(bill)
    const EmpID = conditionOf(query, 'qrytype') === 0 ? partnerRow(head.ClientID)?.EmpID : head.PersonID
    const money = { ShouldMoney: Worth, CostMoneySum: CostMoney, RecvCheapMoney, Gain: cents(Gain - RecvCheapMoney) }
    return { ...head, ...money, EmpID, PersonName: personOf(EmpID)?.EmpName ?? '' }
  })
  return matching(rows, query, REPORT_FIELDS)
}

const staffOf = ({ EntInnerCode }: Fields) => people.filter((person) => person.EntInnerCode === EntInnerCode)

shopActions({
  BB01008(query) {
    // The adviser is copied to EmpID before matching, so that a condition on EmpID finds the field
    // on visits as well as on settled bills.
    const advised = <Row extends Fields>(rows: Row[]) =>
      matching(
        rows.map((row) => ({ ...row, EmpID: row.PersonID })),
        query,
      )
    const [entered, settled] = [
      advised(visits().map(({ master }) => master)),
      advised(settledOf(...SERVICE).map((bill) => businessOf(bill))),
    ]
    // Grouping both lists together just yields the people: someone who has taken in cars but
    // settled none still gets a row, and the other way round. The figures then come from each list
    // by itself.
    const rows = grouped([...settled, ...entered], ({ EmpID }) => EmpID).map(([EmpID]) => ({
      EmpID,
      EmpName: personOf(EmpID)?.EmpName ?? '',
      ServiceCount: entered.filter((head) => head.EmpID === EmpID).length,
      ...outputOf(settled.filter((row) => row.EmpID === EmpID)),
    }))
    return { rows: rows.sort((a, b) => b.Worth - a.Worth) }
  },
  BB01010: technicianReport,
  BB01022: commissionReport,

  BB01024(query) {
    const rows = grouped(salesmenBills(query), ({ PersonName }) => PersonName).map(([PersonName, own]) => ({
      PersonName,
      ShouldMoney: sum(own, (row) => row.ShouldMoney),
      Gain: sum(own, (row) => row.Gain),
    }))
    return pageOf(
      rows.filter(({ PersonName }) => PersonName),
      query,
    )
  },
  // The order stands before the spread, so it is a default that an orderby in the query replaces.
  BB01025: (query) => pageOf(salesmenBills(query), { orderby: 'BillDate desc', ...query }),

  FW21010(query) {
    // The conditions are divided: the audit date picks the shares to be added up, and the others
    // judge the finished row, PerfMoney included. Everyone on the staff gets a row, with 0 if no
    // share falls in the period.
    const conditions = query.param as Fields[]
    const shares = matching(allotments(), { param: conditions.filter(({ f }) => f === 'AuditDate') })
    const rows = people.map(({ ID: EmpID, EmpName, EmpCode, GroupName, DeptName, EntName }) => {
      return {
        EmpID,
        EmpName,
        EmpCode,
        DeptOrGroup: GroupName ?? DeptName,
        EntName,
        PerfMoney: sum(shares, (share) => share.EmpID === EmpID && share.PerfMoney),
      }
    })
    // Here the order follows the spread, so it holds whatever the query asks for.
    return listPage(rows, {
      ...query,
      param: conditions.filter(({ f }) => f !== 'AuditDate'),
      orderby: 'PerfMoney desc',
    })
  },
  FW21009: (query) => listPage(allotments(), query),

  // People without a group vanish through the empty list, and the Set leaves each group once. The
  // name doubles as the code.
  TY03010: (company) =>
    [...new Set(staffOf(company).flatMap(({ GroupName }) => GroupName ?? []))].map((GroupName) => ({
      GroupInnerCode: GroupName,
      GroupName,
    })),
  // Nobody has left the sample workshop.
  TY03011: (query) => (query.Disabled === '1' ? [] : staffOf(query)).map(({ EmpID, EmpName }) => ({ EmpID, EmpName })),
})
