// The ways in which items come onto the bill.
import { blanks, put } from '@shared/helpers/records'
import { onShown, usePicker } from '@shared/screens'
import { passes } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { cardScreens } from '@shop/cards/routes'
import { categoryCode, categoryName } from '@shop/parts/categories'
import { type ItemSelectorQuery, useCataloguePickers } from '@shop/parts/pickers'
import type { Category } from '@shop/parts/records'
import type { Item } from '@shop/pricing/records'
import { useFill } from '@shop/ui/bills/useFill'
import { usesFor } from '../cardContents'
import { usePrompt } from '../frame/usePrompt'
import { addItem } from '../insertion/addItem'
import { getItemsList } from '../insertion/itemList'
import type { ItemOrigin, ItemSource } from '../insertion/itemSources'
import type { ItemSection } from './itemSection'

/**
 * Laid over each item that enters a member card, so it starts as one free, limited use whatever
 * price it was chosen at.
 */
const ONE_FREE_USE = { Amount: 1, TaxInPrice: 0, TaxInMoney: 0, OldPrice: 0, OldMoney: 0, FlagNoLimit: 0 }

/**
 * `client` is a function so that each opening of the selector asks for the client of that moment.
 */
export function useItemSources(section: ItemSection, client: () => ItemSelectorQuery['clientInfo']) {
  const fill = useFill()
  const pick = usePicker()
  const { pickItems } = useCataloguePickers()
  const tree = usePrompt<[Category]>()

  // Every way of adding items but the category line ends here. The later spreads win over the
  // record's own fields, and the records themselves stay unchanged. A return bill replaces the
  // given origin with its own. The section is told only after addItem has finished.
  async function insert(records: ItemSource[], from: ItemOrigin) {
    const { bill, kind, cardInfo } = section
    const sources = records.map((record) => ({
      ...record,
      ...(kind.isCard && ONE_FREE_USE),
      ...(kind.isAddOn && { FlagAdd: 1 }),
    }))
    await addItem(bill, bill.Item, sources, kind.isReturn ? 'serviceChargeback' : from, cardInfo, kind)
    section.changed()
  }

  // Locked contents stop the selector without a message. CarID is passed only for exclusive items;
  // a plain add leaves it undefined.
  function fromSelector(CarID?: string) {
    if (section.contentsLocked) return
    const { bill, kind, cardInfo } = section
    const query = {
      paramName: 'service_select_item',
      ManHourKind: bill.master.ManHourKind,
      cardInfo,
      clientInfo: client(),
      billType: kind.isReturn ? 'serviceChargeback' : undefined,
      addItemKind: kind.addItemKind,
      CarID,
    }
    return pickItems(query, (items) => insert(items, 'selector'))
  }

  const carID = () => section.bill.master.CarID
  const exclusiveItems = () => passes(!carID() && '请先选择车辆') && fromSelector(carID())
  // Without a car the picker does not open. The insertion runs inside fill, as it does for a
  // solution.
  const cardItems = () =>
    passes(!carID() && ['请选择车辆', 'party']) &&
    pick(cardScreens.cardItemPicker, { paramName: 'service_card_item', carid: carID() }, (items) =>
      fill(() => insert(items, 'card')),
    )

  // Takes over only items whose ItemID is not on the bill yet. If three are handed over and one is
  // already there, two are looked up and inserted, and the message says that some existed. If the
  // lookup returns fewer than were asked for, no success is reported.
  async function takeSolution(items: ItemSource[]) {
    const lacking = items.filter((item) => !section.bill.Item.some(({ ItemID }) => ItemID === item.ItemID))
    const priced = await getItemsList(section.bill, lacking, { cardInfo: section.cardInfo })
    await insert(priced, 'selector')
    // An item that is no longer on file has been told, and that word stays on the screen.
    if (priced.length === lacking.length)
      toast.info(lacking.length < items.length ? '导入成功，部分项目已存在！' : '项目导入成功！')
  }

  // Runs when the screen is shown again, and reacts only to a non-empty list handed over under
  // this name.
  onShown(({ handed }) => {
    const items = handed?.paramName === 'from_solution' && (handed.itemList as ItemSource[] | undefined)
    if (items && items.length) return fill(() => takeSolution(items))
  })

  /** A card may hold uses of any item of a category. Such a line has no item until one is matched to it. */
  function takeCategory(node: Category, replaced?: Item) {
    const { master, Item: lines } = section.bill
    const ItemTypeCode = categoryCode(node)
    // A category can have one unmatched line at most. A line that already has an item does not
    // stand in the way, even in the same category.
    if (lines.some((line) => !line.ItemID && line.ItemTypeCode === ItemTypeCode)) return
    const line = {
      ...usesFor(lines, replaced),
      ...blanks('ItemID', 'ItemCode', 'ItemName'),
      BillID: master.ID,
      ItemTypeCode,
      ItemTypeInnerCode: node.pk ?? node.id,
      ItemTypeName: categoryName(node),
    } as Item
    // Without a line to replace, the index is the length of the list, where splice finds nothing
    // to remove and so appends. A replaced line must still be on the bill: for an index of -1
    // splice would overwrite the last line.
    lines.splice(replaced ? lines.indexOf(replaced) : lines.length, 1, line)
    section.changed()
  }

  // Gives a category line its item. Only the first chosen item counts, and one that another line
  // already holds is dropped silently. Just the identity is copied, so the line keeps its count,
  // prices and validity.
  const match = (line: Item) =>
    pickItems({ paramName: 'card_item', type: line.ItemTypeInnerCode, cardInfo: {} }, ([item]) => {
      if (!item || section.bill.Item.some((other) => other !== line && other.ItemID === item.ItemID)) return
      const { ItemID, ItemCode, ItemName, ItemTypeCode, ItemTypeInnerCode, ItemTypeName } = item
      put(line, { ItemID, ItemCode, ItemName, ItemTypeCode, ItemTypeInnerCode, ItemTypeName })
      section.changed()
    })

  return {
    add: () => fromSelector(),
    exclusiveItems,
    cardItems,
    tree,
    /** Chooses a category for the given line, or else for a new one. */
    chooseCategory: (line?: Item) => section.contentsLocked || tree.ask((node) => takeCategory(node, line)),
    match,
  }
}
