// A few months of the workshop, and the cars that stand in it today.
import type { Fields } from '../../../core/http'
import { daysAgo } from '../../../core/time'
import {
  billById,
  type Clerk,
  goodsLine,
  handledBy,
  inTurn,
  itemLine,
  joined,
  type Moment,
  numbered,
  ofCar,
  paidBy,
  personOf,
  sampleDraft,
  sampleStep,
  settleSample,
  sumService,
} from '../books'
import { cardById, cardHead } from '../cards/cards'
import { carByPlate } from '../customers/cars'
import type { Person } from '../people'
import { BillKind, issueParts, Process, serviceBills } from './serviceBills'

/** The numbers of its items, and the quantities of its parts by their numbers. */
const JOBS = {
  小保养: [[1], { 4: 1, 17: 1 }],
  常规保养: [[1, 2], { 1: 1, 16: 1, 20: 1 }],
  大保养: [[1, 2, 3, 8], { 2: 1, 16: 1, 20: 1, 23: 1, 38: 4 }],
  更换变速箱油: [[4], { 7: 6 }],
  更换油液: [[5, 6], { 10: 1, 11: 2 }],
  空调清洗: [[19], { 24: 1 }],
  更换前刹车片: [[12], { 27: 1 }],
  更换前减震器: [[14, 21], { 33: 2 }],
  更换正时皮带: [[10], { 42: 1, 41: 1 }],
  更换蓄电池: [[16], { 45: 1 }],
  更换轮胎: [[20, 22], { 53: 2, 57: 2 }],
  四轮定位: [[21], {}],
  前保险杠喷漆: [[24], {}],
  车门钣金喷漆: [[25, 24], {}],
  精洗打蜡: [[27, 29], {}],
} satisfies Record<string, [items: number[], parts: Record<number, number>]>

/**
 * Taken from the table itself, so a misspelt job in the lists below does not compile.
 */
type Job = keyof typeof JOBS

const KILOMETRES_A_DAY = 30
/**
 * The stage of a visit that is over and billed. It has to lie above the Process numbers of the
 * cars still in the workshop, since stage < SETTLED is what tells them apart.
 */
const SETTLED = 6
/**
 * Lists that a bill carries even when they are empty. record spreads them first, so that the
 * filled ones replace their empty namesakes.
 */
const EMPTY_LISTS =
  'Other Tool Accounts PreRecvd quanbao WXWriteOff Failure CarImg RepaireImg CompleteImg QAImg JDSignImg JSSignImg'

function assignment(item: Fields, { EmpID, EmpCode, EmpName, GroupName = '' }: Person, at?: string) {
  // The assignment copies the item's progress, so record has to set Process on the lines before it
  // calls this.
  const { ID, Process: Progress, WorkerPerfType, WorkerPerfTypeVal, WorkerNormPerf, TaxInMoney, ManHour } = item
  return {
    ItemDetailID: ID,
    EmpID,
    EmpCode,
    EmpName,
    GroupName,
    Progress,
    DisspatchDate: at,
    StandardWorkTime: ManHour,
    AssignManHour: ManHour,
    AssignItemMoney: TaxInMoney,
    WorkerPerfType,
    WorkerPerfTypeVal,
    WorkerNormPerf,
    WorkerActualPerf: WorkerNormPerf,
  }
}

/** In percent of a bill's commission. */
const shareOf = ({ EmpID, EmpCode, EmpName }: Person, PerfRate: number) => ({ EmpID, EmpCode, EmpName, PerfRate })

/** Takes the money from a card's stored value in place of an account. */
function paidByCard(id: string, total: number) {
  const { CardCode, CardTypeID, CardTypeName, CurrMoney } = cardHead(cardById(id))
  const card = { ID: id, Code: CardCode, TypeID: CardTypeID, TypeName: CardTypeName, Money: CurrMoney }
  // Writes each value under both card roles: Code, for example, becomes MCardCode and SCardCode.
  const named = Object.entries(card).flatMap(([field, value]) =>
    ['MCard', 'SCard'].map((role) => [role + field, value]),
  )
  // Starts from an ordinary cash payment for its other fields, then moves the whole total:
  // ThisRecvMoney drops to 0 and UseSCardMoney takes the amount, so that no account receives it as
  // well.
  return {
    ...paidBy('现金', total),
    ...Object.fromEntries(named),
    CashBankCode: '',
    ThisRecvMoney: 0,
    UseSCardMoney: total,
    UseCardMoneySum: total,
  }
}

/** Days since the car came, its plate, the job, the numbers of adviser and technician, how far it is, and how it is paid. */
type Visit = [days: number, plate: string, job: Job, adviser: number, technician: number, stage: number, way?: string]

/**
 * The adviser is skipped in the visit because the clerk who writes the bill is that person
 * already.
 */
function record(ID: string, [days, plate, job, , worker, stage, way = '微信']: Visit, { person, at }: Clerk) {
  const [items, parts] = JOBS[job]
  const car = ofCar(plate)
  // Technician number 0 means that nobody has been assigned yet.
  const technician = worker ? personOf(worker) : undefined
  const Item = numbered(
    ID,
    'item',
    items.map((number) => itemLine(`item-${number}`, { seller: person, ManHourKind: Number(car.ManHourKind) })),
  )
  // The first item decides the category of the whole bill and of its parts, so every job needs at
  // least one item, even if it uses no parts.
  const { BusinessCategory } = Item[0]!
  const Part = numbered(
    ID,
    'goods',
    Object.entries(parts).map(([number, amount]) => ({
      ...goodsLine(`part-${number}`, amount, { seller: person, company: person.EntInnerCode }),
      BusinessCategory,
    })),
  )
  if (technician) {
    // Items know no stage beyond finished, so a visit at SETTLED leaves its lines at finished.
    for (const line of Item)
      Object.assign(line, {
        Process: Math.min(stage, Process.finished),
        RepairerS: technician.EmpName,
        WorkerActualPerf: line.WorkerNormPerf,
      })
  }
  const Repairer = technician
    ? numbered(
        ID,
        'job',
        Item.map((line) => assignment(line, technician, at)),
      )
    : []
  // The sums are needed before the master exists, because the payment is made out for their
  // BillMoneySum. An empty master is enough for that.
  const sums = sumService({ master: {}, Item, Part, Repairer }).master
  // For a car still in the workshop the part with ThisRecvMoney 0 follows the payment, so nothing
  // counts as paid yet. Its completion is due at 23:00 the day after it came, or today if it came
  // today. The mileage is reckoned back at 30 km a day: 42 days ago means 1,260 km less than the
  // last reading.
  const master = joined(
    sums,
    {
      ID,
      BillKind: stage === Process.toSettle || stage === Process.expected ? BillKind.fullRepair : BillKind.service,
    },
    car,
    handledBy(person),
    (way.startsWith('card') ? paidByCard : paidBy)(way, sums.BillMoneySum),
    stage < SETTLED && { ThisRecvMoney: 0, ExceptCompletionDate: daysAgo(Math.max(0, days - 1), '23:00:00') },
    {
      BusinessCategory,
      TroubleExplain: job,
      MainRepairer: technician?.EmpName ?? '',
      ThisMileage: Number(carByPlate(plate)!.master.MileageLast) - days * KILOMETRES_A_DAY,
      InvoiceType: '收据',
      TaxRate: 0,
    },
  )
  // Only a settled 小保养 shares its commission, 70 to the technician and 30 to the adviser, and only
  // if they are two people. work-9, with adviser 2 and technician 5, is such a case.
  const isSplit = job === '小保养' && stage === SETTLED && technician && technician !== person
  const Perf = isSplit ? numbered(ID, 'share', [shareOf(technician, 70), shareOf(person, 30)]) : []
  return { ...Object.fromEntries(EMPTY_LISTS.split(' ').map((list) => [list, []])), master, Item, Part, Repairer, Perf }
}

function play(ID: string, visit: Visit, hour: number, turn: number) {
  const [days, , , adviser, , stage] = visit
  // The turn spreads visits over the hour in steps of four minutes and starts again after 56: turn
  // 3 at 8 o'clock gives 08:12, turn 16 gives 08:04.
  const at = (hours: number): Moment => [
    days,
    [hours, (turn * 4) % 60].map((n) => String(n).padStart(2, '0')).join(':'),
    adviser,
  ]
  sampleDraft(
    serviceBills,
    at(hour),
    (clerk) => record(ID, visit, clerk),
    (bill, clerk) => {
      // record caps the items at finished, so the bill itself has to be moved on to toSettle here.
      if (stage === Process.toSettle) bill.master.Process = stage
      // Cars still being worked on have had their parts handed out already, although their bills
      // are not settled.
      if (stage >= Process.working && stage < SETTLED) issueParts(bill, bill.Part, clerk.at)
    },
  )
  // Settling is a step of its own two hours after the car came. It looks the bill up by ID when it
  // runs, so the draft has to exist by then.
  if (stage === SETTLED) sampleStep(at(hour + 2), (clerk) => settleSample(serviceBills, billById(ID)!, clerk))
}

/**
 * The place in this list gives a visit its ID and its minutes, so an entry added in the middle
 * renumbers those after it. 浙A8K21F returns with visits up to 480 days back, which gives one car a
 * long history.
 */
const VISITS: Visit[] = [
  [0, '浙AD12086', '小保养', 2, 0, Process.undispatched, '挂账'],
  [0, '浙A9P043', '四轮定位', 4, 0, Process.undispatched],
  [0, '浙A8K21F', '更换前刹车片', 1, 3, Process.dispatched],
  [0, '浙AD30517', '大保养', 2, 3, Process.working, '挂账'],
  [0, '浙A1R286', '空调清洗', 4, 5, Process.working],
  [0, '浙A6E951', '小保养', 2, 6, Process.finished],
  [0, '浙A3N774', '四轮定位', 1, 5, Process.toSettle],
  [0, '浙A4B390', '大保养', 1, 3, SETTLED],
  [0, '浙A7Y625', '小保养', 2, 5, SETTLED, '支付宝'],
  [0, '浙F0D847', '空调清洗', 1, 1, SETTLED, '现金'],
  [0, '浙A2X469', '小保养', 13, 14, SETTLED],
  [0, '浙A8U730', '更换前刹车片', 13, 14, Process.working],
  [1, '浙D1S258', '前保险杠喷漆', 2, 7, Process.working],
  [2, '浙A6V094', '更换正时皮带', 1, 3, Process.paused],
  [1, '苏E9L502', '更换轮胎', 4, 0, Process.expected],
  [3, '浙A5T668', '更换正时皮带', 1, 1, SETTLED],
  [9, '浙A0Q935', '大保养', 1, 5, SETTLED, 'card-3'],
  [13, '浙AD12086', '更换轮胎', 2, 6, SETTLED, '挂账'],
  [20, '浙A2W518', '小保养', 1, 6, SETTLED],
  [33, '浙AD30517', '更换前刹车片', 2, 3, SETTLED, '挂账'],
  [42, '浙A8K21F', '常规保养', 2, 3, SETTLED, 'card-2'],
  [75, '浙A8K21F', '精洗打蜡', 2, 8, SETTLED],
  [160, '浙A8K21F', '车门钣金喷漆', 2, 7, SETTLED],
  [290, '浙A8K21F', '更换变速箱油', 4, 3, SETTLED],
  [480, '浙A8K21F', '更换前减震器', 2, 5, SETTLED, '现金'],
]

VISITS.forEach((visit, index) => play(`work-${index + 1}`, visit, 8, index))

const REGULARS =
  '浙A7M302 浙A9P043 浙A1R286 浙A6E951 浙A3N774 沪C82J16 浙A4B390 浙A7Y625 浙F0D847 浙A5G113 苏E9L502 浙D1S258 浙A3Z881'.split(
    ' ',
  )
/**
 * 11 jobs against 13 regular cars: the two lists fall into step again only after 143 turns, so
 * within the 119 visits made below no car gets the same job twice.
 */
const EVERYDAY_JOBS: Job[] = [
  '常规保养',
  '更换前刹车片',
  '小保养',
  '精洗打蜡',
  '大保养',
  '更换轮胎',
  '更换油液',
  '前保险杠喷漆',
  '更换蓄电池',
  '空调清洗',
  '更换变速箱油',
]
/**
 * These jobs keep to one technician each; the others go round among four.
 */
const SPECIALISTS: Partial<Record<Job, number>> = { 前保险杠喷漆: 7, 精洗打蜡: 8 }

// Runs from 90 days ago to two days ago and leaves yesterday and today to VISITS. Every third day
// brings a second visit at 14 o'clock: 89 days and 30 extra visits make 119.
for (let days = 90, turn = 0; days > 1; days--) {
  for (const hour of days % 3 ? [9] : [9, 14]) {
    const job = inTurn(EVERYDAY_JOBS, ++turn)
    const technician = SPECIALISTS[job] ?? inTurn([3, 5, 6, 11], turn)
    const way = inTurn(['微信', '支付宝', '微信', '现金', '微信'], turn)
    play(
      `work-everyday-${turn}`,
      [days, inTurn(REGULARS, turn), job, inTurn([2, 4, 1], turn), technician, SETTLED, way],
      hour,
      turn,
    )
  }
  // The rest is for every sixth day only, from 90 down to 6, which makes days / 6 a whole number
  // from 15 to 1 that can serve as the turn.
  if (days % 6) continue
  const [plate, job] = [
    inTurn(['浙A2X469', '浙A8U730'], days / 6),
    inTurn<Job>(['小保养', '更换前刹车片', '常规保养'], days / 6),
  ]
  // These visits all go to adviser 13 and technician 14. The days stand in for the turn in the
  // minutes as well: 84 days ago gives 336 % 60, so 10:36.
  play(`work-branch-${days}`, [days, plate, job, 13, 14, SETTLED], 10, days)
}
