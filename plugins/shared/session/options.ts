import type { ShopOption } from './records'
import { stored } from './stored'

const numberOf = ({ OptionNo }: ShopOption) => Number(OptionNo)

/** Undefined when the shop has not set the option. Servers write its number and its value as texts or as numbers. */
export function shopOption(optionNo: number): string | undefined {
  const value = stored.operatorData.get()?.pub?.find((option) => numberOf(option) === optionNo)?.OptionValue1
  return value == null ? undefined : String(value)
}

/** What the server was told of a change holds in this session too. */
export function keepOptions(changed: ShopOption[]) {
  const known = stored.operatorData.get()
  const others = known?.pub?.filter((option) => !changed.some((one) => numberOf(one) === numberOf(option))) ?? []
  stored.operatorData.set({ ...known, pub: [...others, ...changed] })
}
