// The maker's cloud service, which keeps maintenance warranties.
import type { Warranty } from '../../plugins/vezarizid/insurance/records'
import { command, type Fields, refuse, route } from '../core/http'
import { uploadChecksum } from '../core/settings'
import { now } from '../core/time'
import { collection, register, removeWhere } from '../core/world'

const PACKAGES = [
  ['发动机质保 · 半年', 99, '保养后 6 个月或 5000 公里内，发动机因润滑不良损坏的维修费用。'],
  ['发动机质保 · 一年', 168, '保养后 12 个月或 10000 公里内，发动机因润滑不良损坏的维修费用。'],
  ['变速箱质保 · 半年', 129, '保养后 6 个月或 5000 公里内，变速箱内部件的维修费用。'],
  ['变速箱质保 · 一年', 228, '保养后 12 个月或 10000 公里内，变速箱内部件的维修费用。'],
  ['轮胎意外保障', 39, '每份保一条轮胎：一年内鼓包或爆胎，免费换新一次。'],
].map(([packageName, repairDepotMoney, remark], place) => ({
  id: `package-${place + 1}`,
  packageName,
  repairDepotMoney,
  remark,
}))

const warranties = collection<Warranty>()
const counter = register(() => ({ bills: 0 }))

const found = (key: 'id' | 'billNo', given: Fields) =>
  warranties.find((bill) => bill[key] === given[key]) ?? refuse('单据不存在')
const unpaid = (bill: Warranty) => (bill.payState ? refuse('该单据已付款') : bill)

/** The prices are the cloud's own, whatever the phone sends. */
function priced({ bxBillPackageList: lines = [] }: Fields) {
  const bxBillPackageList = (lines as Fields[]).map(({ packageId, number }) => ({
    ...(PACKAGES.find(({ id }) => id === packageId) ?? refuse('产品方案不存在')),
    packageId,
    number: Number(number),
  }))
  return {
    bxBillPackageList,
    payMoney: bxBillPackageList.reduce((sum, line) => sum + Number(line.repairDepotMoney) * line.number, 0),
  }
}

/** The stand-in host calls this address when its user has paid. */
const paidAddress = (bill: Fields) => `/sandbox/paid/warranty?billNo=${unpaid(found('billNo', bill)).billNo}`
command('/sandbox/paid/warranty', ({ query }) => void (found('billNo', query).payState ||= 1))

const CALLS: Record<string, (data: Fields) => unknown> = {
  'api/bxPackage/getBxPackageList': () => PACKAGES,
  'api/bxBill/getBxBillByBillNo': (key) => found('billNo', key),
  'api/bxBill/addBill'(bill) {
    const number = counter.set('bills', counter.get('bills')! + 1).get('bills')
    const own = {
      id: `warranty-${number}`,
      billNo: `ZB${String(number).padStart(8, '0')}`,
      payState: 0,
      createDate: now(),
    }
    warranties.unshift({ ...bill, ...priced(bill), ...own } as Warranty)
    return own.billNo
  },
  'api/bxBill/update'({ payState, createDate, ...bill }) {
    Object.assign(unpaid(found('id', bill)), bill, priced(bill))
  },
  'api/bxBill/delete'(key) {
    const bill = unpaid(found('id', key))
    removeWhere(warranties, (one) => one === bill)
  },
  'api/bxBill/getBxListByPentid'({ pageNo, pageSize, payState, beginDate, endDate, pentid }) {
    const within = (day: string) => day >= beginDate && day <= endDate
    const rows = warranties.filter(
      (bill) => bill.pentid === pentid && bill.payState === payState && within(bill.createDate!.slice(0, 10)),
    )
    return { records: rows.slice((pageNo - 1) * pageSize, pageNo * pageSize), total: rows.length }
  },
  'bx/wxPay/appPay': (bill) => JSON.stringify({ notifyUrl: paidAddress(bill) }),
  'bx/aliPay/appPay': (bill) => ({ data: paidAddress(bill) }),
}

for (const [path, call] of Object.entries(CALLS))
  route(
    `/ortavnet-client/v1/${path}`,
    ({ headers, body }) => {
      if (headers.checksum !== uploadChecksum(headers.currtime)) refuse('签名错误')
      return { code: 200, data: call(body) ?? null }
    },
    ({ message }) => ({ code: 500, message }),
  )
