import { partApi } from './partApi'

interface OfKind {
  PartID: string
  PartTypeInnerCode?: string
}

/** The special attributes of each part as one text, by its id. */
export async function attributeTexts(parts: OfKind[]) {
  const asked = parts.map(({ PartID, PartTypeInnerCode }) => ({ PartID, PartTypeInnerCode }))
  const found = asked.length ? await partApi.getPartAttr(asked) : []
  return new Map(
    found.map(({ PartID, AttrList }) => [PartID, (AttrList ?? []).flatMap(({ AttrVal }) => AttrVal || []).join(',')]),
  )
}
