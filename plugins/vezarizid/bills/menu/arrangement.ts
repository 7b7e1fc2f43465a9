import type { Edition } from '@shared/session/records'

const EVERY_EDITION: Edition[] = ['garvioqs', 'garviomr', 'garviomrev', 'garviolt', 'delmora', 'delmoraent']

export interface PopMenuEntry {
  /** Also what an arrangement knows it by. */
  text: string
  onClick: () => unknown
  /** False: it does not apply just now. */
  display?: boolean
  /** The editions that have it; absent: all. */
  version?: Edition[]
}

/** An entry in an operator's arrangement. */
export interface PopMenuPlace extends Required<Pick<PopMenuEntry, 'text' | 'version'>> {
  order: number
  /** The operator's switch. */
  show: boolean
  display: boolean
}

/** The screen says which entries exist and apply; the operator, where they stand and which are on. New ones come last. */
export function arrange(entries: PopMenuEntry[], saved: PopMenuPlace[] = []): PopMenuPlace[] {
  const end = Math.max(-1, ...saved.map(({ order }) => order)) + 1
  return entries
    .map(({ text, version = EVERY_EDITION, display = true }, index) => {
      const { order = end + index, show = true } = saved.find((place) => place.text === text) ?? {}
      return { text, version, display, order, show }
    })
    .sort((a, b) => a.order - b.order)
}

export const offeredIn = (edition: Edition | undefined, places: PopMenuPlace[]) =>
  places.filter(({ display, version }) => display && version.includes(edition!))

/** Entries that the operator was not shown keep their places. */
export const rearranged = (all: PopMenuPlace[], listed: PopMenuPlace[]) => [
  ...listed.map((place, order) => ({ ...place, order })),
  ...all.filter(({ text }) => !listed.some((place) => place.text === text)),
]
