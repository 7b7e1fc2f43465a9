import { isBlank } from '../../helpers/records'

export interface Rules {
  required?: boolean
  /** Replaces the usual message for a missing value. */
  requiredText?: string
  /** Exactly so many digits. */
  digits?: number
  min?: number
  max?: number
  min_value?: number
  max_value?: number
  regex?: RegExp
  /** Any other rule: gives the message when the value breaks it. */
  check?: (text: string) => string | false | undefined
}

/** Where nothing has been chosen yet, a list may say so by an option of its own. */
const isMissing = (value: unknown) => isBlank(value) || value === '请选择'

/** The message of the first rule that the value breaks. Only `required` looks at an empty value. */
export function firstError(value: unknown, rules: Rules, label: string): string {
  if (isMissing(value)) return rules.required ? (rules.requiredText ?? `${label}不能为空`) : ''
  const { digits, min, max, min_value, max_value, regex, check } = rules
  const text = String(value)
  if (digits !== undefined && !(/^\d+$/.test(text) && text.length === digits)) return `${label}必须是${digits}位数字`
  if (min !== undefined && text.length < min) return `${label}不能少于${min}个字符`
  if (max !== undefined && text.length > max) return `${label}不能超过${max}个字符`
  if (min_value !== undefined && !(Number(text) >= min_value)) return `${label}不能小于${min_value}`
  if (max_value !== undefined && !(Number(text) <= max_value)) return `${label}不能大于${max_value}`
  if (regex && !regex.test(text)) return `${label}格式不正确`
  return check?.(text) || ''
}
