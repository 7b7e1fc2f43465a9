import type { Fault } from '../records'

/** The bills that adopt faults, and what each takes of a solution. */
export const IMPORTS: Record<string, string | undefined> = {
  service: '项目、商品和工具',
  majorservice: '项目、商品和工具',
  diaodu: '项目',
}

export interface FaultFilter {
  /** A system's code, which takes in its subsystems. */
  system: string
  description: string
  brand: string
}

export const isSought = (fault: Partial<Fault>, { system, description, brand }: FaultFilter) =>
  (fault.FailureTypeInnerCode ?? '').startsWith(system) &&
  [fault.FailureCode, fault.FailureContent].some((text) => (text ?? '').includes(description)) &&
  (fault.Brand ?? '').includes(brand)
