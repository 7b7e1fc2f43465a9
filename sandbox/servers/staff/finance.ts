// Income and expense sheets. The profit sheets are sums over them.
import dayjs from 'dayjs'
import { type Fields, refuse } from '../../core/http'
import { now } from '../../core/time'
import { collection } from '../../core/world'
import { cents, figure, sum } from '../shop/books/bills'
import { HEAD_OFFICE, type Person } from '../shop/people'
import { BOSSES, companyAskedFor, forRoles } from './account'
import {
  companyOfList,
  companyPage,
  type CompanyRecord,
  keepOnce,
  readable,
  removeRecord,
  stampOf,
} from './companyRecords'
import { meeting, pageOf, staffActions } from './server'
import { settingsOf } from './settings'
import { finishRateOf, ratio } from './targets'

/**
 * Adds up to 241,900. The keys also serve as the list of segments in `gainOf`, so a key added here
 * adds a `Rate` field to the profit sheets.
 */
const USUAL_INCOME = {
  BaoYang: 68_400,
  WeiXiu: 91_200,
  BanPen: 36_500,
  LunTai: 18_900,
  XiChe: 7_600,
  MeiRong: 12_300,
  ZhuangShi: 5_200,
  QiTa: 1_800,
}
/**
 * The outer keys are the fields for the group totals, the inner ones the amounts within them.
 * `sampleCosts` flattens both into one sheet, so no inner name may occur twice or equal a total's
 * name.
 */
const USUAL_COSTS = {
  CaiLiaoTotal: {
    BaoYang: 33_100,
    WeiXiu: 40_600,
    BanPen: 11_800,
    LunTai: 14_200,
    XiChe: 900,
    MeiRong: 3_100,
    ZhuangShi: 2_400,
  },
  XiaoShouTotal: { ShuiDian: 4_300, GongJu: 1_200, ZheJiu: 5_000 },
  YongJinTotal: { XiaoShou: 2_600 },
  BanGongTotal: { Bangong: 800, TongXun: 450, GuangGao: 3_000 },
  RenGongTotal: { GongZi: 62_000, JiXiao: 14_500, FuLi: 3_200 },
  FangZuTotal: { ZuLin: 22_000, ShuiJin: 6_100 },
}

/** How the last months went against a usual one, newest first. One of them made a loss. */
const TRADE = [1.04, 1.1, 0.97, 0.72, 1.01, 0.93]

const scaled = (amounts: Record<string, number>, factor: number) =>
  Object.fromEntries(Object.entries(amounts).map(([field, amount]) => [field, Math.round(amount * factor)]))
const totalOf = (amounts: Record<string, unknown>) => sum(Object.values(amounts), figure)

/**
 * Only `CaiLiaoTotal` moves with trade; the other groups cost the same in a bad month. That is
 * what makes the loss: at 0.72 the income is 174,168, while the costs are 76,392 + 125,150 =
 * 201,542.
 */
function sampleCosts(trade: number) {
  const groups = Object.entries(USUAL_COSTS).map(
    ([total, amounts]) => [total, scaled(amounts, total === 'CaiLiaoTotal' ? trade : 1)] as const,
  )
  const totals = Object.fromEntries(groups.map(([total, amounts]) => [total, totalOf(amounts)]))
  // `ExpendMoney` is summed from the group totals before the single amounts are merged in; summing
  // the finished sheet would count the money twice.
  return Object.assign({ ExpendMoney: totalOf(totals) }, totals, ...groups.map(([, amounts]) => amounts))
}

/**
 * Sets up one kind of sheet: its sample rows, its five boss routes and the readers `gainOf` needs.
 * Calling it registers the routes, so it runs once for a name. Field names and paths are built
 * from `name`: 'Income' gives `IncomeDate`, `IncomeMoney` and `/Finance/GetEntIncomeList`.
 */
function sheetKind(name: 'Income' | 'Expend', noun: string, sample: (trade: number) => Fields) {
  const [dateField, totalField] = [`${name}Date`, `${name}Money`]
  const sheets = collection<CompanyRecord>(() =>
    TRADE.map((trade, back) => {
      const date = dayjs().subtract(back, 'month').format('YYYY-MM-01')
      const head = { UserID: 'emp-10', UserName: '吴芳', [dateField]: date, CreateDate: `${date} 00:00:00` }
      return { ID: `${name}-${back}`, ...stampOf(HEAD_OFFICE), ...head, ...sample(trade) }
    }),
  )
  const ofCompany = (company: string) => sheets.filter(({ EntInnerCode }) => EntInnerCode === company)

  /** Every amount, summed over the sheets whose date begins with `period`. */
  function summed(company: string, period: string): Fields {
    // A prefix serves both lengths of period: '2024-05' takes a month's sheets, '2024' the whole
    // year's.
    const within = ofCompany(company).filter((sheet) => sheet[dateField].startsWith(period))
    // Only fields stored as numbers are summed, which leaves out IDs, names and dates. A field
    // found on several sheets is listed several times, but `Object.fromEntries` keeps one entry
    // for it. With no sheets in the period just the date field comes back.
    const fields = within.flatMap((sheet) => Object.keys(sheet).filter((field) => typeof sheet[field] === 'number'))
    return Object.fromEntries([
      [dateField, period],
      ...fields.map((field) => [field, sum(within, (sheet) => sheet[field])]),
    ])
  }

  // The named fields are taken out first because whatever stays in `amounts` is run through
  // `figure` as money. `EntInnerCode`, `PentID` and `CreateDate` are dropped here, so the sent
  // values never reach the sheet.
  function save(
    { ID, UserID, UserName, EntInnerCode, PentID, CreateDate, [dateField]: date, ...amounts }: Fields,
    person: Person,
  ) {
    const figures = Object.fromEntries(Object.entries(amounts).map(([field, amount]) => [field, figure(amount)]))
    const sheet = { ...figures, ID, UserID, UserName, [dateField]: date || refuse('请选择统计日期'), CreateDate: now() }
    // The date is the key that may occur once; the message is the refusal for a date that already
    // has a sheet.
    keepOnce(sheets, sheet, person, (row) => row[dateField], `${date}${noun}核算已存在`)
  }

  staffActions(
    forRoles(BOSSES, {
      [`/Finance/GetEnt${name}List`]: (request, person) => companyPage(sheets, request, person),
      [`/Finance/GetEnt${name}Detail`]: ({ nameOrID }, person) => readable(sheets, nameOrID, person),
      [`/Finance/SaveEnt${name}Detail`]: save,
      [`/Finance/DeleteEnt${name}Detail`]: ({ nameOrID }, person) => removeRecord(sheets, nameOrID, person),
      [`/Finance/GetEnt${name}Month`]: ({ EntInnerCode, PentID, month }, person) =>
        summed(companyAskedFor({ Name: EntInnerCode, ID: PentID }, person), month),
    }),
  )
  return {
    summed,
    total: (figures: Fields) => figure(figures[totalField]),
    dates: (company: string) => ofCompany(company).map((sheet): string => sheet[dateField]),
  }
}

/**
 * `YuShou` and `YuShouYuE` are added after the total is taken, so they are not part of
 * `IncomeMoney`, and they do not move with trade.
 */
const incomes = sheetKind('Income', '收入', (trade) => {
  const amounts = scaled(USUAL_INCOME, trade)
  return { ...amounts, IncomeMoney: totalOf(amounts), YuShou: 26_000, YuShouYuE: 84_500 }
})
const costs = sheetKind('Expend', '支出', sampleCosts)

/**
 * Maps the name of a rate to the cost group behind it: `Sale` becomes `SaleRate`, which is
 * `XiaoShouTotal` over `TotalCost`. `YongJinTotal` has no entry, so the five rates need not add up
 * to 1.
 */
const SHARES = { Sale: 'XiaoShou', Work: 'BanGong', Person: 'RenGong', Rent: 'FangZu', Projects: 'CaiLiao' }

/**
 * Works a profit sheet out afresh from the income and cost sheets of a month or a year; nothing is
 * stored. The `ID` joins company and period with a colon, and the detail route splits it again to
 * find its way back.
 */
function gainOf(company: string, period: string) {
  const [income, cost] = [incomes.summed(company, period), costs.summed(company, period)]
  const [TotalIncome, TotalCost] = [incomes.total(income), costs.total(cost)]
  const TotalGain = cents(TotalIncome - TotalCost)
  const { StaffsNum, DeskNum, StoreSpace } = settingsOf(company).info
  return {
    ID: `${company}:${period}`,
    ...stampOf({ EntInnerCode: company }),
    DailyDate: period,
    TotalIncome,
    TotalCost,
    TotalGain,
    TotalGainRate: ratio(TotalGain, TotalIncome),
    ...Object.fromEntries(
      Object.keys(USUAL_INCOME).map((segment) => [`${segment}Rate`, ratio(cost[segment], income[segment])]),
    ),
    ...Object.fromEntries(
      Object.entries(SHARES).map(([name, group]) => [`${name}Rate`, ratio(cost[`${group}Total`], TotalCost)]),
    ),
    FinishRate: finishRateOf(company, period),
    PersonMoney: ratio(TotalIncome, StaffsNum),
    PersonGain: ratio(TotalGain, StaffsNum),
    DeskMoney: ratio(TotalIncome, DeskNum),
    SpaceRate: cents(ratio(TotalIncome, StoreSpace)),
  }
}

staffActions(
  forRoles(BOSSES, {
    '/Finance/GetEntGainList': (request, person) => {
      const company = companyOfList(request, person)
      // Dates come from both kinds of sheet, so a period with costs but no income still gets a
      // row. The cut at 4 or 7 characters turns '2024-05-01' into '2024' or '2024-05'.
      const periods = [...incomes.dates(company), ...costs.dates(company)].map((date) =>
        date.slice(0, request.othercondition === 'year' ? 4 : 7),
      )
      // The set is needed because a month usually has an income and a cost sheet, and a year many
      // of both.
      const rows = [...new Set(periods)].map((period) => {
        const gain = gainOf(company, period)
        // Pads either length to a full date: '2024' becomes '2024-01-01', and '2024-05' becomes
        // '2024-05-01-01', cut back to '2024-05-01'.
        const dailyDate = `${period}-01-01`.slice(0, 10)
        return {
          ...gain,
          dailyDate,
          CreateTime: dailyDate,
          MoneyIncome: gain.TotalIncome,
          MoneyCost: gain.TotalCost,
          MoneyGain: gain.TotalGain,
        }
      })
      return pageOf(meeting(rows, request), request)
    },
    '/Finance/GetEntGainDetail': ({ nameOrID }, person) => {
      // An ID without a colon leaves `period` undefined, and the default then refuses the request.
      const [company = '', period = refuse('数据不存在或已被删除')] = String(nameOrID).split(':')
      return gainOf(companyAskedFor({ Name: company, ID: stampOf(person).PentID }, person), period)
    },
  }),
)
