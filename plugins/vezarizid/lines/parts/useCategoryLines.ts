// A card may hold uses of any part of a category. Such a line has no part until one is matched to it.
import { blanks, put } from '@shared/helpers/records'
import { SERVICE } from '@shop/core/billTypes'
import { categoryCode, categoryName } from '@shop/parts/categories'
import { useCataloguePickers } from '@shop/parts/pickers'
import type { Category } from '@shop/parts/records'
import type { Part } from '@shop/pricing/records'
import { usesFor } from '../cardContents'
import { usePrompt } from '../frame/usePrompt'
import type { PartSection } from './partSection'

export function useCategoryLines(section: PartSection) {
  const { pickParts } = useCataloguePickers()
  const tree = usePrompt<[Category]>()

  function take(node: Category, tapped?: Part) {
    const { master, Part: lines } = section.bill
    const PartTypeCode = categoryCode(node)
    if (lines.some((line) => !line.PartID && line.PartTypeCode === PartTypeCode)) return
    const line = {
      ...usesFor(lines, tapped),
      ...blanks('PartID', 'PartCode', 'PartName'),
      BillID: master.ID,
      // Without it, another quantity would come to no base units.
      UnitMultiple: 1,
      PartTypeCode,
      PartTypeInnerCode: node.pk ?? String(node.id),
      PartTypeName: categoryName(node),
    } as Part
    lines.splice(tapped ? lines.indexOf(tapped) : lines.length, 1, line)
    section.changed()
  }

  const match = (line: Part) =>
    pickParts(
      {
        paramName: 'card_part',
        ClientId: '',
        BillType: String(SERVICE),
        type: line.PartTypeInnerCode,
        cardInfo: {},
        BillInfo: section.bill,
      },
      ([part]) => {
        if (!part || section.bill.Part.some((other) => other !== line && other.PartID === part.PartID)) return
        const { PartID, PartCode, PartName, PartTypeCode, PartTypeInnerCode, PartTypeName } = part
        put(line, { PartID, PartCode, PartName, PartTypeCode, PartTypeInnerCode, PartTypeName })
        section.changed()
      },
    )

  return {
    tree,
    match,
    /** Chooses a category for the given line, or else for a new one. */
    choose: (line?: Part) => section.contentsLocked || tree.ask((node) => take(node, line)),
  }
}
