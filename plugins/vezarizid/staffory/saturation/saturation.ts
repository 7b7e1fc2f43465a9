import { forceToNumber, precisionNum } from '@shared/helpers/numbers'
import { percent, twoDecimals } from '../core/formats'
import type { Figure } from '../core/records'
import type { Sheet } from '../sheets/sheetKind'

interface SaturationRow {
  Title: string
  /** The chain's standard: jobs of the item per visit, and yuan per job. */
  StandardSaturation: number
  StandardPrice: number
  Num: Figure
  Money: Figure
}

export interface SaturationSheet extends Sheet {
  ApplyID: string
  ApplyUser: string
  /** "YYYY-MM". */
  DailyDate: string
  Num: Figure
  Money: Figure
  /** A stored sheet keeps the standards that it was made with. */
  details: SaturationRow[]
  CreateTime?: string
}

// The two 更换散热器 are different items, told apart by their place.
// prettier-ignore
const STANDARDS: [Title: string, StandardSaturation: number, StandardPrice: number][] = [
  ['机滤', 1.167, 387], ['空气滤芯', 0.321, 78], ['空调滤芯', 0.277, 89],
  ['汽油滤芯', 0.171, 80], ['火花塞', 0.094, 235], ['变速箱油', 0.201, 1076],
  ['防冻液', 0.298, 198], ['刹车油', 0.23, 288], ['转向助力油', 0.29, 186],
  ['汽油添加剂', 0.652, 150], ['节气门清洗', 0.381, 125], ['进气道清洗', 0.302, 136],
  ['燃烧室清洗', 0.808, 465], ['刹车系统养护', 0.192, 329], ['更换蓄电池', 0.06, 679],
  ['气门背部清洗', 0.045, 768], ['空调系统清洗', 0.196, 279], ['前刹车片', 0.246, 486],
  ['轮胎更换', 0.09, 585], ['更换正时（皮带/链条）', 0.102, 877], ['更换散热器', 0.068, 528],
  ['更换点火线圈', 0.076, 286], ['更换气门室盖', 0.082, 329], ['更换水泵', 0.066, 769],
  ['更换传动轴', 0.096, 1216], ['更换油底壳', 0.207, 377], ['更换减震器', 0.137, 625],
  ['更换散热器', 0.053, 471], ['烧机油治理', 0.016, 3166],
]

export const baseData = (): SaturationRow[] =>
  STANDARDS.map(([Title, StandardSaturation, StandardPrice]) => ({
    Title,
    StandardSaturation,
    StandardPrice,
    Num: '',
    Money: '',
  }))

/** What leaving one of a row's inputs does. */
export function tidyRow(row: SaturationRow, field: 'Num' | 'Money') {
  const typed = forceToNumber(row[field])
  if (typed < 0) row[field] = 0
  else row[field] = field === 'Num' ? typed : twoDecimals(typed)
}

const zeroIfEmpty = ({ Num, Money }: SaturationRow | SaturationSheet) => ({ Num: Num || 0, Money: Money || 0 })

export function outgoing(sheet: SaturationSheet): SaturationSheet {
  const { UserID, UserName, DailyDate } = sheet
  const details = sheet.details.map((row) => ({ ...row, ...zeroIfEmpty(row), UserID, UserName, DailyDate }))
  return { ...sheet, ...zeroIfEmpty(sheet), details }
}

const ratio = (part: Figure, whole: Figure, digits: number) =>
  forceToNumber(whole) && precisionNum(forceToNumber(part) / forceToNumber(whole), digits)

/** A row beside its standards. The comparison starts from the figures as they are shown. */
export function compared(row: SaturationRow, visits: Figure) {
  const ActualPrice = ratio(row.Money, row.Num, 2)
  const ActualSaturation = ratio(row.Num, visits, 3)
  return {
    ActualPrice,
    PricePercent: percent(Number(ActualPrice) / row.StandardPrice),
    ActualSaturation,
    SaturationPercent: percent(Number(ActualSaturation) / row.StandardSaturation),
  }
}
