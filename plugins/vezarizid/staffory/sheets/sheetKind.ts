import type { Screen } from '@shared/screens'
import type { Operation } from '@shared/server/actions'
import type { Condition, ListRequest } from '../core/server/listRequest'
import type { ByID } from '../core/server/staffServer'

export interface Sheet {
  /** Given by the server. */
  ID?: string
  /** 填表人. */
  UserID: string
  UserName: string
}

/** A kind of sheet that somebody fills in once for a day or a month. */
export interface SheetKind<Whole extends Sheet> {
  name: string
  editor: Screen<{ ID?: string }>
  detail: Screen<{ ID?: string }>
  blank(filler: Sheet): Whole
  load(ID: string): Promise<Whole>
  save(sheet: Whole): Promise<unknown>
  remove: Operation<ByID, unknown>
  /** How to find the sheet that stands in the way of this one. */
  twin: {
    list: Operation<ListRequest, Whole[]>
    orderby: string
    /** Undefined while the sheet lacks the fields that tell it from others. */
    conditions(sheet: Whole): Condition[] | undefined
    /** "2026-05-01", "王建国的2026-05". */
    words(sheet: Whole): string
  }
}
