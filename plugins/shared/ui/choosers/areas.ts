import { markRaw } from 'vue'
import { profile } from '../../profile'

interface Place {
  text: string
  children?: Place[]
}

export interface AreaOption {
  text: string
  /** The names from the province down to this place, joined by spaces. */
  value: string
  children?: AreaOption[]
}

// The kit's tabs take even an empty list of children for one more level.
const asOptions = (places: Place[], above = ''): AreaOption[] =>
  places.map(({ text, children }) => ({
    text,
    value: above + text,
    children: children?.length ? asOptions(children, `${above}${text} `) : undefined,
  }))

const builtInAreas = async (): Promise<Place[]> => (await import('@vant/area-data')).useCascaderAreaData()

let known: AreaOption[] | undefined

/** Thousands of places, which are fetched once for the page and are never reactive. */
export const loadAreas = async () => (known ??= markRaw(asOptions(await (profile.areaTree ?? builtInAreas)())))
