import { onShown, replaceScreen, useScreen, type Screen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { listRequest, type Condition } from '../core/server/listRequest'
import { FILLER } from './pickPeople'

// For records of which a day or a month has only one.

/** Asks a list whether there is such a record. */
export const twinRequest = (conditions: Condition[], orderby: string) =>
  listRequest(conditions, { pageNo: 1, pageCount: 1 }, orderby)

/**
 * Offers to show the record that is in the way, in place of the editor. Who is at a picker when it is found is asked on the
 * way back, unless with another filler, whose own is then looked up.
 */
export function useTwinOffer(detail: Screen<{ ID?: string }>) {
  const screen = useScreen()
  let unasked: (() => unknown) | undefined

  onShown(({ handed }) => {
    const ask = unasked
    unasked = undefined
    const isFiller = handed?.item && handed.paramName === FILLER
    if (!isFiller) return ask?.()
  })

  return async function offer(ID: string | undefined, question: string) {
    if (!screen.isTop()) unasked = () => offer(ID, question)
    else if (await dialog.confirm(question, { title: '提示', confirmText: '是', cancelText: '否' }))
      await replaceScreen(detail, { ID })
  }
}
