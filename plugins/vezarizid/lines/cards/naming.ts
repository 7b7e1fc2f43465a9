// A card or a package may hold any item or part of a category. A bill can use such a line once it names one.
import { put } from '@shared/helpers/records'
import { refuse } from '@shared/ui/form/refusal'
import { SERVICE } from '@shop/core/billTypes'
import { useCataloguePickers } from '@shop/parts/pickers'
import type { Item, Part } from '@shop/pricing/records'

export const refuseNameless = (word: string, category: string) =>
  refuse(`${word}类别"${category}"的${word}名称不能为空`)

/** Each lets the user pick from the line's category, and writes the choice into the line. */
export function useNaming() {
  const { pickParts, pickItems } = useCataloguePickers()
  return {
    namePart: (line: Partial<Pick<Part, 'PartID' | 'PartCode' | 'PartName' | 'PartTypeInnerCode'>>) =>
      pickParts(
        { paramName: 'card_part', ClientId: '', BillType: String(SERVICE), type: line.PartTypeInnerCode, cardInfo: {} },
        ([part]) => part && put(line, { PartID: part.PartID, PartCode: part.PartCode, PartName: part.PartName }),
      ),
    nameItem: (line: Partial<Pick<Item, 'ItemID' | 'ItemCode' | 'ItemName' | 'ItemTypeInnerCode'>>) =>
      pickItems(
        { paramName: 'card_item', type: line.ItemTypeInnerCode, cardInfo: {} },
        ([item]) => item && put(line, { ItemID: item.ItemID, ItemCode: item.ItemCode, ItemName: item.ItemName }),
      ),
  }
}
