import { stored } from './stored'

/** Undefined when the shop has not set the option. Servers write its number and its value as texts or as numbers. */
export function shopOption(optionNo: number): string | undefined {
  const value = stored.operatorData.get()?.pub?.find((option) => Number(option.OptionNo) === optionNo)?.OptionValue1
  return value == null ? undefined : String(value)
}
