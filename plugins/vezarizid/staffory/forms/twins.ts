import { replaceScreen, type Screen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { type Condition, listRequest } from '../core/server/listRequest'

// For records of which a day or a month has only one.

/** Asks a list whether there is such a record. */
export const twinRequest = (conditions: Condition[], orderby: string) =>
  listRequest(conditions, { pageNo: 1, pageCount: 1 }, orderby)

/** Offers to show the record that is in the way, in place of the editor. */
export async function offerTwin(detail: Screen<{ ID?: string }>, ID: string | undefined, question: string) {
  if (await dialog.confirm(question, { title: '提示', confirmText: '是', cancelText: '否' }))
    await replaceScreen(detail, { ID })
}
