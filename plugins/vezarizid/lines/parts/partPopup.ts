import { getUserRight, Right } from '@shared/session/rights'
import { type FormField, typed } from '@shared/ui/form/fields'
import { brokenLimit } from '@shop/pricing/limits'
import { isAdjustment, isPrepriced, isWeChatLine } from '@shop/pricing/lineKinds'
import type { Part } from '@shop/pricing/records'
import { codedOptions } from '@shop/ui/choosers/selectorOptions'
import { isUnlimited, validityRows } from '../cardContents'
import { AT_MOST_ZERO, quantity, tapped } from '../frame/fields'
import type { LineEditor } from '../frame/section'
import { categoryRow, LIST_PRICES, priceRow, remarkRow } from '../goodsFields'
import { countNew } from '../insertion/completion'
import { stateText } from '../lineStates'
import { confirmedRow, returnedMoney } from '../serviceLines'
import type { PopupRow } from './partKinds'
import {
  isAmountLocked,
  isDiscountLocked,
  isHeldByPackage,
  isOut,
  isPriceLocked,
  type PartSection,
  payPeople,
} from './partSection'

type Pickers = Record<'state' | 'item' | 'supplier' | 'unit' | 'warehouse', (copy: Part) => unknown>

export function partRows(
  { kind, contentsLocked, isRecharge }: PartSection,
  pickers: Pickers,
): Record<PopupRow, FormField<Part>[]> {
  /** Locks a row when the `condition` holds too. Of an adjustment line only the price lock counts. */
  const lockedAlso = (condition: (line: Part) => boolean) => ({
    disabled: (line: Part) => isPriceLocked(line, kind) || (!isAdjustment(line) && (contentsLocked || condition(line))),
    onChange: payPeople,
  })
  const lacksListRight = () => !getUserRight(LIST_PRICES, Right.open)

  return {
    amount: [
      quantity('Amount', isRecharge ? '本次充值数量' : '数量', {
        when: (line) => !isUnlimited(line),
        disabled: (line) => contentsLocked || isAmountLocked(line, kind),
        props: kind.isReturn || kind.isPartsBack ? AT_MOST_ZERO : undefined,
        onChange(line) {
          countNew(line)
          payPeople(line)
        },
      }),
    ],
    discount: [priceRow('Agio', { disabled: (line) => isDiscountLocked(line, kind), onChange: payPeople })],
    lockedDiscount: [priceRow('Agio', { disabled: (line) => isPriceLocked(line, kind), onChange: payPeople })],
    item: [tapped('ItemName', '项目', pickers.item)],
    state: [
      tapped('State', '状态', pickers.state, {
        text: stateText,
        disabled: !!kind.isPartsBack,
        props: (line) => ({ arrow: !isPrepriced(line) && !isWeChatLine(line) }),
      }),
    ],
    category: [categoryRow({ disabled: !!kind.isPartsBack })],
    unit: [tapped('Unit', '单位', pickers.unit)],
    unitName: [
      {
        field: 'Unit',
        label: '单位',
        options: () => codedOptions('Unit'),
        props: { popupTitle: '单位选择', describe: '请选择单位' },
      },
    ],
    prices: [
      priceRow(
        'TaxInPrice',
        lockedAlso(() => false),
      ),
      priceRow('TaxInMoney', { ...lockedAlso(isUnlimited), props: returnedMoney(kind) }),
    ],
    listPrices: [
      priceRow('OldPrice', lockedAlso(lacksListRight)),
      priceRow(
        'OldMoney',
        lockedAlso((line) => lacksListRight() || isUnlimited(line)),
      ),
    ],
    supplier: [tapped('ClientName', '供应商', pickers.supplier)],
    confirmed: [confirmedRow],
    validity: validityRows(() => isRecharge && contentsLocked),
    warehouse: [tapped('StorageName', '仓库', pickers.warehouse)],
    remark: [remarkRow],
    cardRemark: [typed('Remark', '备注')],
  }
}

export function partPopup(section: PartSection, pickers: Pickers): LineEditor<Part> {
  const { kind, contentsLocked } = section
  const rows = partRows(section, pickers)
  const offered = (line: Part) =>
    !isHeldByPackage(line, kind) && !contentsLocked && (!kind.isSettling || isAdjustment(line))
  return {
    title: '编辑商品',
    fields: kind.rows.flatMap((name) => rows[name]),
    check(line) {
      const limit = kind.limitsDiscounts ? brokenLimit('part', line, section.cardInfo) : undefined
      return limit !== undefined && `商品最大折扣不能超过${limit}!`
    },
    after(line) {
      if (kind.isCard) line.FlagNoLimit = Number(isUnlimited(line))
    },
    removal: {
      question: '确定要删除该商品吗?',
      offered,
      objection: (line) =>
        (isWeChatLine(line) && '微信订单商品,不能删除') ||
        (offered(line) && kind.holdsOutLines && isOut(line) && '已出库商品不能删除!'),
    },
  }
}
