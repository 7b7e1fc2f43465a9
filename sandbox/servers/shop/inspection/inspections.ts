/*
 * Keeps vehicle inspections as a kind of bill, with checklists that give each check a label and a
 * score for every state. On completion a bill takes its car data from the car's record. Its link
 * to a service bill is not stored here but looked up among the visits, and FW02021 follows that
 * link backwards. The samples at the end are built from the first checklist, so their findings are
 * keyed by its check names.
 */
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { type Bill, billKind, billList, handledBy, lineList, type Moment, ofCar, sampleDraft } from '../books'
import { carById } from '../customers/cars'
import { itemOf, partOf } from '../parts/catalogue'
import { shopActions } from '../server'
import { visits } from '../service/serviceLists'

/**
 * The position is the code stored in ExamResult: 0 is Normal, 3 is Postpone. The labels, the
 * shares in `template` and the sample findings follow the same order, so reordering this list
 * changes what saved results mean.
 */
const STATES = ['Normal', 'Abnormal', 'Urgent', 'Postpone']

/** Each item is worth `points`, and less in any state but the first. */
function template(
  ID: string,
  TemplateName: string,
  labels: string[],
  points: number,
  checks: Record<string, string[]>,
) {
  // Shares of the full points, in the order of STATES. With 10 points a check scores 10, 0, 5 or
  // 8. A template with fewer labels than states gets empty labels for the rest.
  const shares = [1, 0, 0.5, 0.8]
  const states = STATES.flatMap((state, place) => [
    [state, labels[place] ?? ''],
    [`${state}Score`, points * shares[place]!],
  ])
  // Numbering runs on across the groups, so the first brake check of template-1, after four engine
  // checks, is row 5 with ID template-1-5.
  const details = Object.entries(checks)
    .flatMap(([ExamTypeName, names]) => names.map((ExamName) => ({ ExamTypeName, ExamName })))
    .map((item, index): Fields => ({
      ID: `${ID}-${index + 1}`,
      RowNO: index + 1,
      ...item,
      ...Object.fromEntries(states),
    }))
  return { ID, TemplateName, details }
}

/**
 * Points times checks make 100 in both: ten checks of 10, and four of 25.
 */
const templates = [
  template('template-1', '全车健康体检', ['正常', '急需处理', '建议处理', '择期提醒'], 10, {
    发动机舱: ['机油', '防冻液', '蓄电池', '空气滤清器'],
    底盘制动: ['前刹车片', '制动液', '轮胎'],
    车身电器: ['灯光', '雨刮', '空调'],
  }),
  template('template-2', '出行前快检', ['合格', '不合格'], 25, { 行驶安全: ['胎压', '刹车', '灯光', '玻璃水'] }),
]

/** A service bill that took the findings over is the inspection's own. */
function servedBy({ master }: Bill) {
  // Looked up at each call, so the result follows the current visits. With no such visit the Op
  // fields are absent altogether.
  const visit = visits().find((bill) => bill.master.examBillID === master.ID)
  return visit ? { OpID: visit.master.ID, OpBillType: visit.master.BillType, OpBillNo: visit.master.BillNo } : {}
}

export const inspections = billKind({
  type: 30201,
  prefix: 'TJ',
  right: 1667,
  actions: { load: 'FW02051', save: 'FW02022' },
  figures: servedBy,
  // CarID decides. The car fields that ofCar returns overwrite whatever the head brought along.
  complete({ master }) {
    const car = carById(master.CarID)
    Object.assign(master, ofCar(car.master.CarCode))
  },
})

shopActions({
  // The list leaves the checks out; FW02072 returns a template with them.
  FW02073: (query) =>
    listPage(
      templates.map(({ details, ...head }) => head),
      query,
    ),
  FW02072: ({ ID }) => templates.find((one) => one.ID === ID) ?? refuse('该体检模板不存在'),
  // Takes the last match in the list. The test for BillID matters: an inspection that no service
  // bill took over has an undefined OpID, which would equal a missing BillID.
  FW02021({ BillID }) {
    const found = inspections.all().findLast((bill) => BillID && inspections.head(bill).OpID === BillID)
    return inspections.load(found ?? refuse('该单据没有体检记录'))
  },
  FW02052: billList(inspections.all),
  FW02053: lineList(inspections.all, (bill) =>
    (bill.detail ?? []).map((line: Fields) => ({
      ...line,
      ID: `${bill.master.ID}/${line.ID}`,
      ExamResultText: line[STATES[line.ExamResult]!],
    })),
  ),
})

/**
 * `item` and `part` are catalogue numbers of the proposed work and spare. Leaving them out means a
 * remark without a proposal.
 */
type Finding = [state: number, text: string, remindInDays?: number, item?: number, part?: number]

const SAMPLES: [Moment, plate: string, conclusion: string, findings: Record<string, Finding>][] = [
  [[20, '10:40', 1], '浙A5T668', '车况良好，轮胎请按期复查。', { 轮胎: [3, '花纹剩余 3.5mm', 10] }],
  [
    [3, '14:20', 1],
    '浙A2W518',
    '蓄电池已接近寿命终点，建议本次更换；制动液可在下次保养时一并处理。',
    {
      蓄电池: [1, '健康度 42%，冷启动电压偏低', undefined, 16, 45],
      制动液: [2, '含水量 2.8%', 20, 5, 10],
      雨刮: [3, '胶条轻微老化', 27],
    },
  ],
  [[0, '09:30', 4], '浙A7M302', '各项正常。', {}],
]

/**
 * A check without a finding counts as Normal with full points. The state selects the score field,
 * so worn tyres in state 3 score 8 of 10. Negating the days turns daysAgo into a date ahead: 10
 * gives a reminder ten days from now. FlagService is 1 only when work is proposed.
 */
function sampleLine(check: Fields, [state, TXTRemark, days, item, part]: Finding = [0, '']) {
  const { ID: ItemID, ItemCode, ItemName }: Fields = item ? itemOf(`item-${item}`) : {}
  const { ID: PartID, PartCode, PartName }: Fields = part ? partOf(`part-${part}`).master : {}
  return {
    ...check,
    ExamID: check.ID,
    ExamResult: state,
    Score: check[`${STATES[state]}Score`],
    TXTRemark,
    WarnDate: days ? daysAgo(-days) : '',
    Remark: '',
    ExamDImg1: '',
    ExamDImg2: '',
    FlagService: Number(!!item),
    ItemID,
    ItemCode,
    ItemName,
    PartID,
    PartCode,
    PartName,
  }
}

// A finding whose name matches no check of the template would be left out without an error.
for (const [index, [moment, plate, BillRemark, findings]] of SAMPLES.entries()) {
  const { ID: ExamTemplateID, TemplateName: ExamTemplateName, details } = templates[0]!
  sampleDraft(inspections, moment, ({ person }) => ({
    master: {
      ID: `exam-${index + 1}`,
      ...ofCar(plate),
      ...handledBy(person),
      BillRemark,
      ExamTemplateID,
      ExamTemplateName,
    },
    detail: details.map((check) => sampleLine(check, findings[check.ExamName])),
    imgList: [],
  }))
}
