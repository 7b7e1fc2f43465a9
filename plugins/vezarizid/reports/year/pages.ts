import { words } from '@shared/helpers/words'
import { where } from '@shared/server/listQuery'
import { employer } from '@shared/session/operator'
import type { Fact } from '@shared/ui/figures/fact'
import { count, money, ranked, topCategories } from '../frame/figures'
import type { ReportLine } from '../records'
import { reportApi } from '../reportApi'
import { yearReportApi as api } from './yearReportApi'

export const YEAR = 2023

const ofYear = () => ({ Year: YEAR, EntInnerCode: employer() })
const lineOf = (lines: ReportLine[], code: string) => Number(lines.find(({ Item }) => Item === code)?.Money) || 0

/** Key figures or a ranking. A block that fails to load leaves the others alone. */
interface Block {
  title: string
  isRanking?: boolean
  load(): Promise<Fact[]>
}

const ranking = (title: string, load: Block['load']): Block => ({ title, load, isRanking: true })
const goods = (ask: typeof api.getSaleTop3) => async () =>
  (await ask(ofYear())).rows.map((row) => money(row.PartName, row.TaxInMoney))

/** A request that two blocks share is sent once, and again only after a failure. */
function shared<Reply>(ask: () => Promise<Reply>) {
  let reply: Promise<Reply> | undefined
  function forget(error: unknown): never {
    reply = undefined
    throw error
  }
  return () => (reply ??= ask().catch(forget))
}

/** The pages, in their order. */
export function yearPages(): Block[][] {
  const income = shared(() => api.getYearIncome(ofYear()))
  const yearInfo = shared(() => api.getYearInfo(ofYear()))

  const year: Block = {
    title: '这一年',
    async load() {
      const lines = await income()
      const turnover = lineOf(lines, 'benqiyingyezonge')
      return [money('营业额', turnover), money('总支出', Number((turnover - lineOf(lines, 'chunlirun')).toFixed(2)))]
    },
  }
  const customers: Block = {
    title: '客户与进店',
    async load() {
      const turnover = lineOf(await income(), 'benqiyingyezonge')
      const { kehu, kucun, shouru } = await api.getClientInfo({ Year: YEAR })
      const perVisit = kehu?.cishu ? (turnover / kehu.cishu).toFixed(2) : 0
      const percent = turnover ? (shouru ?? 0) : 0
      return [
        count('服务客户', kehu?.renshu),
        count('进店次数', kehu?.cishu),
        money('平均每次', perVisit),
        count('收入超过同行', `${percent}%`),
        count('库存水平', kucun || undefined),
      ]
    },
  }
  const busiest: Block = {
    title: '最忙的一天',
    async load() {
      const { BillDate = '', SettleCount, Money } = (await yearInfo()).BusyDateInfo ?? {}
      return [count('日期', BillDate), count('结算台次', SettleCount), money('营业额', Money)]
    },
  }
  const newcomers: Block = {
    title: '新朋友',
    async load() {
      const { ClientCount, CarCount } = await api.getAddCarNum(ofYear())
      return [count('新增客户', ClientCount), count('新增车辆', CarCount)]
    },
  }
  const reservations: Block = {
    title: '预约',
    async load() {
      const { ServiceOrderCount, ServiceOrderRatio } = await api.getYuyueInfo(ofYear())
      return [count('预约量', ServiceOrderCount), count('预约成功率', ServiceOrderRatio)]
    },
  }
  const stock: Block = {
    title: '库存',
    async load() {
      const lines = await api.getStorageMoney(ofYear())
      const [first, last, out] = [
        lineOf(lines, 'InitMoney'),
        lineOf(lines, 'benqikucunyue'),
        lineOf(lines, 'benqichuku'),
      ]
      const rate = first + last ? `${(((2 * out) / (first + last)) * 100).toFixed(2)}%` : ''
      return [
        money('年初库存', first),
        money('年末库存', last),
        money('入库', lineOf(lines, 'benqiruku')),
        money('出库', out),
        count('周转率', rate),
      ]
    },
  }

  const categories = ranking('业务类别', async () => {
    const { rows } = await api.getBusinessCategoryList(ofYear())
    return topCategories(rows, 10).map((row) => money(row.BusinessCategory, row.WorthMoney))
  })
  const bestCustomers = ranking('消费最多的客户', async () =>
    ranked((await yearInfo()).ClientTop10, 'Money')
      .slice(0, 3)
      .map(({ ClientName, Money }) => money(ClientName?.split('||').pop() ?? '', Money)),
  )
  const brands = ranking('产值最高的品牌', async () => {
    const param = [
      where('EntInnerCode', ': ', employer()),
      where('BillDate', '>=', `${YEAR}-01-01 00:00:00`, 'datetime'),
      where('BillDate', '<', `${YEAR + 1}-01-01 00:00:00`, 'datetime'),
    ]
    const { rows } = await reportApi.timesValueReport({ flag: 1, param })
    return ranked(rows, 'Worth')
      .slice(0, 3)
      .map(({ Name, SettleCount, Worth }) => money(words`${Name} · ${SettleCount}台次`, Worth))
  })
  const workers = ranking('产值最高的技师', async () =>
    ranked((await api.getWorkerTop3(ofYear())).rows, 'WorthMoney')
      .slice(0, 3)
      .map((row) => money(row.EmpName, row.WorthMoney)),
  )

  return [
    [busiest, newcomers, reservations],
    [ranking('卖得最多', goods(api.getSaleTop3)), ranking('买得最多', goods(api.getPurchaseTop3))],
    [bestCustomers, brands, workers],
    [stock],
    [categories],
    [year, customers],
  ]
}
