/*
 * Loads the numbers on the home screen's tiles and keeps them in one reactive object. Each source
 * asks the server for a few figures, and a refresh starts all of them side by side and merges each
 * answer as it arrives. Sources do not depend on one another, so a failing one leaves only its own
 * figures at their old values. Tiles read their number through the lookup at the end, which picks
 * the figure from the marks on a menu entry.
 */
import { latest } from '@shared/helpers/async'
import { formatDate, getDates, MonthFirstDate } from '@shared/helpers/date'
import { forceToNumber } from '@shared/helpers/numbers'
import { put } from '@shared/helpers/records'
import { reportUnexpected } from '@shared/server/failure'
import { between, where, wholeDays } from '@shared/server/listQuery'
import { shopOption } from '@shared/session/options'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { examineApi } from '@shop/bills/approval/examineApi'
import { feeApi } from '@shop/expenses/feeApi'
import { waipaiApi } from '@shop/frontOffice/waipaiApi'
import { warnApi } from '@shop/frontOffice/warnApi'
import { majorRepairApi } from '@shop/fullRepair/majorRepairApi'
import { reportApi } from '@shop/reports/reportApi'
import { serviceBillApi } from '@shop/service/serviceBillApi'
import { reactive } from 'vue'
import type { MenuEntry } from '../menus/menuTable'
import { commissionQuery, ofOwnCompany } from '../ownQueries'

type FigureName =
  // Cars that came in, are in the shop and were settled today
  | 'requestCar'
  | 'inFactoryCar'
  | 'settleCar'
  // The operator's output this month as adviser and as technician, and today's commission
  | 'guWenYeJi'
  | 'jiShiYeJi'
  | 'ticheng'
  // Reminders, work items, outbound orders and expense claims that wait for the operator
  | 'WarnNum'
  | 'ItemNum'
  | 'WaipaiNum'
  | 'myTotal'

interface Figures extends Record<FigureName, number> {
  /** Bills by the workshop counters' `type`. */
  workshop: Record<string, number>
  /** Pending approvals by bill type. */
  shenheNum: Record<string, number>
}

/**
 * Each kind has a bit of its own, and the server is sent the total of those the operator may see.
 * Two kinds can share one function code, as 3029 does, and then come and go together. Kinds marked
 * ofCars are left out in the edition without cars.
 */
const REMINDER_KINDS = [
  { name: '保养', bit: 2, funCode: 3030, ofCars: true },
  { name: '年检', bit: 4, funCode: 3031, ofCars: true },
  { name: '保险', bit: 8, funCode: 3032, ofCars: true },
  { name: '生日', bit: 16, funCode: 3033 },
  { name: '会员卡', bit: 32, funCode: 3034 },
  { name: '体检', bit: 128, funCode: 3036, ofCars: true },
  { name: '库存商品缺货报警', bit: 256, funCode: 3020 },
  { name: '负库存报警', bit: 512, funCode: 3021 },
  { name: '超期应收款报警', bit: 1024, funCode: 3022 },
  { name: '超期应付款报警', bit: 2048, funCode: 3023 },
  { name: '项目', bit: 8192, funCode: 3029, ofCars: true },
  { name: '关键项目', bit: 16384, funCode: 3029, ofCars: true },
]

// prettier-ignore
const COUNTED_REMINDERS = [
  '关键项目保养到期', '项目保养提醒', '保养提醒', '年检提醒', '保险到期', '生日提醒', '会员到期',
  '体检项目到期', '库存缺货', '商品负库存', '商品提醒', '超期应收', '超期应付', '下次业务提醒',
]

/**
 * Kept as text, as the query conditions send it.
 */
const AWAITS_MY_APPROVAL = '40'

const sum = (numbers: unknown[]) => numbers.reduce<number>((total, number) => total + forceToNumber(number), 0)
/**
 * Worked out at each call, so an app left open over the turn of a month asks for the new one.
 */
const thisMonth = () => between('BillDate', MonthFirstDate(), formatDate(), 'datetime')
const ownEmpID = () => stored.loginUserinfo.get()?.EmpID ?? ''

/**
 * Adding works like combining flags only because no bit occurs twice in the table. With all rights
 * the sum is 28606; the edition delmora drops the car kinds and sends 3888.
 */
function reminderBits() {
  const hasCars = stored.ProductVersion.get() !== 'delmora'
  const held = REMINDER_KINDS.filter(({ funCode, ofCars }) => (hasCars || !ofCars) && getUserRight(funCode, Right.open))
  return sum(held.map(({ bit }) => bit))
}

/** Each function loads a few figures, either all of them or none. */
const SOURCES: Record<string, () => Promise<Partial<Figures>>> = {
  async getCarFlow() {
    const today = formatDate()
    const cars = await reportApi.indexReport({ param: [ofOwnCompany(), ...wholeDays('BillDate', today, today)] })
    return { requestCar: cars.RequestCar, inFactoryCar: cars.InFactoryCar, settleCar: cars.SettleCar }
  },

  async getOutput() {
    const operator = stored.operatorbaseinfo.get()?.OperationID ?? ''
    const query = { param: [ofOwnCompany(), ...thisMonth(), where('EmpID', '=', operator)] }
    // Both reports must arrive before either figure changes.
    const [advisers, technicians] = await Promise.all([
      reportApi.servConsultReport(query),
      reportApi.mechanicReport(query),
    ])
    // The adviser's figure comes from the operator's own row, the technician's from the report's
    // footer. A missing row or footer has to give 0 instead of nothing, or last month's output
    // would remain on the tile.
    return {
      guWenYeJi: advisers.rows.find(({ EmpID }) => EmpID === operator)?.Worth ?? 0,
      jiShiYeJi: forceToNumber(technicians.footer?.[0]?.WorthMoney, 2),
    }
  },

  async getCommission() {
    const { footer } = await reportApi.prefReport(commissionQuery(formatDate(), formatDate(), -1))
    return { ticheng: footer?.[0]?.SumPerfMoney ?? 0 }
  },

  async getWorkshopCounts() {
    const { NotWork, HasWork, Repairing, Pause, Complete, UnSettled } = await serviceBillApi.workShopData()
    // The position plus one is the counter's type. Paused bills count under 3 as well as 4, and
    // finished ones under 5 as well as 6, so the counters must not be added up to a total.
    const counts = [[NotWork], [HasWork], [Repairing, Pause], [Pause], [Complete], [UnSettled, Complete]]
    return { workshop: Object.fromEntries(counts.map((bills, index) => [index + 1, sum(bills)])) }
  },

  async getWarnInfo() {
    // An unset or empty option means 30 days. A text that does not start with a number gives 0,
    // which limits the search to today, and so does "0" itself.
    const lookAhead = parseInt(shopOption(400045) || '30') || 0
    const [due, nextBusiness] = await Promise.all([
      warnApi.getWarnAll({
        param: [
          ofOwnCompany(),
          where('BegDate', '>=', formatDate(), 'date'),
          where('EndDate', '=', getDates(30), 'date'),
          where('DeadLine', '=', 30, 'date'),
        ],
        num: reminderBits(),
      }),
      warnApi.getBirthdayList({
        param: [
          where('CreateDate', '>=', formatDate(), 'date'),
          where('CreateDate', '<=', getDates(lookAhead), 'date'),
          ofOwnCompany(),
        ],
        pageSize: -1,
        pageIndex: 1,
        orderby: 'CreateDate  desc',
        FirstTime: 0,
        flag: 1,
      }),
    ])
    // Kinds are matched by their exact text, so a name the list lacks adds nothing to the total.
    const counted = due.rows.filter(({ Item }) => COUNTED_REMINDERS.includes(Item))
    return { WarnNum: sum(counted.map(({ Cnt }) => Cnt)) + nextBusiness.length }
  },

  async getItemNum() {
    const items = await majorRepairApi.getJiShiDataDetail({ empid: ownEmpID() })
    return { ItemNum: items.length }
  },

  async getWaipaiNum() {
    // Other editions skip the request, and the empty result leaves the figure at its initial 0.
    if (stored.ProductVersion.get() !== 'garviomrev') return {}
    const { total } = await waipaiApi.geWaiPaiList({
      param: [where('PersonID', '=', ownEmpID()), ...thisMonth(), where('BillPercess', '()', '派单,已出发')],
      pageNumber: 1,
      pageIndex: 1,
      pageSize: 10,
      orderBy: 'A.OrderDate asc',
    })
    return { WaipaiNum: total }
  },

  async getMyTotal() {
    // Covers the last 30 days. The figure is the server's total, not the length of the page, so
    // the small page size does not limit it.
    const { total } = await feeApi.billSearch({
      param: [
        where('BillState', '=', AWAITS_MY_APPROVAL, 'int'),
        ...wholeDays('billdate', getDates(-30), formatDate()),
      ],
      pageIndex: 1,
      pageSize: 10,
      orderby: '',
    })
    return { myTotal: total }
  },

  async getShenheNum() {
    // The record is replaced as a whole, so a bill type that the answer no longer names loses its
    // number.
    const counts = await examineApi.getNum({ Flag: 1 })
    return { shenheNum: Object.fromEntries(counts.map(({ BillType, BillCount }) => [BillType, BillCount])) }
  },
}

export const figures = reactive<Figures>({
  requestCar: 0,
  inFactoryCar: 0,
  settleCar: 0,
  guWenYeJi: 0,
  jiShiYeJi: 0,
  ticheng: 0,
  WarnNum: 0,
  ItemNum: 0,
  WaipaiNum: 0,
  myTotal: 0,
  workshop: {},
  shenheNum: {},
})

/**
 * Wrapped once when the module loads and not at each refresh, so that successive calls of one
 * source go through the same wrapper.
 */
const sources = Object.values(SOURCES).map((source) => latest(source))

/** A figure whose request fails stays as it was. */
export const refreshFigures = () =>
  Promise.all(sources.map((ask) => ask().then((loaded) => put(figures, loaded), reportUnexpected)))

/** The number on an entry's tile. */
export function countOf({ gd, type, warn, myitem, waipai, FeeNum, BillType }: MenuEntry) {
  // The first mark that is set decides. Before the first load the workshop and approval records
  // are empty, so those tiles get undefined, whereas the plain figures start at 0.
  if (gd) return figures.workshop[String(type)]
  if (warn) return figures.WarnNum
  if (myitem) return figures.ItemNum
  if (waipai) return figures.WaipaiNum
  if (FeeNum) return figures.myTotal
  return BillType && figures.shenheNum[BillType]
}
