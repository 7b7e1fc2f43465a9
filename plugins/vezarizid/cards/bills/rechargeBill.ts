// The bill that adds to a member card: how it travels, and how a card and its type fill it.
import { judgeDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { clone, put, zeros } from '@shared/helpers/records'
import { describeBill } from '@shop/bills/describeBill'
import { RECHARGE } from '@shop/core/billTypes'
import { isUnlimited } from '@shop/lines/cardContents'
import { incoming, outgoing, priceByContents, termsOf } from '@shop/lines/cards/openingBill'
import type { Item, Part } from '@shop/pricing/records'
import { asMoney, asPrice, asQuantity, figure } from '@shop/pricing/rounding'
import { rechargeApi } from '../cardBillApi'
import { type AnyContent, categoryOf, nameOf } from '../contents/content'
import {
  boundCar,
  type CardBill,
  type CardBillHead,
  type CardDetail,
  type CardType,
  type CardTypeData,
  idOfCard,
  type MemberCard,
  newRecharge,
} from '../records'

const HEAD_FIELDS = `ID TradeStatus UseRule BillType BillNo SelfNo BillDate ClientID ClientCode ClientName ClientLinkMan
  ClientTel ClientMobile ClientTypeName CardID CardCode CardTypeID CardTypeName BeginDate EndDate BeforeCardMoney
  BeforeCardIntegral IncCardMoney IncCardIntegral IntegralRate IntegralExchgRate CardPass PayPerson BillState InvoiceType
  BillMoneySum BillCheapMoney UseIntegral ShouldMoney ThisRecvMoney PreRecvMoney RecvCheapMoney RecvMoneySum CashBankCode
  SettleName OperatorID OperatorName PersonID PersonName DeptInnerCode DeptName BillRemark BillSettlePerson BillSettleTime
  BillCreateTime EntInnerCode EntCode EntName CardSort SellerPerfType SellerPerfTypeVal SellerActualPerf SellerNormPerf
  ItemAgioKind ItemAgio PartAgio PartAgioKind ValidMonth`.split(/\s+/)

const only = <Fields extends object>(record: Fields, keeps: (field: string) => boolean) =>
  Object.fromEntries(Object.entries(record).filter(([field]) => keeps(field))) as Fields

/** Without the columns that only a card or its holder has. */
const asHead = <Fields extends object>(record: Fields) => only(record, (field) => HEAD_FIELDS.includes(field))

function save(bill: CardBill) {
  const sent = outgoing(bill)
  const card = { PreRecvMoney: 0, ...asHead(sent.card) }
  return rechargeApi.saveRechargeBill({ ...sent, card })
}

export const rechargeBill = describeBill<CardBill>({
  type: RECHARGE,
  right: 2615,
  blank: newRecharge,
  load: async (key) => incoming(await rechargeApi.getRechargeBillInfo(key)),
  save,
  void: rechargeApi.delBill,
  settle: rechargeApi.settleRecharge,
})

/**
 * As the settlement saves it: with the whole head, which now holds the payment, and without `Item` and `Part`, which
 * only repeat the contents.
 */
export const settledRecharge = describeBill<CardBill>({
  ...rechargeBill,
  save(bill, loading) {
    const { Item, Part, ...sent } = outgoing(bill)
    return rechargeApi.saveRechargeBill(sent, loading)
  },
})

/** All but the price of a new card, which no recharge keeps. */
export function rechargeTerms(type: CardType): Partial<CardBillHead> {
  const { StandardSalePrice: _, ...terms } = termsOf(type)
  const { ItemAgioKind, ItemAgio, PartAgioKind, PartAgio, ValidMonth } = type
  return { ...terms, ItemAgioKind, ItemAgio, PartAgioKind, PartAgio, ValidMonth }
}

const NAMING = /^(Item|Part|Package)(ID|Code|Name|Type(Code|InnerCode|Name))$|^(StartDate|EndDate)$/

/** A line that adds nothing yet to a content of the card or of its type. */
const lineFor = <Row extends AnyContent>(row: Row) => ({
  ...only(row, (field) => NAMING.test(field)),
  Remark: row.Remark ?? '',
  ID: newGuid(),
  FlagNoLimit: Number(isUnlimited(row)),
  FlagOld: 0,
  BeforeAmount: 0,
  Amount: 0,
  TaxInPrice: asPrice(row.TaxInPrice),
  TaxInMoney: 0,
})

/** The head of a new recharge of this card, as a list's row or its whole record gives it. */
export function headOf(card: MemberCard): CardBillHead {
  const { master } = newRecharge()
  return {
    ...master,
    ...card,
    // The card's record may still have those of its opening.
    ...zeros('IncCardMoney', 'IncCardIntegral', 'BillMoneySum', 'BillCheapMoney', 'ShouldMoney'),
    ...zeros('ThisRecvMoney', 'RecvCheapMoney', 'RecvMoneySum', 'SellerNormPerf', 'SellerActualPerf'),
    ID: master.ID,
    BillType: RECHARGE,
    BillNo: '',
    BillDate: master.BillDate,
    CardID: idOfCard(card),
    BeforeCardMoney: figure(card.CurrMoney),
    BeforeCardIntegral: figure(card.CurrIntegral),
  }
}

export function rechargeOf({ card, cardItems, cardParts, cardPackages, cardCars, Accounts }: CardDetail): CardBill {
  const master = headOf(card)
  const held = <Row extends AnyContent>(rows?: Row[]) =>
    (rows ?? []).map((row) => {
      return { ...lineFor(row), FlagOld: 1, BeforeAmount: row.Amount, TaxInPrice: row.TaxInPrice }
    })
  return {
    flag: 1,
    master,
    Item: held(cardItems) as Item[],
    Part: held(cardParts) as Part[],
    Package: held(cardPackages).map((line) => ({ ...line, TaxInPrice: asPrice(line.TaxInPrice) })),
    cardCars: cardCars.map(boundCar),
    Accounts: Accounts ?? [],
  }
}

type Contents = Pick<CardBill, 'Item' | 'Part' | 'Package'>

export const copyContents = ({ Item, Part, Package }: Contents): Contents => clone({ Item, Part, Package })

/**
 * Adds what a new card of the type would get. Starts from the `loaded` lines, so running it twice adds nothing more.
 */
export function rechargeByType(bill: CardBill, loaded: Contents, { cardtype, items, parts, packages }: CardTypeData) {
  function filled<Line extends AnyContent>(lines: Line[], rows: Line[] | undefined, keys: (keyof Line)[]) {
    const isSame = (line: Line, row: Line) =>
      keys.every((key) => (line[key] || '') === (row[key] || '')) &&
      asPrice(line.TaxInPrice) === asPrice(row.TaxInPrice) &&
      isUnlimited(line) === isUnlimited(row)
    const added = (rows ?? []).flatMap((row) => {
      const Amount = asQuantity(row.Amount)
      const matches = lines.filter((line) => isSame(line, row))
      for (const line of matches) line.Amount = Amount
      return matches.length ? [] : [{ ...lineFor(row), BillID: bill.master.ID, Amount }]
    })
    return [...added, ...lines.map((line) => ({ ...line, FlagOld: 1 }))].map((line) => ({
      ...line,
      TaxInMoney: asMoney(asQuantity(line.Amount) * asPrice(line.TaxInPrice)),
    }))
  }

  const { Item, Part, Package } = copyContents(loaded)
  bill.Item = filled(Item, items, ['ItemID', 'ItemTypeInnerCode'])
  bill.Part = filled(Part, parts, ['PartID', 'PartTypeInnerCode'])
  bill.Package = filled(Package, packages, ['PackageID'])
  put(bill.master, { IncCardMoney: cardtype.InitMoney, IncCardIntegral: figure(cardtype.InitIntegral) })
  priceByContents(bill)
}

/** The refusal of the first item or part that ends before it starts. */
export function lineDatesFault({ Item, Part }: Contents) {
  const line = [...Item, ...Part].find(({ StartDate, EndDate }) => judgeDate(EndDate, StartDate))
  return line && `${nameOf(line) || categoryOf(line)}的开始日期不能大于结束日期`
}
