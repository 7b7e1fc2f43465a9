import type { FormField } from '@shared/ui/form/fields'
import type { CardInfo } from '@shop/cards/records'
import { typedFigure } from '@shop/lines/frame/fields'
import type { LineEditor } from '@shop/lines/frame/section'
import { priceRow, remarkRow } from '@shop/lines/goodsFields'
import { isCardLine, isGift } from '@shop/pricing/lineKinds'
import type { Part } from '@shop/pricing/records'
import {
  brokenFloor,
  cardShortage,
  isOrdered,
  isPriceLocked,
  isReturnOfSale,
  overReturn,
  quantityRow,
  removalObjection,
  type SaleKind,
  setCost,
} from './saleLine'

function fieldsOf(kind: SaleKind): FormField<Part>[] {
  const returned = () => kind === 'refund'
  const sold = () => !returned()
  const listLocked = (line: Part) => kind === 'saleOrder' || isPriceLocked(line)
  return [
    quantityRow(kind),
    typedFigure('CanSaleInAmount', '可退数量（基）', { when: (line) => isReturnOfSale(line, kind), disabled: true }),
    priceRow('Agio', { when: sold, disabled: (line) => isCardLine(line) || isGift(line) || isOrdered(line, kind) }),
    typedFigure('CostPrice', '成本单价', {
      when: returned,
      disabled: (line) => !!line.OpDetailID,
      onChange: (line) => setCost(line, kind),
    }),
    typedFigure('CostMoney', '成本金额', { when: returned, disabled: true }),
    priceRow('TaxInPrice', { disabled: isPriceLocked }),
    priceRow('TaxInMoney', { disabled: isPriceLocked }),
    priceRow('OldPrice', { when: sold, disabled: listLocked }),
    priceRow('OldMoney', { when: sold, disabled: listLocked }),
    remarkRow,
  ]
}

export const saleLinePopup = (
  kind: SaleKind,
  cardInfo: CardInfo | undefined,
  keepsLines: boolean,
): LineEditor<Part> => ({
  title: '编辑商品',
  fields: fieldsOf(kind),
  check(line, undo) {
    const objection = (!line.Amount && '数量不能为0') || cardShortage(line, kind, cardInfo) || overReturn(line, kind)
    const floor = brokenFloor(line, kind, cardInfo)
    if (objection || floor === undefined) return objection
    undo()
    return `商品最大折扣不能超过${floor}!`
  },
  removal: keepsLines ? undefined : { question: '确定要删除该商品吗?', objection: removalObjection },
})
