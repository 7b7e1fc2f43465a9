/*
 * Lists the states that say who bears the cost of a line, with one more for parts, and finds the
 * text for a given state.
 */
import type { Option } from '@shared/ui/choosers/option'

/** Who pays for a line. */
export const LINE_STATES: Option<string>[] = [
  { value: 'zifei', text: '客户自费' },
  { value: 'sanbao', text: '三包' },
  { value: 'baoxian', text: '保险' },
  { value: 'shoubao', text: '首保' },
  { value: 'fanxiu', text: '返修' },
  { value: 'zengsong', text: '赠送' },
]

export const PART_LINE_STATES: Option<string>[] = [...LINE_STATES, { value: 'zibei', text: '自备配件' }]

/**
 * Searches the longer list, so it serves items and parts alike. A missing or unknown state reads
 * as 客户自费.
 */
export const stateText = ({ State }: { State?: string }) =>
  (PART_LINE_STATES.find(({ value }) => value === State) ?? LINE_STATES[0]!).text
