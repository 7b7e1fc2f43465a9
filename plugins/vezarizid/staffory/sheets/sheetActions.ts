/*
 * Offers delete and edit for a stored sheet, both bound to the same `ID`.
 */
import { openScreen } from '@shared/screens'
import { useDeleteAction } from '../forms/storedRecord'
import { isVisiting } from '../lists/conditions'
import type { Sheet, SheetKind } from './sheetKind'

/** The buttons of a sheet's detail. */
export function useSheetActions<Whole extends Sheet>(kind: SheetKind<Whole>, ID?: string) {
  // Without an ID there is no record to act on, and a visitor gets no buttons.
  if (!ID || isVisiting()) return []
  return [
    useDeleteAction({ remove: () => kind.remove({ nameOrID: ID }) }),
    { text: '编辑', onClick: () => openScreen(kind.editor, { ID }) },
  ]
}
