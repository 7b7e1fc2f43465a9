import type { Numeric } from '@shared/helpers/numbers'
import { clone } from '@shared/helpers/records'
import { checkPartAgio, getCardAgio, isCardInUse } from '@shop/pricing/discounts'
import { isCardLine, isPackageLine } from '@shop/pricing/lineKinds'
import { costOf, partAmount, partGivenMoney, partTaxInMoney } from '@shop/pricing/partMoney'
import { blankPart, type CardDiscounts, type Part } from '@shop/pricing/records'
import { asFactor, asMoney, asPrice, asQuantity, figure, negative, quotient } from '@shop/pricing/rounding'
import { cardOf, isPackageKind, makeEach, packageOf, startingValues, tellNotFound, type LinesHead } from './newLine'
import { attributesOf, getPartClient, getPartDetail, getPartPrice, getStorageInfo, storageFor } from './partLookups'
import { PART_ORIGINS, type PartOrigin, type PartSource, type SourceBill } from './partSources'

interface Insertion {
  head: LinesHead
  kind: PartOrigin
  billType: number
  cardInfo?: CardDiscounts
  from: SourceBill
}

const [SALE, PURCHASE] = [10202, 10102]
const SERVICE_BILLS = [30101, 30104, 3010101]
const GIVEN_BACK: PartOrigin[] = ['serviceChargeback', 'oldbilltocaitui', 'oldbilltoxiaotui']

function factorFor(line: Part, cardInfo?: CardDiscounts) {
  if (isCardLine(line)) return getCardAgio('part', line, cardInfo)
  return isCardInUse(cardInfo) && !isPackageLine(line) ? checkPartAgio(line, cardInfo) : getCardAgio('part', line)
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
  line.TaxInPrice = asMoney(line.OldPrice * line.Agio)
  line.TaxInMoney = asMoney(line.OldMoney * line.Agio)
}

function newPart(source: PartSource, { head, kind, cardInfo }: Insertion) {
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
  }
  if (kind === 'card' || (source.CardID && !isPackageKind(kind)))
    Object.assign(line, cardOf(source), { FlagCard: 1, CardPartID: source.CardPartID ?? '' })
  line.Agio = factorFor(line, cardInfo)
  Object.assign(line, PART_ORIGINS[kind].take?.(source))
  discount(line, source)
  // A package's money does not follow the quantity: it goes back with it.
  if (isPackageLine(line) && line.Amount < 0)
    for (const field of ['OldMoney', 'TaxInMoney'] as const) line[field] = negative(line[field])
  // Only a share of the source line may be left to give back.
  if (line.Amount !== figure(source.Amount)) partAmount(line)
  return line
}

/** The part on file, with what the record adds to it. */
async function load(source: PartSource, { kind, from }: Insertion): Promise<PartSource | undefined> {
  const loading = PART_ORIGINS[kind].load
  if (!loading) return source
  const [id, adds] = loading
  const part = await getPartDetail(source[id])
  const added = part && adds(source, part, from)
  if (!added) return tellNotFound('商品', source.PartName)
  return { ...part, BaseUnit: part.Unit, PartBrand: part.Brand, PartSpec: part.Spec, ...added }
}

async function takeListPrice(line: Part, { head, billType }: Insertion) {
  const price = figure(line.SuitTaxInPrice) || (await getPartPrice(line, head, billType))
  line.OldPrice = asPrice(price)
  line.OldMoney = asMoney(price * line.Amount)
}

/** A loaded part has no price yet, no supplier and no attributes. A card's price stands. */
async function priceLoaded(line: Part, insertion: Insertion) {
  const [PartAttr, supplier] = await Promise.all([
    attributesOf(line),
    [SALE, PURCHASE].includes(insertion.billType) ? { ClientID: '', ClientName: '' } : getPartClient(line.PartID),
    takeListPrice(line, insertion),
  ])
  Object.assign(line, supplier, { PartAttr, Agio: getCardAgio('part', line, insertion.cardInfo) })
  if (insertion.kind === 'card') return
  line.TaxInPrice = asMoney(line.OldPrice * line.Agio)
  line.TaxInMoney = asMoney(line.TaxInPrice * line.Amount)
}

/** Only a sale knows its cost before the goods have left the warehouse. */
async function place(line: Part, StorageID: string, { billType }: Insertion) {
  const { place, Location, CostPrice } = await getStorageInfo(line.PartID, StorageID)
  Object.assign(line, place, { Location, CostPrice })
  line.CostMoney = billType === SALE && !line.OpBillNo ? costOf(line) : 0
  if (!isPackageLine(line)) partTaxInMoney(line)
  else if (SERVICE_BILLS.includes(billType)) Object.assign(line, await getPartClient(line.PartID))
}

async function lookUp(line: Part, insertion: Insertion) {
  const { kind } = insertion
  const storage = kind === 'openCard' ? undefined : storageFor(insertion.head)
  const loaded = PART_ORIGINS[kind].load && kind !== 'fqrtocaigou'
  if (loaded) await priceLoaded(line, insertion)
  if (line.StorageID && (kind === 'oldbilltocaitui' || kind === 'oldbilltoxiaotui'))
    Object.assign(line, (await getStorageInfo(line.PartID, line.StorageID)).place)
  if (!storage) return
  if (loaded && kind !== 'card') return place(line, storage, insertion)
  if (line.StorageID) return
  const hasListPrice =
    loaded || isPackageKind(kind) || line.keepOriginPrice || kind === 'zbwxSelector' || kind === 'yuyue'
  if (!hasListPrice) await takeListPrice(line, insertion)
  await place(line, storage, insertion)
}

/** The net money and the prices of a returned part stay positive. */
function turnSigns(line: Part) {
  line.State = 'zifei'
  for (const field of ['Amount', 'BaseUnitAmount'] as const) line[field] = asQuantity(negative(line[field]))
  for (const field of ['TaxInMoney', 'TaxMoney', 'OldMoney', 'CostMoney'] as const)
    line[field] = asMoney(negative(line[field]))
}

async function makePart(record: PartSource, insertion: Insertion) {
  const source = await load(record, insertion)
  if (!source) return
  const line = newPart(source, insertion)
  await lookUp(line, insertion)
  line.Agio = quotient(line.TaxInPrice, line.OldPrice, asFactor) ?? line.Agio
  // What comes back whole brings the money that it went for, which its rounded price may miss by a cent.
  if (GIVEN_BACK.includes(insertion.kind)) partGivenMoney(line)
  else partAmount(line)
  if (insertion.kind === 'serviceChargeback') turnSigns(line)
  // The selectors count the cost of one base unit for each box.
  else if (line.CostMoney && line.CostPrice) line.CostMoney = costOf(line)
  return line
}

/**
 * Makes goods lines of chosen records, looks up what they lack, and appends them; one with a `PreID` takes the place of
 * that line. Resolves with the lines that came of it.
 */
export async function addPart(
  bill: { master: LinesHead },
  list: Part[],
  records: PartSource | readonly PartSource[],
  kind: PartOrigin,
  billType: Numeric,
  cardInfo?: CardDiscounts,
  from: SourceBill = {},
) {
  const insertion = { head: bill.master, kind, billType: Number(billType), cardInfo, from }
  const lines = await makeEach(records, (record: PartSource) => makePart(record, insertion))
  for (const line of lines) {
    const replaced = line.PreID ? list.findIndex(({ ID }) => ID === line.PreID) : -1
    list.splice(replaced < 0 ? list.length : replaced, 1, line)
  }
  return lines
}
