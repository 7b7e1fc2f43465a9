/*
 * Lists the accounts for a way of paying as options, on request with a last one for several
 * accounts, which cannot be chosen.
 */
import { type Option, textOptions } from '@shared/ui/choosers/option'
import { accountsFor, SEVERAL_ACCOUNTS } from '@shop/settle/accounts'

export const getCashBankCodeList = (way?: string, withMulti = false): Option<string>[] => [
  ...textOptions(accountsFor(way)),
  ...(withMulti ? [{ text: SEVERAL_ACCOUNTS, value: SEVERAL_ACCOUNTS, disabled: true }] : []),
]
