/*
 * Builds the category trees of parts and of service items from plain lists of names. Codes come
 * from the position in the list and commission terms are copied to every node, so a category can
 * later be looked up by name for its id and terms.
 */
import type { Category, CommissionTerms } from '../../../../plugins/vezarizid/parts/records'

/**
 * A rate of 0 sets the type to -1: terms(0.03, 0) gives the seller type 1 and the worker type -1.
 */
const terms = (seller: number, worker: number): CommissionTerms => ({
  SellerPerfType: seller ? 1 : -1,
  SellerPerfTypeVal: seller,
  WorkerPerfType: worker ? 1 : -1,
  WorkerPerfTypeVal: worker,
})

/** Inner codes grow by two digits a level. */
function tree(names: Record<string, string[]>, defaults: CommissionTerms & Partial<Category>) {
  // The second child of '02' becomes '0202'. The fixed 0 keeps to two digits for up to nine
  // siblings.
  const node = (id: string, name: string, below: string[] = []): Category => ({
    ...defaults,
    id,
    pk: id,
    code: id,
    typecode: id,
    text: `${id}:${name}`,
    children: below.map((child, index) => node(`${id}0${index + 1}`, child)),
  })
  // Codes follow the order of the names, so a name inserted in the middle shifts those after it,
  // and other modules quote codes such as '0301'.
  return Object.entries(names).map(([name, below], index) => node(`0${index + 1}`, name, below))
}

export const PART_TYPES = tree(
  {
    油品: ['机油', '变速箱油', '养护液'],
    滤清器: ['机油滤', '空气滤', '空调滤', '燃油滤'],
    底盘件: ['制动', '悬挂'],
    发动机件: ['点火', '传动与冷却'],
    电器: ['蓄电池', '灯具', '雨刮'],
    轮胎: [],
    美容精品: [],
  },
  { ...terms(0.03, 0), markupRate: 0.5 },
)

export const ITEM_TYPES = tree(
  { 保养: [], 机修: ['发动机', '底盘', '电器空调'], 轮胎: [], 钣喷: [], 洗美: ['洗车', '美容'] },
  terms(0.03, 0.1),
)

const flat = (nodes: Category[] = []): Category[] => nodes.flatMap((node) => [node, ...flat(node.children)])

/**
 * The colon makes the whole name count, not just its ending. The name must exist: an unknown one
 * throws here.
 */
export function categoryNamed(roots: Category[], name: string) {
  const { id, SellerPerfType, SellerPerfTypeVal, WorkerPerfType, WorkerPerfTypeVal } = flat(roots).find(({ text }) =>
    text.endsWith(`:${name}`),
  )!
  return { id, commission: { SellerPerfType, SellerPerfTypeVal, WorkerPerfType, WorkerPerfTypeVal } as CommissionTerms }
}
