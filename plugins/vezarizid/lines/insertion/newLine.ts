import { newGuid } from '@shared/helpers/ids'
import type { Numeric } from '@shared/helpers/numbers'
import { reportUncaught } from '@shared/server/failure'
import { toast } from '@shared/ui/toast'
import { type LineFamily, operatorLimit } from '@shop/pricing/discounts'
import type { PricedLine } from '@shop/pricing/records'
import { figure } from '@shop/pricing/rounding'

/** What new lines take from their bill's head. */
export interface LinesHead {
  ID: string
  BillType?: Numeric
  ClientID?: string
  StorageID?: string
  TaxRate?: Numeric
  BusinessCategory?: string
  ManHourKind?: Numeric
}

/** A record that a line is made from: any of the line's fields, as its source holds them. */
export type SourceOf<Line> = { [Field in keyof Line]?: Line[Field] | (number extends Line[Field] ? Numeric : never) }

/** What every line starts with, whatever its source says. */
export const startingValues = (family: LineFamily, head: LinesHead, source: SourceOf<PricedLine>) => ({
  ID: newGuid(),
  BillID: head.ID,
  selected: true,
  State: source.State || 'zifei',
  BusinessCategory: source.BusinessCategory || head.BusinessCategory || '',
  DetailRemark: source.DetailRemark ?? '',
  OldPrice: figure(source.OldPrice),
  OldMoney: figure(source.OldMoney),
  TaxInPrice: figure(source.TaxInPrice),
  TaxInMoney: figure(source.TaxInMoney),
  TaxRate: figure(head.TaxRate),
  Agio: figure(source.Agio ?? 1),
  MaxAgio: operatorLimit(family),
  FlagCard: 0,
  FlagFalse: 0,
  FlagNoPrint: 0,
  ...cardOf({}),
  AuthorizerID: '',
  AuthorizerName: '',
  SellerID: '',
  SellerName: '',
  SellerNormPerf: 0,
  SellerActualPerf: 0,
  WorkerNormPerf: 0,
  WorkerActualPerf: 0,
})

export const cardOf = (source: SourceOf<PricedLine>) => ({
  CardID: source.CardID ?? '',
  CardCode: source.CardCode ?? '',
  CardTypeID: source.CardTypeID ?? '',
  CardTypeName: source.CardTypeName ?? '',
})

export const packageOf = (source: SourceOf<PricedLine>) => ({
  PackageID: source.PackageID ?? '',
  PackageCode: source.PackageCode ?? '',
  PackageName: source.PackageName ?? '',
})

/** All that is missing is named at once: each toast takes the place of the one before. */
export function tellNotFound(noun: '商品' | '项目', names: (string | undefined)[]) {
  if (names.length) toast.info(`${noun}【${names.join(',')}】未找到！(原因：${noun}禁用 / ${noun}删除 / ${noun}未共享)`)
}

/** Makes the lines side by side, in the order of their sources. What fails is told and left out. */
export async function makeEach<Source, Line>(
  sources: readonly Source[],
  make: (source: Source) => Promise<Line | undefined>,
) {
  const made = await Promise.all(sources.map((source) => make(source).catch(reportUncaught)))
  return made.filter(Boolean) as Line[]
}
