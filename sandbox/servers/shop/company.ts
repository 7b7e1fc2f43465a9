/*
 * Answers the requests for a shop's basic data: company details, options, coded names, invoice and
 * settlement types, warehouses, rights and employees. Most of it is built from constant tables
 * when the module loads, and the handlers then filter it by the caller's company, employee or
 * chosen kind. Options are the part that requests can change; they live in a collection that
 * setOptions updates and JC10001 reads. Lists that belong to a company go through ofCompany, which
 * falls back on the caller's own company.
 */
import type { CodedEntry, CompanyBaseInfo, ShopOption } from '../../../plugins/shared/session/records'
import { refuse } from '../../core/http'
import { listPage } from '../../core/listQuery'
import { now } from '../../core/time'
import { collection, upsert } from '../../core/world'
import { companies, employeeOf, HEAD_OFFICE, PENT_ID, people } from './people'
import { type Caller, shopActions } from './server'

/** Numbers of the shop options, and their values. */
const OPTIONS = {
  102001: '2', // decimals of prices
  102002: '2', // ... of money
  102003: '2', // ... of quantities
  200009: '180', // days to the next maintenance
  200010: '5000', // ... and kilometres
  200033: '1', // the chain has wash machines
  400000: '浙A', // how a new car's plate begins
  400018: 'yuanxing', // WeChat account
  400019: 'wx-relay-word', // ... and its checksum word
  400069: '0', // a new plate has at least 7 characters
}

/**
 * These rows have no EmpID, which makes them shop-wide: JC10001 shows them to everyone.
 */
export const options = collection<ShopOption>(() =>
  Object.entries(OPTIONS).map(([number, OptionValue1]) => ({ OptionNo: Number(number), OptionValue1 })),
)

/**
 * Keyed by Kind. Kind 14 is absent because its entries need number values, so CAR_LEVELS supplies
 * them.
 */
const NAMES_BY_KIND: Record<number, string[]> = {
  1: ['纸箱', '木箱', '散装'],
  2: ['自提', '同城配送', '物流', '快递'],
  7: ['博世', '曼牌', '马勒', '美孚', '壳牌', '嘉实多', '米其林', '瓦尔塔'],
  8: ['个', '套', '升', '条', '瓶', '桶', '箱'],
  9: ['白色', '黑色', '银色', '灰色', '红色', '蓝色'],
  10: ['保养', '机修', '钣喷', '美容', '事故维修'],
  11: ['差旅费', '办公费', '水电费'],
  13: ['矿物油', '半合成', '全合成'],
  15: ['5W-30', '5W-40', '0W-20'],
  16: ['自然到店', '老客介绍', '微信公众号', '保险推修'],
  19: ['储值卡', '计次卡'],
  20: ['3个月', '6个月', '12个月'],
  21: ['老客户', '价格敏感', '单位用车'],
  23: ['上汽大众', '一汽丰田', '广汽本田', '比亚迪', '华晨宝马'],
  25: ['正常', '建议更换', '急需处理'],
  28: ['常规保养', '底盘', '电器', '洗车'],
}

/** Price range in ten thousand yuan, and man-hour class. */
const CAR_LEVELS: Omit<CodedEntry, 'ID' | 'Kind'>[] = [
  { SimpleName: '经济型', NumValue: 0, NumValue2: 12, Remark: '1' },
  { SimpleName: '中档', NumValue: 12, NumValue2: 28, Remark: '2' },
  { SimpleName: '高档', NumValue: 28, NumValue2: 60, Remark: '3' },
  { SimpleName: '豪华', NumValue: 60, NumValue2: 9999, Remark: '4' },
]

/**
 * IDs follow the position in the joined list: kind 1 takes code-1 to code-3, and kind 2 starts at
 * code-4. Adding a name in the middle shifts every later ID, so anything that refers to one by
 * number would then point elsewhere.
 */
const codedEntries: CodedEntry[] = [
  ...Object.entries(NAMES_BY_KIND).flatMap(([kind, names]) =>
    names.map((SimpleName) => ({ Kind: Number(kind), SimpleName })),
  ),
  ...CAR_LEVELS.map((level) => ({ Kind: 14, ...level })),
].map((entry, index) => ({ ID: `code-${index + 1}`, ...entry }))

/**
 * The first company gets three warehouses and each other company one. Numbering starts again for
 * each company, and EntCode in front keeps the IDs apart.
 */
export const warehouses = companies.flatMap(({ EntInnerCode, EntCode }, index) =>
  (index ? ['门店仓'] : ['主仓库', '油品仓', '轮胎仓']).map((StorageName, number) => ({
    ID: `${EntCode}-store-${number + 1}`,
    StorageCode: `${EntCode}0${number + 1}`,
    StorageName,
    EntInnerCode,
  })),
)

const INVOICE_TYPES = [
  { InvoiceType: '收据', TaxRate: 0 },
  { InvoiceType: '普通发票', TaxRate: 0.03 },
  { InvoiceType: '增值税专用发票', TaxRate: 0.13 },
]
/**
 * The order matters: ACCOUNTS takes the first four names, so credit and stored-value cards, which
 * come last, have no account.
 */
const SETTLE_NAMES = ['现金', '微信', '支付宝', '银行转账', '挂账', '储值卡']

/** Codes that the list does not name are open to all. */
const PRICE_RIGHTS = [2205, 2210, 2215, 2220, 2225, 2230, 2233, 2240, 2245, 2250, 2255]

/**
 * Identity comes from the calling person, so two employees of one company get different answers.
 * The supply link is built on the request's own origin and is empty unless the person belongs to
 * the head office or has the "delmora" edition.
 */
function baseInfo({ person, request }: Caller): CompanyBaseInfo {
  const { ID, EmpName, EntInnerCode, EntCode, EntName, OpenID = '' } = person
  const isHeadOffice = EntInnerCode === HEAD_OFFICE.EntInnerCode
  const tradesInParts = person.editions.includes('delmora')
  return {
    EntInnerCode,
    EntCode,
    EntName,
    OpenID,
    PentID: PENT_ID,
    SSOID: ID,
    OperationID: ID,
    OperatorName: EmpName,
    OperatorLogo: person.EmpPic,
    YunXinToken: `im-token-${ID}`,
    CreateSysMonth: now().slice(0, 7),
    IsMain: Number(isHeadOffice),
    HasMainData: Number(tradesInParts),
    MainOutUrl: isHeadOffice || tradesInParts ? `${request.origin}/supply` : '',
    PartAgio: 0.8,
    ItemAgio: 0.7,
    CheapBy: 0,
    CheapValue: 0.2,
    // One account shows the other source of maintenance advice.
    HasLyData: person.loginCode === 'electric' ? '2' : '1',
    HasTxCx: 1,
    mainWXFlag: Number(person.editions.includes('garviomrev')),
    EntTel: '0571-86001234',
    EntAddr: '杭州市滨江区江南大道 588 号',
  }
}

/** Every company keeps accounts of these names. */
export const ACCOUNTS = SETTLE_NAMES.slice(0, 4).map((SettleName) => ({
  CashBankCode: `${SettleName}账户`,
  SettleName,
  FlagPay: Number(SettleName === '微信'),
}))

/**
 * The code may name several companies separated by commas. An empty or missing code means the
 * caller's own company.
 */
const ofCompany = <Row extends { EntInnerCode: string }>(rows: Row[], code: string | undefined, { person }: Caller) =>
  rows.filter(({ EntInnerCode }) => (code || person.EntInnerCode).split(',').includes(EntInnerCode))

/**
 * The key joins the option number and the employee, so a personal value is stored beside the
 * shop-wide one and does not replace it.
 */
function setOptions(changed: object) {
  for (const option of changed as ShopOption[])
    upsert(options, option, ({ OptionNo, EmpID }) => `${OptionNo} ${EmpID ?? ''}`)
}

shopActions({
  JC10004: (_data, caller) => baseInfo(caller),
  JC09011: ({ ID }) => employeeOf(people.find((person) => person.ID === ID) ?? refuse('无法找到该操作员')),
  JC09020(_data, { person }) {
    // Each listed price right starts at 1, and the person's own rights are spread last so that
    // they win. Without these defaults, a listed code that the person lacks would be missing from
    // the answer.
    const masks = { ...Object.fromEntries(PRICE_RIGHTS.map((code) => [code, 1])), ...person.rights }
    return Object.entries(masks).map(([code, OperRight]) => ({ FunctionCode: Number(code), OperRight }))
  },
  JC09034: () => `${PENT_ID}_printer`,

  // Personal options of other employees are left out.
  JC10001: (_data, { person }) => ({ pub: options.filter(({ EmpID }) => !EmpID || EmpID === person.ID) }),
  JC10002: setOptions,
  JC16010: setOptions,

  // A missing, zero or non-numeric Kind returns the entries of all kinds.
  JC03012: ({ Kind }) => codedEntries.filter((entry) => !Number(Kind) || entry.Kind === Number(Kind)),
  JC03004: () => INVOICE_TYPES,
  TY03005: () => INVOICE_TYPES,
  JC03008: () => SETTLE_NAMES.map((SettleName) => ({ SettleName })),
  TY03006: () => ACCOUNTS,
  TY03050: () => [10102, 20101, 20102, 40101].map((BillType) => ({ BillType, OpenAudit: 1 })),
  // Passing undefined ties this list to the caller's company; TY03012 lets the request name
  // others.
  TY03007: (_data, caller) => ofCompany(warehouses, undefined, caller),
  TY03012: ({ EntInnerCode }, caller) => ofCompany(warehouses, EntInnerCode, caller),

  JC02008: (query) => listPage(people.map(employeeOf), query),
  // Roles is compared as one whole value, unlike the company code, which may be a list. An empty
  // one lets every role through.
  TY03002: ({ EntInnerCode, Roles }, caller) =>
    ofCompany(people, EntInnerCode, caller)
      .filter(({ role }) => !Roles || role === Roles)
      .map(employeeOf),
})
