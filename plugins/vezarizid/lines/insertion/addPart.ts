import type { Numeric } from '@shared/helpers/numbers'
import { clone, put } from '@shared/helpers/records'
import { checkPartAgio, getCardAgio, isCardInUse } from '@shop/pricing/discounts'
import { isCardLine, isPackageLine } from '@shop/pricing/lineKinds'
import { partAmount } from '@shop/pricing/partMoney'
import { blankPart, type CardDiscounts, type Part } from '@shop/pricing/records'
import { asMoney, asPrice, figure, negative } from '@shop/pricing/rounding'
import { factorOfPrice } from '@shop/pricing/typedPrices'
import { atListPrice, countNew, type Target } from './completion'
import { cardOf, type LinesHead, makeEach, packageOf, startingValues, tellNotFound } from './newLine'
import { getPartDetail } from './partLookups'
import { PART_ORIGINS, type PartOrigin, type PartSource, type PartTerms, type SourceBill } from './partSources'

function factorFor(line: Part, cardInfo?: CardDiscounts) {
  if (isCardLine(line)) return getCardAgio('part', line, cardInfo)
  if (isCardInUse(cardInfo) && !isPackageLine(line)) return checkPartAgio(line, cardInfo)
  return line.keepOriginPrice ? 1 : getCardAgio('part', line)
}

/**
 * A kit's price, or a list price that is to be kept, is discounted here. Any other price stands, and gives the factor;
 * so does that of another bill's line, which was discounted there.
 */
function discount(line: Part, source: PartSource) {
  if (source.BillID) return
  if (!line.keepOriginPrice && figure(line.SuitTaxInPrice)) {
    line.OldPrice = figure(line.SuitTaxInPrice)
    line.OldMoney = figure(line.SuitTaxInMoney) || asMoney(line.OldPrice * line.Amount)
  } else if (!line.keepOriginPrice) return
  line.TaxInPrice = asPrice(line.OldPrice * line.Agio)
  line.TaxInMoney = asMoney(line.OldMoney * line.Agio)
}

function newPart(source: PartSource, { holder, take }: PartTerms, { head, cardInfo }: Target) {
  const line: Part = {
    ...blankPart(),
    ...(clone(source) as Partial<Part>),
    ...startingValues('part', head, source),
    ...packageOf(source),
    Amount: figure(source.Amount),
    UnitMultiple: figure(source.UnitMultiple) || 1,
    FlagOut: 0,
    FlagSend: 0,
    CardPartID: '',
    GetPartEmpId: '',
    GetPartEmpName: '',
    GetPartBillID: '',
    GetPartBillNo: '',
    ClientID: source.ClientID ?? '',
    ClientName: source.ClientName ?? '',
    TraceCode: source.TraceCode ?? '',
    OpBillType: figure(source.OpBillType),
    OpBillID: source.OpBillID ?? '',
    OpBillNo: source.OpBillNo ?? '',
    OpDetailID: source.OpDetailID ?? '',
  }
  if (holder === 'card' || (source.CardID && holder !== 'package'))
    put(line, cardOf(source), { FlagCard: 1, CardPartID: source.CardPartID ?? '' })
  line.Agio = factorFor(line, cardInfo)
  put(line, take?.(source))
  discount(line, source)
  // A package's money does not follow the quantity: it goes back with it.
  if (isPackageLine(line) && line.Amount < 0)
    for (const field of ['OldMoney', 'TaxInMoney'] as const) line[field] = negative(line[field])
  // Only a share of the source line may be left to give back.
  if (line.Amount !== figure(source.Amount)) partAmount(line)
  return line
}

interface Insertion {
  from?: SourceBill
  /** The names of parts that are no longer on file. */
  missing: (string | undefined)[]
}

/** The part on file, with what the record adds to it. */
async function partOnFile(source: PartSource, { load }: PartTerms, { from = {}, missing }: Insertion) {
  if (!load) return source
  const [id, adds] = load
  const part = await getPartDetail(source[id])
  const added = part && adds(source, part, from)
  if (!added) return void missing.push(source.PartName)
  return { ...part, BaseUnit: part.Unit, PartBrand: part.Brand, PartSpec: part.Spec, ...added } as PartSource
}

async function makePart(record: PartSource, terms: PartTerms, target: Target, insertion: Insertion) {
  const { complete = atListPrice, count = countNew } = terms
  const source = await partOnFile(record, terms, insertion)
  if (!source) return
  const line = newPart(source, terms, target)
  await complete(line, target)
  factorOfPrice(line)
  count(line)
  return line
}

interface Beside {
  cardInfo?: CardDiscounts
  /** The bill that the records come from. */
  from?: SourceBill
}

/**
 * Makes goods lines of chosen records, looks up what they lack, and appends them; one with a `PreID` takes the place of
 * that line. Resolves with the lines that came of it.
 */
export async function addPart(
  { master }: { master: LinesHead },
  list: Part[],
  records: readonly PartSource[],
  origin: PartOrigin,
  billType: Numeric,
  { cardInfo, from }: Beside = {},
) {
  const target = { head: master, billType: Number(billType), cardInfo }
  const insertion: Insertion = { from, missing: [] }
  const lines = await makeEach(records, (record) => makePart(record, PART_ORIGINS[origin], target, insertion))
  tellNotFound('商品', insertion.missing)
  for (const line of lines) {
    const replaced = line.PreID ? list.findIndex(({ ID }) => ID === line.PreID) : -1
    list.splice(replaced < 0 ? list.length : replaced, 1, line)
  }
  return lines
}
