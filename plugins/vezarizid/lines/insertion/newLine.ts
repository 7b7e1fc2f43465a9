import type { Numeric } from '@shared/helpers/numbers'
import { newGuid } from '@shared/helpers/ids'
import { topEntry } from '@shared/screens/stack'
import { reportUncaught, TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import { operatorLimit, type LineFamily } from '@shop/pricing/discounts'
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

/**
 * Makes the lines side by side and gives them in the order of their sources. One that the server refuses is told and left
 * out. What a bad connection has lost of several may be asked for again: among the others, nobody would miss it.
 */
export async function makeEach<Source, Line>(
  sources: Source | readonly Source[],
  make: (source: Source) => Promise<Line | undefined>,
) {
  const asker = topEntry()
  const all = [sources].flat() as Source[]
  const made: (Line | undefined)[] = []
  for (let left = [...all.keys()]; left.length;) {
    const lost: number[] = []
    const makeOne = async (index: number) => {
      made[index] = await make(all[index]!).catch((error) => {
        if (error instanceof TransportFailure && all.length > 1) lost.push(index)
        return reportUncaught(error) as undefined
      })
    }
    await Promise.all(left.map(makeOne))
    const goesOn = lost.length && topEntry() === asker
    left = goesOn && (await dialog.confirm(`有${lost.length}项没有取到`, { confirmText: '重试' })) ? lost : []
  }
  return made.filter(Boolean) as Line[]
}
