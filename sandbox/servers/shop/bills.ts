// The workshop's bills, and the counts and reports that are computed from them.
import type { Fields } from '../../core/http'
import { listPage, matching } from '../../core/listQuery'
import { daysAgo } from '../../core/time'
import { collection } from '../../core/world'
import { carByPlate, carRow } from './customers/cars'
import { HEAD_OFFICE, people } from './people'
import { shopActions } from './server'

/**
 * Builds the workshop's sample bills from a table of jobs and a table of visits, and answers the
 * actions that count, list and total them. The actions filter the one collection afresh and work
 * on copies where they need other fields, so no answer changes a bill. The order of the states
 * matters: a state's index serves as its progress, and the last one, Settled, is cut off where
 * open work is counted. Commissions are worked out as lines per settled bill first and then
 * gathered by person.
 */
const STATES = ['NotWork', 'HasWork', 'Repairing', 'Pause', 'Complete', 'UnSettled', 'Settled'] as const
type State = (typeof STATES)[number]

/** Labour and parts. Work without labour is no service bill. */
const JOBS = {
  小保养: { BusinessCategory: '保养', labour: 120, parts: 466 },
  常规保养: { BusinessCategory: '保养', labour: 120, parts: 566 },
  更换变速箱油: { BusinessCategory: '保养', labour: 200, parts: 748.5 },
  大保养: { BusinessCategory: '保养', labour: 360, parts: 1320 },
  空调清洗: { BusinessCategory: '保养', labour: 150, parts: 98 },
  更换前刹车片: { BusinessCategory: '机修', labour: 160, parts: 520 },
  更换前减震器: { BusinessCategory: '机修', labour: 320, parts: 1000 },
  四轮定位: { BusinessCategory: '机修', labour: 240, parts: 0 },
  更换正时链条: { BusinessCategory: '机修', labour: 1100, parts: 2160 },
  前保险杠喷漆: { BusinessCategory: '钣喷', labour: 650, parts: 180 },
  车门钣金喷漆: { BusinessCategory: '钣喷', labour: 1400, parts: 450 },
  精洗打蜡: { BusinessCategory: '美容', labour: 120, parts: 0 },
  行车记录仪: { BusinessCategory: '', labour: 0, parts: 699, BillType: 10202, prefix: 'XS' },
  储值金卡: { BusinessCategory: '', labour: 0, parts: 3000, BillType: 31001, prefix: 'KK' },
}

/** Days since it was opened, the car, the job, the numbers of its adviser and technician, and its state. */
const SAMPLES: [number, string, keyof typeof JOBS, number, number, State][] = [
  [0, '浙AD12086', '小保养', 2, 0, 'NotWork'],
  [0, '浙A9P043', '四轮定位', 4, 0, 'NotWork'],
  [0, '浙A8K21F', '更换前刹车片', 1, 3, 'HasWork'],
  [0, '浙AD30517', '大保养', 2, 3, 'Repairing'],
  [0, '浙A1R286', '空调清洗', 4, 5, 'Repairing'],
  [0, '浙A6E951', '小保养', 2, 6, 'Complete'],
  [0, '浙A3N774', '四轮定位', 1, 5, 'UnSettled'],
  [0, '浙A4B390', '大保养', 1, 3, 'Settled'],
  [0, '浙A7Y625', '小保养', 2, 5, 'Settled'],
  [0, '浙F0D847', '空调清洗', 1, 1, 'Settled'],
  [0, '浙A5G113', '行车记录仪', 1, 0, 'Settled'],
  [0, '浙A4B390', '储值金卡', 1, 0, 'Settled'],
  [0, '浙A2X469', '小保养', 13, 14, 'Settled'],
  [0, '浙A8U730', '更换前刹车片', 13, 14, 'Repairing'],
  [1, '浙D1S258', '前保险杠喷漆', 2, 7, 'Repairing'],
  [2, '浙A6V094', '更换正时链条', 1, 3, 'Pause'],
  [1, '浙A3Z881', '更换前刹车片', 1, 6, 'Settled'],
  [2, '浙A5G113', '大保养', 2, 3, 'Settled'],
  [3, '浙A5T668', '更换正时链条', 1, 1, 'Settled'],
  [5, '浙A7Y625', '前保险杠喷漆', 1, 7, 'Settled'],
  [8, '浙A9P043', '小保养', 2, 3, 'Settled'],
  [9, '浙A0Q935', '大保养', 1, 5, 'Settled'],
  [15, '浙A3N774', '行车记录仪', 1, 0, 'Settled'],
  [19, '浙A1R286', '更换正时链条', 4, 3, 'Settled'],
  [20, '浙A2W518', '小保养', 1, 6, 'Settled'],
  [42, '浙A8K21F', '常规保养', 2, 3, 'Settled'],
  [75, '浙A8K21F', '精洗打蜡', 2, 8, 'Settled'],
  [160, '浙A8K21F', '车门钣金喷漆', 2, 7, 'Settled'],
  [290, '浙A8K21F', '更换变速箱油', 4, 3, 'Settled'],
  [480, '浙A8K21F', '更换前减震器', 2, 5, 'Settled'],
]

/**
 * Used to work the mileage back from the car's latest reading: a bill opened 160 days ago shows
 * 4,800 less than today.
 */
const KILOMETRES_A_DAY = 30

/** How a bill or a card names a car and its owner. */
export function ofCar(CarCode: string) {
  // The plate has to belong to a known car, since the lookup's result is used without a check.
  const { ID, ClientID, ClientName, ClientLinkMan } = carRow(carByPlate(CarCode)!)
  return { CarID: ID, CarCode, ClientID, ClientName, ClientLinkMan, EntInnerCode: HEAD_OFFICE.EntInnerCode }
}

/**
 * Gives undefined when no ID matches. The technician lookup allows for that; the adviser lookup
 * does not.
 */
const personOf = (number: number) => people.find(({ ID }) => ID === `emp-${number}`)

export const bills = collection(() =>
  SAMPLES.map(([days, plate, ItemName, adviser, technician, state], index) => {
    // The job is spread last, so its own type and prefix replace the defaults. 小保养 stays 30101
    // with FW, while 行车记录仪 becomes 10202 with XS.
    const { labour, parts, BusinessCategory, BillType, prefix } = { BillType: 30101, prefix: 'FW', ...JOBS[ItemName] }
    // This branch is the adviser's. It is spread after ofCar and so replaces the head office's
    // code there.
    const { EmpID, EmpName, EntInnerCode } = personOf(adviser)!
    // Spaces the bills four minutes apart and starts over after fifteen: index 3 gives 08:12 for
    // opening and 10:12 for settling, and index 15 is back at 00.
    const minute = String((index * 4) % 60).padStart(2, '0')
    // The number joins the prefix, the date without its dashes and the row's position, so the
    // third row ends in 003. Reordering the samples changes the numbers and the ids.
    return {
      ...ofCar(plate),
      ...{ ID: `work-${index + 1}`, BillType, state, ItemName, labour, parts, ShouldMoney: labour + parts },
      ...{ BusinessCategory, EntInnerCode, EmpID, PersonName: EmpName, technician: personOf(technician)?.ID },
      ThisMileage: Number(carByPlate(plate)!.master.MileageLast) - days * KILOMETRES_A_DAY,
      BillNo: `${prefix}${daysAgo(days).replaceAll('-', '')}${String(index + 1).padStart(3, '0')}`,
      BillDate: daysAgo(days, `08:${minute}:00`),
      BillSettleTime: state === 'Settled' ? daysAgo(days, `10:${minute}:00`) : '',
    }
  }),
)

export type Bill = (typeof bills)[number]

/**
 * Leaves out the sold recorders and the card, which have types of their own. The counts of cars
 * and the worth of work rest on this.
 */
const serviceBills = () => bills.filter(({ BillType }) => BillType === 30101)
const isSettled = ({ state }: Bill) => state === 'Settled'
export const settledServiceBills = () => serviceBills().filter(isSettled)
/**
 * Rounds once, after adding, so the small errors of binary fractions do not show. No rows give 0.
 */
export const sum = <Row>(rows: Row[], amount: (row: Row) => number) =>
  Number(rows.reduce((total, row) => total + amount(row), 0).toFixed(2))

/** Kind, its field in the summary, who earns it, and how much. */
const COMMISSIONS: [string, string, 'EmpID' | 'technician', (bill: Bill) => number][] = [
  ['会员卡提成', 'HYKPerfMoney', 'EmpID', ({ BillType, parts }) => (BillType === 31001 ? parts * 0.02 : 0)],
  ['销售提成', 'XSPerfMoney', 'EmpID', ({ BillType, ShouldMoney }) => (BillType === 31001 ? 0 : ShouldMoney * 0.03)],
  ['施工提成', 'SGPerfMoney', 'technician', ({ labour }) => labour * 0.25],
  ['领料提成', 'LLPerfMoney', 'technician', ({ parts }) => parts * 0.05],
]

/**
 * Makes up to four lines per settled bill and drops those without an earner or an amount. A 小保养
 * with labour 120 and parts 466 gives 17.58 for the sale (3% of 586), 30 for the labour and 23.30
 * for the parts; the card line is 0 and falls away.
 */
const commissionLines = () =>
  bills.filter(isSettled).flatMap((bill) =>
    COMMISSIONS.map(([PerfKindName, , earner, amount]) => {
      const { ID, ItemName, BillType, BillNo, BillSettleTime, EntInnerCode } = bill
      return {
        ...{ BillID: ID, BillType, BillNo, BillSettleTime, EntInnerCode, PerfKindName, PerfName: ItemName },
        ...{ PerfPersonID: bill[earner], ActualPerfMoney: sum([bill], amount) },
      }
    }).filter((line) => line.PerfPersonID && line.ActualPerfMoney),
  )

function commissionReport(query: Fields) {
  // The page size stands after the caller's query and so overrides it, because the totals must
  // cover all matching lines and not one page.
  const lines = listPage(commissionLines(), { ...query, pageSize: -1 }).rows
  const earned = (some: typeof lines) => sum(some, (line) => line.ActualPerfMoney)
  const rows = people.flatMap(({ ID }) => {
    const own = lines.filter((line) => line.PerfPersonID === ID)
    // Turns each kind into a field of the summary. A kind in which the person earned nothing still
    // appears, as 0.
    const byKind = COMMISSIONS.map(([kind, field]) => [field, earned(own.filter((line) => line.PerfKindName === kind))])
    return own.length ? [{ ...Object.fromEntries(byKind), SumPerfMoney: earned(own), PersonPerfDetail: own }] : []
  })
  // People without lines have no row, and without rows there is no footer either.
  return { rows, total: rows.length, footer: rows.length ? [{ SumPerfMoney: earned(lines) }] : [] }
}

/** An item's progress follows its bill's state. */
const progressOf = ({ state }: Bill) => Math.min(STATES.indexOf(state), 4)

shopActions({
  FW07006(_data, { person }) {
    const own = serviceBills().filter(({ EntInnerCode }) => EntInnerCode === person.EntInnerCode)
    // Settled is the last state and is left out; a state without bills is reported as 0.
    const counts = STATES.slice(0, -1).map((state) => [state, own.filter((bill) => bill.state === state).length])
    const MyWork = own.filter((bill) => !isSettled(bill) && bill.technician === person.ID).length
    return { ...Object.fromEntries(counts), MyWork, Request: 0 }
  },

  FW07009(query) {
    // Copies that carry the settling time as their BillDate, so the caller's date range picks the
    // bills settled in it, not those opened in it. InFactoryCar swaps the date test for one on the
    // state, so a car that came on an earlier day still counts.
    const bySettling = serviceBills().map((bill) => ({ ...bill, BillDate: bill.BillSettleTime }))
    return {
      RequestCar: matching(serviceBills(), query).length,
      InFactoryCar: matching(serviceBills(), query, { BillDate: (bill) => !isSettled(bill) }).length,
      SettleCar: matching(bySettling, query).length,
    }
  },

  FW02002: (query) => listPage(settledServiceBills(), query),

  FW02043(query) {
    const open = serviceBills().filter((bill) => !isSettled(bill))
    // Process is the plain index here and reaches 5 for UnSettled, whereas progressOf stops at 4.
    return matching(
      open.map((bill) => ({ ...bill, BillState: 0, Process: STATES.indexOf(bill.state) })),
      query,
    )
  },

  TY04016: ({ empid }) =>
    bills
      .filter((bill) => bill.technician === empid && !isSettled(bill))
      .map((bill) => {
        const { ID, BillNo, BillDate, ItemName, CarCode } = bill
        return { BillID: ID, BillNo, BillKind: 1, BillDate, ItemName, CarCode, Progress: progressOf(bill) }
      }),

  BB01008(query) {
    const found = matching(settledServiceBills(), query)
    // Adds up what the found bills of one adviser came to. Advisers without a found bill are not
    // listed.
    const worth = (id: string) => sum(found, (bill) => (bill.EmpID === id ? bill.ShouldMoney : 0))
    return { rows: [...new Set(found.map(({ EmpID }) => EmpID))].map((EmpID) => ({ EmpID, Worth: worth(EmpID) })) }
  },

  BB01010(query) {
    // A query's EmpID is compared with the technician here, not with the bill's own EmpID, which
    // is the adviser's. The footer then counts labour without parts.
    const found = matching(settledServiceBills(), query, { EmpID: (bill, id) => bill.technician === id })
    return { footer: found.length ? [{ WorthMoney: sum(found, (bill) => bill.labour) }] : [] }
  },

  BB01022: commissionReport,
  // The default order comes before the query, so an orderBy sent by the caller replaces it.
  BB01025: (query) => listPage(bills.filter(isSettled), { orderBy: 'BillDate desc', ...query }),
})
