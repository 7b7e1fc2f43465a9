import { dialog } from '@shared/ui/dialog'
import type { FormField } from '@shared/ui/form/fields'
import { type Objection, passes } from '@shared/ui/form/refusal'

export interface Tickable {
  selected?: boolean
}

/** A link of the heading or an entry of a menu. While the promise that it returns is open, no other one runs. */
export interface Command<Given = void> {
  text: string
  run(given: Given): unknown
}

/** The commands that a kind of bill names, out of all that its section has. */
export const commandsOf = <Name extends string, Given = void>(
  names: readonly Name[],
  all: Record<NoInfer<Name>, (given: Given) => unknown>,
): Command<Given>[] => names.map((text) => ({ text, run: all[text] }))

/** The popup in which a copy of one line is edited. */
export interface LineEditor<Line> {
  title: string
  fields: FormField<Line>[]
  /** While an answer for the copy is still on its way, 确定 waits, and nothing can be typed that it would write over. */
  busy?(): boolean | undefined
  /** 确定 waits for it. */
  until?(): Promise<unknown>
  /** Keeps the popup open on 确定. `undo` puts the copy back as it was when an input was last entered. */
  check?(copy: Line, undo: () => void): Objection
  /** Runs once the line has taken the copy's values. */
  after?(line: Line, before: Line): void
  /** Without it the popup's other button only cancels. */
  removal?: {
    /** Without it the line goes at once. */
    question?: string | ((line: Line) => string)
    /** The popup stays open below the question, and after its 取消. */
    asksAbove?: boolean
    /** Where it does not hold, the button reads 取消. */
    offered?(line: Line): boolean
    objection?(line: Line): Objection
    after?(line: Line): void
  }
}

export const ticked = <Line extends Tickable>(lines: Line[]) => lines.filter((line) => line.selected)

export function removeLines<Line>(lines: Line[], gone: Line[]) {
  const leaving = new Set(gone)
  lines.splice(0, lines.length, ...lines.filter((line) => !leaving.has(line)))
}

/** Asks, removes the ticked lines, and answers whether it did. */
export async function removeTicked(lines: Tickable[], noun: string) {
  if (!passes(!ticked(lines).length && `未选中任何${noun}!`)) return false
  const agreed = await dialog.confirm(`确定要删除选中${noun}吗?`, { danger: true })
  if (agreed) removeLines(lines, ticked(lines))
  return agreed
}
