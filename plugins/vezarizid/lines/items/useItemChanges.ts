// Changes that are chosen in a popup or a picker, for one line or for the ticked ones.
import { put } from '@shared/helpers/records'
import { usePicker } from '@shared/screens'
import type { Employee } from '@shared/session/records'
import { passes } from '@shared/ui/form/refusal'
import { checkItemState } from '@shop/bills/lineChecks'
import { sellerEarns } from '@shop/pricing/commission'
import { authorise } from '@shop/pricing/discounts'
import { itemAgio } from '@shop/pricing/itemMoney'
import { isCardLine, isPrepriced } from '@shop/pricing/lineKinds'
import type { Item, LineState } from '@shop/pricing/records'
import { setWorkers } from '@shop/pricing/shares'
import { pickerScreens } from '@shop/ui/pickers/routes'
import type { Authoriser } from '../discounts/discountApi'
import { ticked } from '../frame/section'
import { usePrompt } from '../frame/usePrompt'
import { authorisationObjection, type ItemSection, priceRightObjection, stateObjection } from './itemSection'

/**
 * Pairs each change with the checks that must pass before its prompt or picker opens. State,
 * category, discount and seller look up the ticked lines when the answer arrives; station and
 * authorisation take them when the prompt opens.
 */
export function useItemChanges(section: ItemSection) {
  const pick = usePicker()
  const prompts = {
    state: usePrompt<[{ value: string }]>(),
    category: usePrompt<[string]>(),
    station: usePrompt<[string]>(),
    discount: usePrompt<[number]>(),
    authorisation: usePrompt<[number, Authoriser]>(),
  }
  const hasTicks = () => checkItemState(section.bill, 'hasSeled')
  const mayPrice = () => passes(priceRightObjection(section.kind))
  const tickedLines = () => ticked(section.bill.Item)
  // Prepriced lines are left out without a word when states or discounts are set in bulk, so a
  // mixed selection changes only in part.
  const ordinaryLines = () => tickedLines().filter((line) => !isPrepriced(line))

  // The section is told once, after the last line, so whatever listens sees all the lines in their
  // new state.
  function changeAll(lines: Item[], change: (line: Item) => unknown) {
    lines.forEach(change)
    section.changed()
  }

  // The order matters: the factor is authorised first, the money is worked out from it, and the
  // technicians' shares are set last from the new figures. Shares that were set by hand do not
  // survive this.
  const askAuthoriser = (lines: Item[]) =>
    prompts.authorisation.ask((factor, by) =>
      changeAll(lines, (line) => {
        authorise(line, factor, by)
        itemAgio(line)
        setWorkers(section.bill, line)
      }),
    )

  const askStation = (lines: Item[]) =>
    prompts.station.ask((name) => changeAll(lines, (line) => (line.WorkStation = name)))

  /** What an earlier seller was to get may have been set by hand, and passes to the new one. */
  function setSeller(line: Item, { EmpID, EmpName }: Employee) {
    // Card lines keep out of this even when they are ticked together with others.
    if (isCardLine(line)) return
    // Only a line without a seller gets a computed figure. If seller A was to get 12, seller B
    // takes over the 12.
    if (!line.SellerID) line.SellerActualPerf = sellerEarns(line)
    put(line, { SellerID: EmpID, SellerName: EmpName })
  }

  const ofTicked = {
    state: () =>
      hasTicks() &&
      prompts.state.ask(({ value }) => changeAll(ordinaryLines(), (line) => (line.State = value as LineState))),
    category: () =>
      hasTicks() && prompts.category.ask((name) => changeAll(tickedLines(), (line) => (line.BusinessCategory = name))),
    station: () => hasTicks() && askStation(tickedLines()),
    // The factor has to be on the line before itemAgio runs, since it is given nothing but the
    // line.
    discount: () =>
      mayPrice() &&
      hasTicks() &&
      prompts.discount.ask((Agio) => changeAll(ordinaryLines(), (line) => itemAgio(put(line, { Agio })))),
    authorisation: () => hasTicks() && mayPrice() && askAuthoriser(tickedLines()),
    seller: () =>
      hasTicks() &&
      pick(
        pickerScreens.operatorPicker,
        { isSelector: true, paramName: 'service_select_saller_item', extra: 'guwen' },
        (seller) => changeAll(tickedLines(), (line) => setSeller(line, seller)),
      ),
  }

  return {
    prompts,
    ofTicked,
    placeLine: (line: Item) => askStation([line]),
    // Here the objection depends on the line: card and package lines are refused, while an
    // adjustment line needs no price right.
    authoriseLine: (line: Item) => passes(authorisationObjection(line, section.kind)) && askAuthoriser([line]),
    /** For the copy that the popup edits. */
    chooseState: (copy: Item) =>
      passes(stateObjection(copy)) && prompts.state.ask(({ value }) => (copy.State = value as LineState)),
  }
}
