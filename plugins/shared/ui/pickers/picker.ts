import { type Component, defineComponent, h } from 'vue'
import { type Query, useScreen } from '../../screens'

/** What the pickers read of their query. The rest is only handed back. */
export interface PickerQuery {
  isSelector?: boolean
  paramName?: string
  extra?: string
  EntInnerCode?: string
}

/** What every picker's table says. */
export interface PickerTable {
  title: string
  /** False: a choice only closes the screen. */
  handsBack: boolean
  /** What is handed back when the screen is left without a choice; absent: nothing at all. */
  unanswered?: Query
}

export interface LetterTable<Row> extends PickerTable {
  load(): Promise<Row[]>
  nameOf(row: Row): string
  multi?: boolean
  /** A check box that swaps the list for a narrower one. */
  filter?: { label: string; load(): Promise<Row[]> }
}

/** A screen made of one of the picker shapes and the table that its query leads to. */
export const pickerScreen = <Given extends object>(
  shape: Component,
  tableFor: (query: Partial<Given>) => PickerTable,
) =>
  defineComponent(() => {
    const table = tableFor(useScreen<Given>().query)
    return () => h(shape, { table })
  })

/** Gives the function that ends the picker with an answer. */
export function useAnswer({ handsBack, unanswered }: PickerTable) {
  const screen = useScreen()
  if (handsBack && unanswered) screen.onLeaveHandBack(() => unanswered)
  return (answer: Query) => (handsBack ? screen.handBack(answer) : screen.close())
}
