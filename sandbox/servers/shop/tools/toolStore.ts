// The workshop's tools. Their stock, and what is still lent, are sums over their changes.
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { treeOf } from '../../../core/tree'
import { collection } from '../../../core/world'
import { billList, cents, figure, handledBy, personOf, sum } from '../books'
import { companies, type Person } from '../people'
import { requireRight, Right, shopActions } from '../server'
import { serviceBills } from '../service/serviceBills'
import { openVisits } from '../service/serviceLists'

const Change = { purchase: 1, lending: 2, return: 3, scrapping: 4 }
/**
 * These two kinds can be filed through GJ01020. Purchases and scrappings have no right here, so it
 * refuses them.
 */
const RIGHTS = { [Change.lending]: 2804, [Change.return]: 2805 }

const TYPES: Record<string, string> = {
  '01': '手动工具',
  '0101': '扳手',
  '0102': '专用工具',
  '02': '检测设备',
  '03': '高压安全',
}
const SUPPLIER_TYPES: Record<string, string> = { '01': '五金工具', '02': '仪器仪表' }

const SUPPLIERS = [
  {
    ClientCode: 'GJS01',
    ClientName: '杭州锐工五金',
    LinkMan: '沈立',
    Mobile: '13905710061',
    TypeInnerCode: '01',
    Disabled: 0,
  },
  {
    ClientCode: 'GJS02',
    ClientName: '宁波精测仪器',
    LinkMan: '方敏',
    Mobile: '13905710062',
    TypeInnerCode: '02',
    Disabled: 0,
  },
]

const STORE: [name: string, type: string, spec: string, unit: string, price: number, bought: number][] = [
  ['扭力扳手', '0101', '40-200N·m', '把', 380, 4],
  ['棘轮套筒组', '0101', '46件', '套', 260, 5],
  ['机油滤清器扳手', '0101', '', '把', 45, 6],
  ['减震弹簧压缩器', '0102', '', '套', 320, 2],
  ['正时专用工具', '0102', '', '套', 680, 2],
  ['球头拉拔器', '0102', '', '个', 95, 3],
  ['故障诊断仪', '02', '', '台', 5600, 2],
  ['数字万用表', '02', '1000V', '台', 420, 3],
  ['内窥镜', '02', '5.5mm', '台', 860, 1],
  ['绝缘电阻测试仪', '03', '1000V', '台', 1280, 1],
  ['绝缘手套', '03', '0级', '双', 120, 6],
  ['绝缘工具组', '03', '25件', '套', 1450, 2],
]

/**
 * Ids and codes come from the position in `STORE`, and the samples below name tools by that
 * number. A row put in the middle would shift the later ones and move samples to other tools.
 */
const tools = STORE.map(([ToolName, type, ToolSpec, ToolUnit, Price], index) => {
  // Types that start with '01', such as '0102', get the first supplier. All others get the second.
  const { ClientCode, ClientName } = SUPPLIERS[type.startsWith('01') ? 0 : 1]!
  const ToolCode = `T${String(index + 1).padStart(3, '0')}`
  const category = { TypeInnerCode: type, TypeCode: type, TypeName: TYPES[type] }
  return { ID: `tool-${index + 1}`, ToolCode, ToolName, ToolSpec, ToolUnit, Price, ClientCode, ClientName, ...category }
})

const toolOf = (id: string) => tools.find(({ ID }) => ID === id) ?? refuse('该工具不存在或已被删除')

/** A line of a service bill's `Tool` list. */
export function toolLine(ToolID: string, Amount: number) {
  const { ToolCode, ToolName, ToolSpec, ToolUnit, TypeCode, TypeName } = toolOf(ToolID)
  return { ToolID, ToolCode, ToolName, ToolSpec, ToolUnit, ToolTypeCode: TypeCode, ToolTypeName: TypeName, Amount }
}

const NOTHING = { InAmount: 0, OutAmount: 0, BackAmount: 0, ScrapAmount: 0 }
/**
 * A kind's number is the index of its amount field: kind 2 gives `OutAmount`. The empty first
 * entry is there because kinds start at 1, and the key order of `NOTHING` must follow `Change`.
 */
const MOVED = ['', ...Object.keys(NOTHING)]

/** A change keeps only the amount of its own kind. */
function change(row: Fields, { EmpName, EntInnerCode }: Person): Fields {
  const field = MOVED[row.Kind]!
  const { Price } = toolOf(row.ToolID)
  const amount = figure(row[field])
  // The spread order matters. A company in the row wins over the operator's, `NOTHING` then clears
  // every amount, and the kind's own is put back. A lending of tool 2 sent with `OutAmount` 2 and
  // `BackAmount` 5 keeps 2 and 0, and its money is 260 × 2 = 520.
  return {
    EntInnerCode,
    ...row,
    ...NOTHING,
    [field]: amount,
    ToolPrice: Price,
    ToolMoney: cents(Price * amount),
    OperatorName: EmpName,
  }
}

/**
 * `tool` counts from 1, like the ids. Changes of today are dated at midnight, so they are not in
 * the future early in the morning.
 */
function sample(ID: string, tool: number, Kind: number, amount: number, days: number, who: number, more?: Fields) {
  const row = {
    ID,
    ToolID: `tool-${tool}`,
    Kind,
    [MOVED[Kind]!]: amount,
    ChangeDate: daysAgo(days, days ? '09:30:00' : '00:00:00'),
  }
  return change({ ...row, ...handledBy(personOf(who)), ...more }, personOf(1))
}

/**
 * Lent 9 days ago for 2 days means due 7 days ago at 18:00. The sample return repeats these values
 * because lateness is read from the return's own row.
 */
const lentFor = (LendDay: number, days: number) => ({ LendDay, ExpectedBackDate: daysAgo(days - LendDay, '18:00:00') })

const changes = collection(() => [
  ...STORE.map((row, index) => sample(`tool-in-${index + 1}`, index + 1, Change.purchase, row[5], 120, 1)),
  sample('tool-out-1', 7, Change.lending, 1, 9, 5, lentFor(2, 9)),
  sample('tool-scrap-1', 11, Change.scrapping, 1, 6, 1, { Remark: '绝缘检测不合格' }),
  sample('tool-out-2', 2, Change.lending, 2, 3, 3, lentFor(7, 3)),
  sample('tool-back-1', 7, Change.return, 1, 0, 5, { OutID: 'tool-out-1', ...lentFor(2, 9) }),
  sample('tool-out-3', 1, Change.lending, 1, 0, 3, lentFor(1, 0)),
])

/**
 * Tool 7 had 2 bought, 1 lent and 1 returned, so 2 are in stock. `among` lets a caller count rows
 * that are not filed yet.
 */
const stockOf = (id: string, among = changes) =>
  sum(among, (row) => (row.ToolID === id ? row.InAmount + row.BackAmount - row.OutAmount - row.ScrapAmount : 0))

/**
 * Returns name their lending in `OutID`. A row of another kind has `OutAmount` 0, so a return that
 * names such a row brings this below zero.
 */
const stillOut = ({ ID, OutAmount }: Fields, among = changes) =>
  OutAmount - sum(among, (row) => (row.OutID === ID ? row.BackAmount : 0))

/**
 * The row is spread after the tool, since both have an `ID` and the change's own must win.
 */
const changeRow = (row: Fields): Fields => ({
  ...toolOf(row.ToolID),
  ...row,
  LendNoBackAmount: stillOut(row),
  PersonEntName: companies.find(({ EntInnerCode }) => EntInnerCode === row.EntInnerCode)?.EntName,
})

/** Two kinds exist only in queries: lendings that are still out, and returns that came late. */
function isOfKind(row: Fields, kind: string) {
  if (kind === '5') return row.LendNoBackAmount > 0
  // The dates are compared as text, which needs both in the same year-first format. A return at
  // the very moment it is due is not late.
  if (kind === '6') return row.Kind === Change.return && row.ChangeDate > row.ExpectedBackDate
  return row.Kind === Number(kind)
}

/**
 * `among` must already contain `row`, so the limits are tested as sums below zero. With 3 in
 * stock, two new rows that lend 2 each give -1, and both fail.
 */
function refuseTooMany(row: Fields, among: Fields[]) {
  const { ToolName } = toolOf(row.ToolID)
  // `change` has cleared the other amounts, so this sum is the row's own quantity.
  if (row.OutAmount + row.BackAmount <= 0) refuse(`工具【${ToolName}】的数量必须大于0`)
  if (stockOf(row.ToolID, among) < 0) refuse(`工具【${ToolName}】库存不足`)
  if (row.Kind !== Change.return) return
  // The lending must be of the same tool, or a return could be booked against another tool's
  // lending.
  const lending = among.find(({ ID, ToolID }) => ID === row.OutID && ToolID === row.ToolID)
  if (!lending || stillOut(lending, among) < 0) refuse(`工具【${ToolName}】的归还数量不能大于未还数量`)
}

/**
 * The picture is built into the URL itself. Encoding is needed because a bare '#' in the colours
 * would end the data there.
 */
const drawing = (name: string) =>
  `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96"><path d="M0 0h96v96H0z" fill="#dde6f0"/><text x="48" y="60" font-size="34" text-anchor="middle" fill="#4a627d">${name.slice(0, 2)}</text></svg>`)}`

shopActions({
  // The stock is summed anew for each request, so there is no stored figure to keep in step with
  // the changes.
  GJ01025: (query) =>
    listPage(
      tools.map((tool) => ({ ...tool, StorageAmount: stockOf(tool.ID) })),
      query,
      // Every tool may be lent.
      { Kind: () => true },
    ),
  GJ01018: () => treeOf(TYPES),
  GJ01008: (query) =>
    listPage(
      SUPPLIERS.map((supplier) => ({ ...supplier, Tel: supplier.Mobile })),
      query,
    ),
  GJ01003: () => ({ rows: treeOf(SUPPLIER_TYPES) }),
  // The tool's id arrives as `BillID`. A tool that costs 300 or less gets an empty list.
  TY01033: ({ BillID }) =>
    tools
      .filter(({ ID, Price }) => ID === BillID && Price > 300)
      .map(({ ToolName }) => ({ BillID, ImagePath: drawing(ToolName) })),

  // Newest filed first. Mapping makes a new array, so turning it round leaves `changes` in filing
  // order.
  GJ01021: (query) => listPage(changes.map(changeRow).reverse(), query, { Kind: isOfKind }),

  /** All or nothing. A row that is sent again is not filed again. */
  GJ01020({ master }, caller) {
    const sent = master as Fields[]
    // Rights are checked for every row that was sent, filed already or not, before anything is
    // written.
    for (const { Kind } of sent) requireRight(caller, RIGHTS[Kind] ?? refuse('未知的变动性质'), Right.add)
    const rows = sent.filter((row) => !changes.some(({ ID }) => ID === row.ID)).map((row) => change(row, caller.person))
    // Each new row is tested together with all the others, so rows that fit one by one but not
    // together are refused before the push.
    for (const row of rows) refuseTooMany(row, [...changes, ...rows])
    changes.push(...rows)
  },

  FW23001({ ID }) {
    const lendings = changes.filter(({ Kind, OpBillID }) => Kind === Change.lending && OpBillID === ID)
    // One row per tool: two lendings of the same tool on one bill are added up, both in what went
    // out and in what is still out.
    return [...new Set(lendings.map(({ ToolID }) => ToolID))].map((ToolID) => {
      const own = lendings.filter((row) => row.ToolID === ToolID)
      const { Amount, ...tool } = toolLine(
        ToolID,
        sum(own, (row) => row.OutAmount),
      )
      return { ...tool, OutAmount: Amount, LendNoBackAmount: sum(own, (row) => stillOut(row)) }
    })
  },
  FW23002: billList(openVisits),
  // The price and stock shown are today's, not those of the time when the bill was made. A bill
  // without tools gives an empty list.
  FW23003: ({ ID }) =>
    ((serviceBills.get({ ID }).Tool ?? []) as Fields[]).map((line) => ({
      ...line,
      Price: toolOf(line.ToolID).Price,
      StorageAmount: stockOf(line.ToolID),
    })),
})
