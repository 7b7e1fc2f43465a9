/*
 * Keeps the sample flash sales of the mall and serves them by dealer or by id. Goods supply the
 * title, picture and normal price when the sales are built, while the status is worked out from
 * the clock at each reading.
 */
import { refuse } from '../../../core/http'
import { daysAgo, now } from '../../../core/time'
import { collection } from '../../../core/world'
import { pageOf, tradeActions } from '../server'
import { goodsOf } from './goods'

/** The goods, their price in the sale, and its first and last day from today. */
const SAMPLES = [
  ['goods-5', 499, -1, 2],
  ['goods-4', 139, -2, 1],
  ['goods-8', 19.9, -1, 3],
  ['goods-14', 169, 2, 5],
  ['goods-7', 399, -1, 4],
  ['goods-6', 269, 1, 3],
  ['goods-10', 22, -9, -6],
] as const

const sales = collection(() =>
  SAMPLES.map(([goodsId, seckillPrice, first, last], index) => {
    const { companyId, goodsName: title, goodsMainPicUrl: url, goodsQuotePrice: price } = goodsOf(goodsId)
    // The samples count days forward and daysAgo counts back, hence the minus signs: -1 and 2 run
    // from yesterday 10:00 to 22:00 the day after tomorrow.
    const dates = { beginDate: daysAgo(-first, '10:00:00'), endDate: daysAgo(-last, '22:00:00') }
    return {
      id: `sale-${index + 1}`,
      goodsId,
      companyId,
      title,
      url,
      price,
      seckillPrice,
      ...dates,
      info: '<p>限时秒杀，每单限购一件，不与红包同享。</p>',
    }
  }),
)

/**
 * The end is tested first: "3" is over, "0" has yet to begin and "1" is running.
 */
export const flashSales = () =>
  sales.map((sale) => ({ ...sale, status: now() > sale.endDate ? '3' : now() < sale.beginDate ? '0' : '1' }))
export const flashSaleOf = (id: unknown) => flashSales().find((sale) => sale.id === id) ?? refuse('无法找到该秒杀活动')

tradeActions({
  'v1/client/sk/app/list': (query) =>
    pageOf(
      flashSales().filter(({ companyId }) => companyId === query.companyId),
      query,
    ),
  'v1/client/sk/get/*': (_data, { request }) => flashSaleOf(request.path.split('/').pop()),
})
