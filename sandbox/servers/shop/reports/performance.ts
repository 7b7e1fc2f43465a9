// Traffic, output and commission, summed from the bills.
import type { Fields } from '../../../core/http'
import { listPage, matching } from '../../../core/listQuery'
import { billList, bills, figure, goodsOf, isSettled, sum, type Bill } from '../books'
import { people } from '../people'
import { shopActions } from '../server'
import { serviceBills } from '../service/serviceBills'
import { visits } from '../service/serviceLists'

/** Service, wash and sale bills, sale returns, card openings and recharges. */
const EARNING = [30101, 30103, 10202, 10203, 31001, 31002]

const earningBills = () => bills.filter((bill) => isSettled(bill) && EARNING.includes(bill.master.BillType))

const itemsOf = (bill: Bill): Fields[] => bill.Item ?? bill.items ?? []
const jobsOf = (bill: Bill): Fields[] => bill.Repairer ?? []
const nameOf = (line?: Fields) => line?.PartName ?? line?.ItemName

type Earning = [person: string, name: string, money: unknown]

/** Each kind of commission, its field in the summary, and who earns what on a bill. */
const COMMISSIONS: [kind: string, field: string, earnings: (bill: Bill) => Earning[]][] = [
  [
    '会员卡提成',
    'HYKPerfMoney',
    ({ master }) => (master.CardID ? [[master.PersonID, master.CardTypeName, master.SellerActualPerf]] : []),
  ],
  [
    '销售提成',
    'XSPerfMoney',
    (bill) => [...itemsOf(bill), ...goodsOf(bill)].map((line) => [line.SellerID, nameOf(line), line.SellerActualPerf]),
  ],
  [
    '施工提成',
    'SGPerfMoney',
    (bill) =>
      jobsOf(bill).map((job) => [
        job.EmpID,
        nameOf(itemsOf(bill).find(({ ID }) => ID === job.ItemDetailID)),
        job.WorkerActualPerf,
      ]),
  ],
  [
    '领料提成',
    'LLPerfMoney',
    (bill) => goodsOf(bill).map((line) => [line.GetPartEmpId, nameOf(line), line.WorkerActualPerf]),
  ],
]

function commissionLines(bill: Bill) {
  const { ID: BillID, BillType, BillNo, BillSettleTime, EntInnerCode } = bill.master
  return COMMISSIONS.flatMap(([PerfKindName, , earnings]) =>
    earnings(bill)
      .filter(([person, , money]) => person && figure(money))
      .map(([PerfPersonID, PerfName, money]) => {
        return {
          BillID,
          BillType,
          BillNo,
          BillSettleTime,
          EntInnerCode,
          PerfKindName,
          PerfName,
          PerfPersonID,
          ActualPerfMoney: figure(money),
        }
      }),
  )
}

function commissionReport(query: Fields) {
  const lines = listPage(earningBills().flatMap(commissionLines), { ...query, pageSize: -1 }).rows
  const earned = (some: typeof lines) => sum(some, (line) => line.ActualPerfMoney)
  const rows = people.flatMap(({ ID }) => {
    const own = lines.filter((line) => line.PerfPersonID === ID)
    const byKind = COMMISSIONS.map(([kind, field]) => [field, earned(own.filter((line) => line.PerfKindName === kind))])
    return own.length ? [{ ...Object.fromEntries(byKind), SumPerfMoney: earned(own), PersonPerfDetail: own }] : []
  })
  return { rows, total: rows.length, footer: rows.length ? [{ SumPerfMoney: earned(lines) }] : [] }
}

shopActions({
  FW07009(query) {
    const heads = visits().map(({ master }) => master)
    const bySettling = heads.map((head) => ({ ...head, BillDate: head.BillSettleTime }))
    return {
      RequestCar: matching(heads, query).length,
      InFactoryCar: matching(heads, query, { BillDate: ({ BillState }) => !BillState }).length,
      SettleCar: matching(bySettling, query).length,
    }
  },

  BB01008(query) {
    const advised = serviceBills.settled().map(({ master }): Fields => ({ ...master, EmpID: master.PersonID }))
    const found = matching(advised, query)
    const worth = (id: string) => sum(found, (head) => head.EmpID === id && head.ShouldMoney)
    return { rows: [...new Set(found.map(({ EmpID }) => EmpID))].map((EmpID) => ({ EmpID, Worth: worth(EmpID) })) }
  },

  BB01010(query) {
    const jobs = serviceBills
      .settled()
      .flatMap((bill) => jobsOf(bill).map((job): Fields => ({ ...bill.master, ...job })))
    const found = matching(jobs, query)
    return { footer: found.length ? [{ WorthMoney: sum(found, (job) => job.AssignItemMoney) }] : [] }
  },

  BB01022: commissionReport,
  BB01025: billList(earningBills, { special: { EmpID: ({ PersonID }, id) => PersonID === id } }),
})
