/*
 * Builds the mall's front page: the opened cities, the advert cells and a floor for each top class
 * of goods. Adverts are made on request from dealers, flash sales and goods, in one common shape
 * whose positionType tells what objectId points to: 1 a shop, 2 an article, 3 a flash sale. The
 * first eight goods fill the t1 cells, and the floors draw on the rest, so no article shows in
 * both.
 */
import { tradeActions } from '../server'
import { dealers } from './companies'
import { flashSales } from './flashSales'
import { goods, type MallGoods } from './goods'
import { picture } from './pictures'

const OPENED = '杭州市 北京市 上海市 宁波市 温州市 南京市 苏州市 广州市 深圳市 成都市'.split(' ')

const goodsAd = ({ id, goodsMainPicUrl, goodsName, goodsQuotePrice, goodsBrand, companyId }: MallGoods) => ({
  id,
  positionType: 2,
  objectId: id,
  companyId,
  goodsBrand,
  picUrl: goodsMainPicUrl,
  adName: goodsName,
  objectPrice: goodsQuotePrice,
})

const shopAd = (id: string, adName: string, picUrl?: string) => ({ id, positionType: 1, objectId: id, adName, picUrl })

/**
 * Here id and objectId are the sale's, and the article has its own goodsId.
 */
const saleAd = ({ id, goodsId, companyId, title, url, seckillPrice }: ReturnType<typeof flashSales>[number]) => ({
  id,
  positionType: 3,
  objectId: id,
  goodsId,
  companyId,
  adName: title,
  picUrl: url,
  objectPrice: seckillPrice,
})

const BANNERS = [
  ['store-3', '制动系统焕新季', '进店领红包，满100减20', 'brakeDisc'],
  ['dealer-2', '轮胎油品直供', '整箱起批，市区两小时送达', 'tyre'],
  ['dealer-1', '德系精品配件', '正品保障，质保一年', 'shock'],
] as const

/**
 * Positions count from 1 and hold one advert each: three ads under 't2-' give t2-1 to t2-3.
 */
const cells = (prefix: string, ads: object[]) =>
  ads.map((ad, index) => ({ positionCode: `${prefix}${index + 1}`, adList: [ad] }))

// The sort is stable, so dealers inside and outside the city keep their order among themselves.
// Sales of status '3' are dropped before cells numbers them, which leaves no gap in the t3
// positions.
tradeActions({
  'v1/api/mall/area/selectAll': () => OPENED,
  'v1/api/tj/selectAll': ({ city }) => ({
    list: [
      {
        positionCode: 'index-carousel',
        adList: BANNERS.map(([id, ...words], index) =>
          shopAd(id, words[0], picture('banner', index * 3, words.join('|'))),
        ),
      },
      // The dealers of the asked city come first.
      ...cells(
        't2-',
        dealers()
          .sort((a, b) => Number(b.city === city) - Number(a.city === city))
          .map(({ id, name, companyLogo }) => shopAd(id, name, companyLogo)),
      ),
      { positionCode: 't2-8', adList: [] },
      ...cells(
        't3-',
        flashSales()
          .filter(({ status }) => status !== '3')
          .map(saleAd),
      ),
      ...cells('t1-', goods.slice(0, 8).map(goodsAd)),
    ],
  }),
  'v1/api/mall/floor/selectAll': () =>
    [...new Set(goods.map(({ topClass }) => topClass))].map((floorName) => {
      // A class whose goods all lie among the first eight still gets its floor, with empty lists.
      const sold = goods.slice(8).filter(({ topClass }) => topClass === floorName)
      return {
        floorName,
        subGoodsTypes: [...new Set(sold.map(({ goodsType }) => goodsType))].map((name) => ({ name })),
        subAdShows: sold.slice(0, 4).map((one) => ({ positionId: one.id, adList: [goodsAd(one)] })),
      }
    }),
})
