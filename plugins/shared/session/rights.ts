import { toast } from '../ui/toast'
import { stored } from './stored'

/** The bits of a function right. */
export const Right = { open: 0, add: 1, modify: 2, void: 3, settle: 4, print: 6 } as const

export const NO_RIGHT = '您没有权限做此操作'

/** Without loaded rights everything is denied; a function that the list does not name is open to all. */
export function getUserRight(funCode: number, bit: number): boolean {
  const rights = stored.functionData.get()
  if (!rights) return false
  const entry = rights.find((right) => Number(right.FunctionCode) === funCode)
  return !entry || (entry.OperRight & (1 << bit)) !== 0
}

/** As `getUserRight`, and tells the user when the right is missing. */
export function demandRight(funCode: number, bit: number): boolean {
  const held = getUserRight(funCode, bit)
  if (!held) toast.info(NO_RIGHT)
  return held
}
