import { stored } from './stored'

/** The value of a shop option; undefined when the shop has not set it. */
export const shopOption = (optionNo: number) =>
  stored.operatorData.get()?.pub?.find((option) => option.OptionNo === optionNo)?.OptionValue1
