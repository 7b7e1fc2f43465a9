import type { Fields } from './http'

/** Classes below others. Two digits of an inner code stand for each level. */
export const treeOf = (names: Record<string, string>, above = ''): Fields[] =>
  Object.keys(names)
    .filter((id) => id.startsWith(above) && id.length === above.length + 2)
    .map((id) => ({ id, text: names[id], children: treeOf(names, id) }))
