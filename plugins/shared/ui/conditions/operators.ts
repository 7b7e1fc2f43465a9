import type { Option } from '../choosers/option'

/** How a list's filter compares a number, in words. */
export const OPERATORS: Option<string>[] = [
  { value: '>', text: '大于' },
  { value: '>=', text: '大于等于' },
  { value: '=', text: '等于' },
  { value: '<>', text: '不等于' },
  { value: '<', text: '小于' },
  { value: '<=', text: '小于等于' },
]
