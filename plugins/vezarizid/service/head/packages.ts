/*
 * Puts a package on a service bill and takes it off again. The choice is made on a card screen and
 * comes back under the name 'meal' or 'cardMeal', which then tells the line helpers where the
 * lines come from. The package's ID, name and code go onto the head and onto its lines. Removal
 * empties the head and drops the lines that isPackageLine finds, and both ways end by summing the
 * bill.
 */
import { isOn, put } from '@shared/helpers/records'
import { onPicked, openScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { refuse } from '@shared/ui/form/refusal'
import type { ServicePackage } from '@shop/cards/packages/records'
import { cardScreens } from '@shop/cards/routes'
import { removeLines } from '@shop/lines/frame/section'
import { addItem } from '@shop/lines/insertion/addItem'
import { addPart } from '@shop/lines/insertion/addPart'
import { dropItems } from '@shop/lines/items/itemSection'
import { isOut } from '@shop/lines/parts/partSection'
import { isPackageLine } from '@shop/pricing/lineKinds'
import type { ServiceHead } from '../records'
import type { ServiceWork } from '../useServiceWork'

/**
 * Written over the head on removal. A package field that applyPackage puts on the head needs its
 * blank here too, or it would outlive the package.
 */
export const NO_PACKAGE = { PackageID: '', PackageName: '', PackageCode: '', PackageMoney: 0, PackageOldMoney: 0 }

/** "cardMeal" offers the packages in the owner's cards. */
export function choosePackage({ MCardID, ClientID, CarID }: ServiceHead, paramName: 'meal' | 'cardMeal') {
  // For 'meal' this is false, and spreading false adds nothing, so the query then names no card,
  // owner or car.
  const holder = paramName === 'cardMeal' && { CardID: MCardID, ClientID, CarID }
  return openScreen(cardScreens.packageList, { isSelector: true, extra: '', paramName, ...holder })
}

export async function applyPackage(work: ServiceWork, chosen: ServicePackage, kind: 'meal' | 'cardMeal') {
  const { record } = work.bill
  const { ID: PackageID, PackageName, PackageCode, PackageMoney, PackageOldMoney, Items, Parts } = chosen
  const { itemsAs, partsAs } = work.terms
  const marked = <Line>(lines?: Line[]) =>
    (lines ?? []).map((line) => ({ ...line, PackageID, PackageName, PackageCode }))
  const { cardInfo } = work.beside
  // The parts come first: if adding them fails, the head still has its former package and no item
  // has been touched.
  await addPart(record, record.Part, marked(Parts), kind, partsAs, { cardInfo })
  put(record.master, { PackageID, PackageName, PackageCode, PackageMoney, PackageOldMoney })
  await addItem(record, record.Item, marked(Items), kind, cardInfo, itemsAs)
  work.sum()
}

/** For the screens that `choosePackage` is offered on. */
export function onPackagePicked(work: ServiceWork) {
  for (const kind of ['meal', 'cardMeal'] as const)
    onPicked<typeof cardScreens.packageList>({
      [kind]: (chosen) => work.bill.fill(() => applyPackage(work, chosen, kind)),
    })
}

/** Takes the package off, with its lines. */
export async function delMeal({ bill: { record }, sum }: ServiceWork) {
  const parts = record.Part.filter(isPackageLine)
  // An adjustment restates what a settled bill has used, and moves no stock.
  if (!isOn(record.master.FlagFalseBill) && parts.some(isOut)) return refuse('已出库商品不能删除!')
  if (!(await dialog.confirm('确定删除该套餐及其项目和商品吗？', { danger: true }))) return
  put(record.master, NO_PACKAGE)
  removeLines(record.Part, parts)
  dropItems(record, record.Item.filter(isPackageLine))
  sum()
}
