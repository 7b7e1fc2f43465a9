// The AutoX3 detection service: its open gateway, its app and its report pages.
import { command, Content, type Fields, refuse, route } from '../core/http'
import { daysAgo, now } from '../core/time'
import { collection } from '../core/world'

const ITEMS = [
  { sn: 'X3-FULL', name: '全车数字化检测' },
  { sn: 'X3-CHASSIS', name: '底盘专项检测' },
  { sn: 'X3-AIR', name: '空调专项检测' },
]

/**
 * The order of the keys matters: `findings` holds its counts in this order, the report page pairs
 * names with counts by position, and `scoreOf` takes the position as the weight.
 */
export const SEVERITIES = { Normal: '正常', Slight: '轻微', Anomaly: '异常', Emerg: '紧急' }

export interface Order {
  inspectionOrderId: string
  carNum: string
  name: string
  releaseDate: string
  /** Counted by severity, once it is released. */
  findings?: number[]
}

/**
 * Oldest first, since the report list reverses the order. The spread copies each fixed tuple into
 * an array of its own, so every reset starts from fresh counts.
 */
export const orders = collection<Order>(() =>
  (
    [
      ['浙A5T668', 9, [12, 6, 8, 10]],
      ['浙A7M302', 1, [22, 6, 6, 2]],
      ['浙A8K21F', 0, [30, 4, 2, 0]],
    ] as const
  ).map(([carNum, days, findings], index) => ({
    inspectionOrderId: `AX${10_001 + index}`,
    carNum,
    name: ITEMS[0]!.name,
    releaseDate: daysAgo(days, '00:00:01'),
    findings: [...findings],
  })),
)

/** A fraction. Each severity counts a third less than the one before. */
export const scoreOf = ({ findings }: Order) =>
  findings
    ? findings.reduce((sum, count, severity) => sum + count * (1 - severity / 3), 0) / findings.reduce((a, b) => a + b)
    : null

export const reportAddress = ({ inspectionOrderId }: Order, origin: string) =>
  `${origin}/autox3/report?id=${inspectionOrderId}`

const METHODS: Record<string, (content: Fields, origin: string) => unknown> = {
  'autox3.base.service.item.list': () => ITEMS,
  'autox3.order.detection.create'({ licensePlate, sn }) {
    // An unknown `sn` is refused here, before an order is made.
    const { name } = ITEMS.find((item) => item.sn === sn) ?? refuse('检测项目不存在')
    // Numbers go on from the length: after the three seeded orders comes AX10004. This stays
    // unique as long as orders are only added between resets.
    const inspectionOrderId = `AX${10_001 + orders.length}`
    // Without `findings` the order counts as unreleased: the list gives `isRelease` false and a
    // null score, and its report page answers 404 until `/autox3/app` fills them in.
    orders.push({ inspectionOrderId, carNum: licensePlate || refuse('车牌号不能为空'), name, releaseDate: now() })
    return { inspectionOrderId }
  },
  'autox3.order.detection.report.list': ({ carNum }, origin) =>
    orders
      .filter((order) => order.carNum === carNum)
      .map((order) => ({
        ...order,
        isRelease: !!order.findings,
        reportScore: scoreOf(order),
        h5Url: reportAddress(order, origin),
      }))
      .reverse(),
}

route(
  '/autox3/openapi/api-v1/rest',
  ({ headers, body, origin }) => {
    if (!headers.authorization || !headers['external-store-id']) refuse('未授权的门店')
    // A request without `content` gets an empty object, so that the handlers can still destructure
    // it.
    return { status: 0, data: (METHODS[body.method] ?? refuse('未知的接口'))(body.content ?? {}, origin) }
  },
  ({ message }) => ({ status: 1, errorInfo: message }),
)

const orderOf = (id?: string) => orders.find(({ inspectionOrderId }) => inspectionOrderId === id)

// The stand-in host calls this for the detection that it has run.
command('/autox3/app', ({ query }) =>
  Object.assign(orderOf(query.workOrderId) ?? {}, { findings: [28, 5, 2, 1], releaseDate: now() }),
)

route('/autox3/report', ({ query }) => {
  const order = orderOf(query.id)
  // An unknown id and an order not yet released get the same answer.
  if (!order?.findings) return new Content('text/plain; charset=utf-8', '报告不存在', 404)
  const counts = Object.values(SEVERITIES).map((name, severity) => `<p>${name} ${order.findings![severity]} 项</p>`)
  // The score is a fraction, shown out of 100. For findings 12, 6, 8, 10 it is (12 + 4 + 2.67 + 0)
  // / 36 = 0.5185, so 51.9.
  return new Content(
    'text/html; charset=utf-8',
    `<meta name="viewport" content="width=device-width"><body style="font-family:sans-serif;text-align:center">
    <h3>${order.name}</h3><h1>${(scoreOf(order)! * 100).toFixed(1)} 分</h1>${counts.join('')}<small>${order.releaseDate}</small>`,
  )
})
