// What goods, items and packages have in common as the contents of a card that is opened or recharged.
import { addMonth, formatDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { isOn, put } from '@shared/helpers/records'
import { getUserRight, Right } from '@shared/session/rights'
import OtDate from '@shared/ui/dates/OtDate.vue'
import type { FormField } from '@shared/ui/form/fields'
import { hasPassed } from '@shop/customers/history'
import type { PricedLine } from '@shop/pricing/records'
import { figure } from '@shop/pricing/rounding'
import { YES_OR_NO } from './frame/fields'

type Content = Pick<
  PricedLine,
  'StartDate' | 'EndDate' | 'ValidMonth' | 'FlagNoLimit' | 'FlagOld' | 'TaxInPrice' | 'TaxInMoney'
> & {
  Amount?: number
}

export interface ChosenCardType {
  cardtype?: { AreaInnerCode?: string; IsNeedCardCenter?: unknown }
}

const CARD_CONTENTS = 2629

/** Once a type is chosen: the card centre clears this card, or the operator may not change what cards hold. */
export const isQingSuan = ({ cardtype }: ChosenCardType = {}) =>
  !!cardtype &&
  (!!(cardtype.AreaInnerCode && isOn(cardtype.IsNeedCardCenter)) || !getUserRight(CARD_CONTENTS, Right.open))

export const isUnlimited = (line: Pick<Content, 'FlagNoLimit'>) => isOn(line.FlagNoLimit)

/** Uses are left and the line has not ended. */
export const canBeDrawn = (line: Pick<Content, 'FlagNoLimit' | 'Amount' | 'EndDate'>) =>
  (isUnlimited(line) || !!figure(line.Amount)) && !hasPassed(line.EndDate)

function followStart(line: Content) {
  if (line.StartDate && figure(line.ValidMonth))
    line.EndDate = formatDate(addMonth(line.StartDate, figure(line.ValidMonth)))
}

function followLimit(line: Content) {
  const unlimited = isUnlimited(line)
  put(line, {
    FlagNoLimit: Number(unlimited),
    Amount: Number(!unlimited),
    TaxInMoney: unlimited ? 0 : line.TaxInPrice,
  })
}

/** The rows for a content's dates and its limit. What came with the card's type keeps its limit. */
export function validityRows<Line extends Content>(datesLocked: () => boolean): FormField<Line>[] {
  const date = { control: OtDate, disabled: datesLocked }
  return [
    { field: 'StartDate', label: '开始日期', placeholder: '请选择开始日期', ...date, onChange: followStart },
    { field: 'EndDate', label: '结束日期', placeholder: '请选择结束日期', ...date },
    {
      field: 'FlagNoLimit',
      label: '是否不限次数',
      when: (line) => isOn(line.FlagOld),
      options: YES_OR_NO,
      disabled: true,
    },
    {
      field: 'FlagNoLimit',
      label: '不限次数',
      when: (line) => !isOn(line.FlagOld),
      control: 'switch',
      onChange: followLimit,
    },
  ]
}

/** The uses of a line that stands for a whole category: one, or those of the line whose place it takes. */
export function usesFor<Line extends Content>(lines: Line[], replaced?: Line) {
  const first = {
    ID: newGuid(),
    RowNO: lines.length + 1,
    Amount: 1,
    BeforeAmount: 0,
    StartDate: '',
    EndDate: '',
    FlagNoLimit: 0,
    FlagOld: 0,
    Remark: '',
    TaxInMoney: 0,
    TaxInPrice: 0,
  }
  return replaced
    ? Object.fromEntries(Object.keys(first).map((field) => [field, replaced[field as keyof Line]]))
    : first
}
