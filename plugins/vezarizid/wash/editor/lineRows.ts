// One wash line under edit, in the popup or on its own screen.
import { isOn, put } from '@shared/helpers/records'
import { type FormField, typed } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { refuse } from '@shared/ui/form/refusal'
import type { CardInfo } from '@shop/cards/records'
import { typedFigure } from '@shop/lines/frame/fields'
import { Commission, getItemPerf } from '@shop/pricing/commission'
import { itemAgio, itemOldMoney, itemTaxInMoney } from '@shop/pricing/itemMoney'
import { brokenLimit } from '@shop/pricing/limits'
import { isCardLine, isGift } from '@shop/pricing/lineKinds'
import type { Item } from '@shop/pricing/records'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { usableContents } from './washLines'

type Row = FormField<Item>

/**
 * Recalculates from the line's present `TaxInMoney`, so the flags and the sum have to be set
 * before the call.
 */
const followMoney = (line: Item) => itemTaxInMoney(line, 'wash')
/**
 * The price of such a line is given by the card or is 0, which is why its discount and sums are
 * locked.
 */
const isPriced = (line: Item) => isCardLine(line) || isGift(line)
/**
 * A gift brings in no money, so a commission on the margin has nothing to be reckoned from.
 */
const hasNoMargin = (line: Item) => isGift(line) && Number(line.SellerPerfType) === Commission.ofMargin

/** Only a line that came from the card can go back to it. */
function switchCard(line: Item, cardInfo: CardInfo) {
  const isWanted = isOn(line.FlagCard)
  // The flag is cleared before the checks and set again only at the end, so any refusal leaves the
  // switch off.
  line.FlagCard = 0
  if (!isWanted) return followMoney(line)
  if (!cardInfo.cardItems) return refuse('未查询到会员卡明细')
  // The line keeps its `CardItemID` when it leaves the card, and finds its way back by it.
  const content = usableContents(cardInfo).find(({ ID }) => ID === line.CardItemID)
  if (!content) return refuse('会员卡内不包含此项目/卡内项目数量不足')
  // Card and gift exclude each other. The line takes the price of the card's content: one at 20
  // makes the line cost 20.
  followMoney(put(line, { FlagCard: 1, FlagSend: 0, TaxInMoney: content.TaxInPrice }))
}

/** A gift that is taken back stays at 0 until another sum is typed. */
function switchGift(line: Item) {
  const isWanted = isOn(line.FlagSend)
  // As with the card, a refusal below leaves the switch off.
  line.FlagSend = 0
  if (!isWanted) return
  if (isCardLine(line)) return refuse('卡内项目无法赠送')
  followMoney(put(line, { FlagSend: 1, TaxInMoney: 0 }))
  // Comes after the recalculation, so that nothing written there can bring the commission back.
  line.WorkerNormPerf = 0
  if (hasNoMargin(line)) line.SellerActualPerf = 0
}

/**
 * The card is passed as a function, so a switch reads the card of that moment and not the one
 * known when the rows were built.
 */
export const moneyRows = (cardInfo: () => CardInfo): Row[] => [
  typedFigure('Agio', '折扣', { disabled: isPriced, onChange: itemAgio }),
  typedFigure('OldMoney', '原金额', { disabled: isPriced, onChange: (line) => itemOldMoney(line) }),
  typedFigure('TaxInMoney', '现金额', { disabled: isPriced, placeholder: '请输入金额', onChange: followMoney }),
  typedFigure('CostMoney', '成本', { onChange: (line) => getItemPerf(line) }),
  typedFigure('TaxOutMoney', '不含税金额', { disabled: true }),
  { field: 'FlagCard', label: '是否卡内', control: 'switch', onChange: (line) => switchCard(line, cardInfo()) },
  { field: 'FlagSend', label: '是否赠送', control: 'switch', onChange: switchGift },
  typed('DetailRemark', '备注'),
]

export const commissionRows: Row[] = [
  picked(
    'SellerName',
    '销售人',
    {
      screen: pickerScreens.operatorPicker,
      query: { paramName: 'item_saller' },
      // A commission that was typed before stays: 8 remains 8, while 0 counts as unset and becomes
      // the reference sum, or 0 for a gift paid by margin.
      take: ({ EmpID, EmpName }, line) => ({
        SellerID: EmpID,
        SellerName: EmpName,
        SellerActualPerf: line.SellerActualPerf || (hasNoMargin(line) ? 0 : line.SellerNormPerf),
      }),
    },
    { disabled: isCardLine },
  ),
  typedFigure('SellerNormPerf', '参考销售提成', { disabled: true }),
  typedFigure('SellerActualPerf', '实际销售提成', { disabled: (line) => !line.SellerID }),
  typedFigure('WorkerNormPerf', '参考施工提成', { disabled: true }),
]

export function discountObjection(line: Item, cardInfo: CardInfo) {
  const limit = isGift(line) ? undefined : brokenLimit('item', line, cardInfo)
  // The result is false when there is nothing to object to. The comparison with undefined lets a
  // limit of 0 count as broken too.
  return limit !== undefined && `项目最大折扣不能超过${limit}!`
}
