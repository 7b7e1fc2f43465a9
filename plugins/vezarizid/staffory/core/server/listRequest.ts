/*
 * Builds the body that the employee server's list paths take. A screen's filters become
 * conditions, whose operator sign is translated into a number, and these are wrapped together with
 * the page asked for.
 */
import type { PageRequest } from '@shared/ui/lists/listPagingMixin'

export interface Condition {
  FieldName: string
  ConditionalType: number
  FieldValue: unknown
}

// prettier-ignore
const CONDITIONAL_TYPES: Record<string, number> = {
  '=': 0, '%_%': 1, '>': 2, '>=': 3, '<': 4, '<=': 5, in: 6, notIn: 7, '!=': 10,
}

/** An unknown operator counts as "=". */
export const transferCondition = (FieldName: string, operator: string, FieldValue: unknown): Condition => ({
  FieldName,
  ConditionalType: CONDITIONAL_TYPES[operator] ?? 0,
  FieldValue,
})

/** Asks the employee server for one page of a list. */
export const listRequest = (conditionalModel: Condition[], { pageNo, pageCount }: PageRequest, orderby?: string) => ({
  conditionalModel,
  pagesize: pageCount,
  pageindex: pageNo,
  nototal: 0,
  orderby,
})

/**
 * The builder never sets the two extra texts; a caller adds them to its result, as the gains list
 * does with `othercondition` "year".
 */
export type ListRequest = ReturnType<typeof listRequest> & { othercondition?: string; othercondition2?: string }
