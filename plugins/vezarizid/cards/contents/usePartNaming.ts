import { useCataloguePickers } from '@shop/parts/pickers'

/** Gives a line that stands for a category of goods the part that the user picks from it. */
export function usePartNaming() {
  const { pickParts } = useCataloguePickers()
  return (line: { PartTypeInnerCode?: string }) =>
    pickParts(
      { paramName: 'card_part', ClientId: '', BillType: '30101', type: line.PartTypeInnerCode, cardInfo: {} },
      ([part]) => Object.assign(line, { PartID: part!.PartID, PartCode: part!.PartCode, PartName: part!.PartName }),
    )
}
