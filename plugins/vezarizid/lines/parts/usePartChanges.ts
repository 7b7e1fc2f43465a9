// Changes that are chosen in a popup or a picker, for one line or for the ticked ones.
import { put } from '@shared/helpers/records'
import { usePicker } from '@shared/screens'
import { passes } from '@shared/ui/form/refusal'
import { toast } from '@shared/ui/toast'
import { checkPartState } from '@shop/bills/lineChecks'
import { authorise } from '@shop/pricing/discounts'
import { isCardLine, isCustomers, isPrepriced } from '@shop/pricing/lineKinds'
import { partAgio } from '@shop/pricing/partMoney'
import type { Item, LineState, Part } from '@shop/pricing/records'
import { supplierScreens } from '@shop/suppliers/routes'
import { pickerScreens } from '@shop/ui/pickers/routes'
import type { Authoriser } from '../discounts/discountApi'
import { ticked } from '../frame/section'
import { usePrompt } from '../frame/usePrompt'
import { NO_PRICE_RIGHT } from '../serviceLines'
import * as rules from './partSection'

export function usePartChanges(section: rules.PartSection) {
  const pick = usePicker()
  const prompts = {
    state: usePrompt<[{ value: string }]>(),
    category: usePrompt<[string]>(),
    item: usePrompt<[{ value: Item }]>(),
    discount: usePrompt<[number]>(),
    authorisation: usePrompt<[number, Authoriser]>(),
  }
  const hasTicks = () => checkPartState(section.bill, 'hasSeled')
  const tickedLines = () => ticked(section.bill.Part)

  function changeAll(lines: Part[], change: (line: Part) => unknown) {
    lines.forEach(change)
    section.changed()
  }

  function setState(line: Part, State: string) {
    line.State = State as LineState
    rules.payPeople(line)
  }

  function askItem(take: (use: Pick<Part, 'ItemName' | 'ItemDetailID'>) => unknown) {
    if (!passes(!section.bill.Item?.length && '项目不存在')) return
    prompts.item.ask(({ value: { ID, ItemName } }) => take({ ItemName, ItemDetailID: ID }))
  }

  /** Passes over the lines whose prices the shop has fixed, and then says so. */
  function discount(lines: Part[], setFactor: (line: Part) => unknown) {
    const free = lines.filter((line) => !rules.hasFixedPrice(line, section.kind))
    changeAll(free, (line) => setFactor(line) !== false && partAgio(line))
    if (free.length < lines.length) toast.info(rules.OUT_PRICE_FIXED)
  }

  const askAuthoriser = (lines: Part[]) =>
    prompts.authorisation.ask((factor, by) => discount(lines, (line) => authorise(line, factor, by)))

  const askTaker = (lines: Part[]) =>
    pick(pickerScreens.operatorPicker, { isSelector: true, paramName: 'partEmpName', extra: 'taker' }, (taker) =>
      changeAll(lines, (line) => rules.isOut(line) || rules.setTaker(line, taker)),
    )

  /** For the copy that the popup edits. */
  const ofCopy = {
    state: (line: Part) =>
      passes(rules.stateObjection(line)) &&
      prompts.state.ask(({ value }) => {
        if (passes(value === 'zibei' && rules.isOut(line) && '商品出库后不可使用“自备配件”')) setState(line, value)
      }),
    item: (line: Part) => askItem((use) => put(line, use)),
    supplier: (line: Part) =>
      pick(supplierScreens.supplierSelector, { isSelector: true, paramName: 'supplier' }, ({ ClientID, ClientName }) =>
        put(line, { ClientID, ClientName }),
      ),
  }

  const ofLine = {
    taker: (line: Part) => rules.isOut(line) || askTaker([line]),
    authorisation: (line: Part) => passes(rules.authorisationObjection(line)) && askAuthoriser([line]),
  }

  const ofTicked = {
    taker: () => hasTicks() && askTaker(tickedLines()),
    authorisation: () => hasTicks() && checkPartState(section.bill, 'giveAgio') && askAuthoriser(tickedLines()),

    state: () =>
      hasTicks() &&
      prompts.state.ask(({ value }) => {
        const keepsState = value === 'zibei' ? rules.isOut : isCustomers
        changeAll(tickedLines(), (line) => isPrepriced(line) || keepsState(line) || setState(line, value))
      }),

    discount: () =>
      passes(!rules.mayChangePrices(section.kind) && NO_PRICE_RIGHT) &&
      hasTicks() &&
      prompts.discount.ask((Agio) => discount(tickedLines(), (line) => !isPrepriced(line) && put(line, { Agio }))),

    category: () =>
      passes(section.kind.isPartsBack && '退料单不能修改业务类别') &&
      hasTicks() &&
      prompts.category.ask((name) => changeAll(tickedLines(), (line) => (line.BusinessCategory = name))),

    seller: () =>
      hasTicks() &&
      pick(
        pickerScreens.operatorPicker,
        { isSelector: true, paramName: 'service_select_saller_part', extra: 'guwen' },
        (seller) => changeAll(tickedLines(), (line) => isCardLine(line) || rules.setSeller(line, seller)),
      ),

    item: () =>
      hasTicks() &&
      askItem((use) => {
        changeAll(tickedLines(), (line) => put(line, use))
        toast.succeed('操作成功！')
      }),
  }

  return { prompts, ofCopy, ofLine, ofTicked }
}
