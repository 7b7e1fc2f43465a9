import type { Request } from '../../../core/http'
import { daysAgo } from '../../../core/time'
import { onceSeeded } from '../../../core/world'
import { MODELS, partCode, PARTS } from '../catalogue/data'
import { organisations, users } from '../people'
import type { Caller } from '../server'
import { orderQuotes, quote, writeInquiry } from './inquiries'

function loggedIn(account: string): Caller {
  const user = users.find(({ loginCode }) => loginCode === account)!
  return { user, organisation: organisations.find(({ id }) => id === user.clientIds[0]), request: {} as Request }
}

type Stage = 'saved' | 'published' | 'quoted' | 'closed' | { orderState: number }

const SAMPLES: [age: number, tid: string, plate: string, parts: string, stage: Stage][] = [
  [21, 'T3001', '浙A3M706', '前保险杠 左前大灯', { orderState: 2 }],
  [12, 'T1003', '浙AD9X18', '前减震器', 'closed'],
  [6, 'T2001', '浙A6C520', '前制动盘 前制动片', { orderState: 1 }],
  [4, 'T1001', '浙A8K21F', '蓄电池', { orderState: 0 }],
  [3, 'T1003', '浙A5T339', '火花塞 点火线圈', { orderState: 3 }],
  [2, 'T3001', '浙A72L9B', '发电机', { orderState: -1 }],
  [1, 'T2001', '浙A1R088', '前保险杠 中网 左前大灯', 'quoted'],
  [0, 'T1002', '浙A0P457', '机油滤清器 空气滤清器', 'published'],
  [0, 'T1003', '浙A9H263', '离合器压盘', 'saved'],
]

const TERMS = {
  province: '浙江省',
  city: '杭州市',
  expectKind: '原厂|品牌',
  invoiceType: '不开发票',
  freightType: '含运费',
  carKind: '乘用车',
  supplierType: '不指定',
  supplierIds: [],
  addressId: 'address-1',
  billRemark: '',
  carUrls: [],
}

/** What each dealer asks, as shares of the list price. */
const RATES = { dealer: { ybMoney: 0.8, ppMoney: 0.55 }, dealer2: { ybMoney: 0.85, ppMoney: 0.5, fcMoney: 0.35 } }

onceSeeded(() => {
  const buyer = loggedIn('owner')
  for (const [age, tid, carCode, names, stage] of SAMPLES) {
    const model = MODELS.find((one) => one.tid === tid)!
    const xunJiaPartParams = names.split(' ').map((partName) => {
      const part = PARTS.find(({ name }) => name === partName)!
      const asked = { num: part.perCar, expectType: TERMS.expectKind, partRemark: '', urls: [] }
      return { partName, partCode: partCode(model, part), oemPrice: part.price, ...asked }
    })
    const car = { plevelid: tid, carBrand: model.brand, carType: model.name, vin: model.vin, carCode }
    const record = { ...TERMS, ...car, xunJiaPartParams, expectTime: daysAgo(age - 2), saveType: +(stage !== 'saved') }
    const dated = { billDate: daysAgo(age, '08:30:00') }
    const inquiry = Object.assign(writeInquiry(record, buyer), dated)
    if (stage === 'saved' || stage === 'published') continue

    const [first] = Object.entries(RATES).map(([dealer, rates]) => {
      const bjList = inquiry.xunJiaPartParams.map(({ id, partName, partCode, oemPrice }) => {
        const prices = Object.entries(rates).map(([field, rate]) => [field, Math.round(Number(oemPrice) * rate)])
        return {
          xjPartId: id,
          bjPartName: partName,
          bjPartCode: partCode,
          bjRemark: '现货',
          ...Object.fromEntries(prices),
        }
      })
      return Object.assign(quote({ billNo: inquiry.billNo, bjList }, loggedIn(dealer)), dated)
    })
    if (stage === 'closed') Object.assign(inquiry, { staus: 2, closeReason: '客户放弃维修' })
    if (typeof stage === 'string') continue

    const bjList = first!.lines.map(({ id }) => ({ bjPartId: id, expectType: '原厂' }))
    const [order] = orderQuotes({ xjBillNo: inquiry.billNo, bjList, confirm: 1 }, buyer)
    // Those that are past paying were agreed on account.
    const onAccount = [0, 1, 2].includes(stage.orderState) && { payStatus: '', payShow: '0' }
    Object.assign(order!, dated, { staus: stage.orderState }, onAccount)
  }
})
