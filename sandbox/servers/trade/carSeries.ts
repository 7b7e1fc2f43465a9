/*
 * Serves a fixed table of car series by brand, and a logo for a brand. The series request is
 * checked against signed headers first.
 */
import { route } from '../../core/http'
import { settings, uploadChecksum } from '../../core/settings'
import { brandLogo } from '../pictures'

/**
 * Series names are split at spaces, so a name must not contain one.
 */
const SERIES = [
  ['D', '大众', '朗逸 帕萨特 途观'],
  ['A', '奥迪', 'A4L A6L Q5'],
  ['B', '宝马', '3系 5系'],
  ['B', '奔驰', 'C级 E级'],
  ['B', '本田', '雅阁 思域'],
  ['B', '比亚迪', '秦 汉'],
  ['B', '别克', '君威 GL8'],
  ['C', '长安', 'CS75'],
  ['F', '丰田', '卡罗拉 凯美瑞'],
  ['F', '福特', '福克斯'],
  ['H', '哈弗', 'H6'],
  ['J', '吉利', '帝豪 博越'],
  ['M', '马自达', '昂克赛拉'],
  ['R', '日产', '轩逸 天籁'],
  ['W', '五菱', '宏光'],
  ['X', '现代', '伊兰特'],
] as const

route('/ortavnet-client/v1/api/epc/getAllSeries', ({ headers: { appkey, datatime, checkcode } }) => {
  // The comparison is exact and in upper case. A failure is returned as an ordinary body, not
  // raised through refuse.
  if (appkey !== settings.uploadAppKey || checkcode !== uploadChecksum(datatime).toUpperCase())
    return { success: false, message: '签名校验失败' }
  // A row with three names becomes three entries that repeat its letter and brand.
  const result = SERIES.flatMap(([t_letter, c_oem_brand, names]) =>
    names.split(' ').map((c_series_BBG) => ({ t_letter, c_oem_brand, c_series_BBG })),
  )
  return { success: true, result }
})

route('/ortavnet-client/v1/api/epc/getCarModelLogo', ({ query }) => {
  const brands = SERIES.map(([, brand]) => brand)
  return brandLogo(query.oemBrand, brands)
})
