/*
 * Builds the popup that edits one item line: its fields, the check on the edited line, what
 * follows the edit, and how the line may be removed. The item kind lists row names, and the popup
 * picks their fields from a table that covers each possible row. Most of the price fields hand the
 * line to a pricing function on change, so the related figures follow the one that was typed. The
 * follow-up compares the line with its earlier copy to decide whether the item's identity and the
 * technicians' shares still hold.
 */
import { shopOption } from '@shared/session/options'
import { getUserRight, Right } from '@shared/session/rights'
import { type FormField, typed } from '@shared/ui/form/fields'
import type { Objection } from '@shared/ui/form/refusal'
import { paySeller, workersEarn } from '@shop/pricing/commission'
import {
  itemAgio,
  itemManHour,
  itemOldMoney,
  itemOldPrice,
  itemTaxInMoney,
  itemTaxInPrice,
} from '@shop/pricing/itemMoney'
import { brokenLimit } from '@shop/pricing/limits'
import { isAdjustment, isCardLine, isPackageLine, isPrepriced, isWeChatLine } from '@shop/pricing/lineKinds'
import type { Item } from '@shop/pricing/records'
import { asMoney, asPrice, quotient } from '@shop/pricing/rounding'
import { repairersOf, setWorkers } from '@shop/pricing/shares'
import { isUnlimited, validityRows } from '../cardContents'
import { AT_MOST_ZERO, quantity, tapped, typedFigure } from '../frame/fields'
import type { LineEditor } from '../frame/section'
import { categoryRow, LIST_PRICES } from '../goodsFields'
import { stateText } from '../lineStates'
import { confirmedRow, returnedMoney } from '../serviceLines'
import type { PopupRow } from './itemKinds'
import { isPriceLocked, type ItemSection, releaseItem, stateObjection } from './itemSection'

const HOURS = 1678
const FREE_NAMES = 400077

export const usesTitle = (isRecharge?: boolean) => (isRecharge ? '本次充值数量' : '可用次数')

/**
 * Three uses at 20 make a total of 60. Both the count and the unit price lead here, so the total
 * follows either of them.
 */
const priceTheUses = (line: Item) => void (line.TaxInMoney = asMoney(Number(line.TaxInPrice) * Number(line.Amount)))
/**
 * The way back from a typed total: 60 over 3 uses gives 20 each. Where the quotient has no value,
 * the unit price stays as it was.
 */
const priceOneUse = (line: Item) =>
  void (line.TaxInPrice = quotient(line.TaxInMoney, line.Amount, asPrice) ?? line.TaxInPrice)

const contentRows = ({ contentsLocked: disabled, isRecharge }: ItemSection): FormField<Item>[] => [
  quantity('Amount', usesTitle(isRecharge), { when: (line) => !isUnlimited(line), disabled, onChange: priceTheUses }),
  typedFigure('TaxInPrice', '单次价格', { placeholder: '请输入单价', disabled, onChange: priceTheUses }),
  typedFigure('TaxInMoney', '总金额', {
    placeholder: '请输入金额',
    // The total of an unlimited line stays shut even while the contents are open, because its
    // change would be divided by a count that such a line does not show.
    disabled: (line) => disabled || isUnlimited(line),
    onChange: priceOneUse,
  }),
  ...validityRows<Item>(() => isRecharge && disabled),
  typed('Remark', '备注'),
]

/**
 * Builds the fields of all rows, whatever the kind shows. The Record type demands an entry for
 * each PopupRow, so a new row name needs its fields here. The locks are functions of the line and
 * are worked out per line, but the kind and the content lock are read once, when the rows are
 * built.
 */
export function itemRows(
  section: ItemSection,
  chooseState: (copy: Item) => unknown,
): Record<PopupRow, FormField<Item>[]> {
  const { kind } = section
  const priceLock = (line: Item) => isPriceLocked(line, kind)
  // List prices need a right of their own on top of the price lock. Adjustment lines pass both,
  // since isPriceLocked never locks them.
  const listLock = (line: Item) => priceLock(line) || (!isAdjustment(line) && !getUserRight(LIST_PRICES, Right.open))
  // Unlike the price locks, this one makes no exception for adjustment lines.
  const nameLock = (line: Item) =>
    !!kind.isAddOn || isPrepriced(line) || isWeChatLine(line) || shopOption(FREE_NAMES) === '0'

  return {
    hours: [
      quantity('ManHour', '工时', {
        // Repricing kinds open the hours of package lines, but a WeChat line or a missing right
        // still keeps them shut.
        disabled: (line) =>
          (isPackageLine(line) && !kind.repricesAll) || isWeChatLine(line) || !getUserRight(HOURS, Right.open),
        props: kind.isReturn ? AT_MOST_ZERO : undefined,
        onChange: itemManHour,
      }),
    ],
    discount: [typedFigure('Agio', '折扣', { disabled: priceLock, onChange: itemAgio })],
    name: [typed('ItemName', '项目名称', { disabled: nameLock })],
    code: [typed('ItemCode', '项目编码', { disabled: nameLock })],
    state: [
      tapped('State', '状态', chooseState, {
        text: stateText,
        // The arrow shows only where chooseState would let the user through, as both ask
        // stateObjection.
        props: (line) => ({ arrow: !stateObjection(line) }),
      }),
    ],
    category: [categoryRow()],
    prices: [
      typedFigure('TaxInPrice', '单价', {
        disabled: priceLock,
        // The price is raised to zero before the other figures are worked out from it: -5 counts
        // as 0.
        onChange(line) {
          line.TaxInPrice = Math.max(0, Number(line.TaxInPrice))
          itemTaxInPrice(line)
        },
      }),
      typedFigure('TaxInMoney', '金额', {
        disabled: priceLock,
        props: returnedMoney(kind),
        onChange: itemTaxInMoney,
      }),
    ],
    listPrices: [
      typedFigure('OldPrice', '原单价', { disabled: listLock, onChange: itemOldPrice }),
      typedFigure('OldMoney', '原金额', { disabled: listLock, onChange: itemOldMoney }),
    ],
    cost: [typedFigure('CostMoney', '成本金额')],
    confirmed: [confirmedRow],
    remark: [typed('DetailRemark', '备注')],
    contents: contentRows(section),
  }
}

/**
 * The limit is compared with undefined because a limit of 0 is a real one and must still be
 * reported. The answer false means no objection.
 */
export function discountObjection({ kind, cardInfo }: ItemSection, line: Item): Objection {
  const limit = kind.limitsDiscounts ? brokenLimit('item', line, cardInfo) : undefined
  return limit !== undefined && `项目最大折扣不能超过${limit}!`
}

export function itemPopup(section: ItemSection, chooseState: (copy: Item) => unknown): LineEditor<Item> {
  const { kind, contentsLocked } = section
  const rows = itemRows(section, chooseState)
  return {
    title: '编辑项目',
    fields: kind.rows.flatMap((name) => rows[name]),

    // Lines in a member card may lack a name and a code, since they can stand for a whole category
    // with no item matched yet.
    check(line) {
      if (!kind.isCard && !(line.ItemName && line.ItemCode)) return '项目名称和项目编码不能为空'
      return discountObjection(section, line)
    },

    after(line, before) {
      // Under another name it is no longer the item on file.
      if (line.ItemName !== before.ItemName || line.ItemCode !== before.ItemCode) line.ItemID = ''
      // The flags and the seller's pay are derived again after each edit, as the fields themselves
      // do not keep them up to date.
      line.FlagCard = Number(isCardLine(line))
      paySeller(line)
      if (kind.isCard) {
        line.FlagNoLimit = Number(isUnlimited(line))
        if (!line.FlagNoLimit) priceOneUse(line)
      }
      // Shares that were set by hand stay for as long as the commission does.
      const paysTheSame = asMoney(workersEarn(line)) === asMoney(workersEarn(before))
      // Both commissions are rounded as money first, so a difference too small to pay out does not
      // reset the shares.
      if (!paysTheSame && repairersOf(section.bill, line).length) setWorkers(section.bill, line)
    },

    removal: {
      question: ({ RepairerS }) => (RepairerS ? '该项目已派工，确定要删除该项目吗?' : '确定要删除该项目吗?'),
      // Package lines offer no removal, nor does anything in a locked card. While settling, only
      // an adjustment line does.
      offered: (line) => !isPackageLine(line) && !contentsLocked && (!kind.isSettling || isAdjustment(line)),
      // Removal can be offered on a WeChat line, but it is answered with this refusal.
      objection: (line) => isWeChatLine(line) && '微信订单项目,不能删除',
      after: (line) => releaseItem(section.bill, line),
    },
  }
}
