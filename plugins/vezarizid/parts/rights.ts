import { NumberFixed } from '@shared/helpers/numbers'
import { openScreen } from '@shared/screens'
import { demandRight, getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { partScreens } from './routes'

export const PARTS = 2040
export const ITEMS = 2095
const STOCK_MONEY = 2290

export const MASK = '***'

/** Each price's name, and its entry in the operator's price rights. */
export const PRICES = {
  SalePrice1: { label: '销价一', right: 'outP1' },
  SalePrice2: { label: '销价二', right: 'outP2' },
  SalePrice3: { label: '销价三', right: 'outP3' },
  InPrice1: { label: '进价一', right: 'inP1' },
  InPrice2: { label: '进价二', right: 'inP2' },
  InPrice3: { label: '进价三', right: 'inP3' },
  LowestPrice: { label: '最低售价', right: 'lowestP' },
  CostPrice: { label: '库存均价', right: 'kcjP' },
  LastInPrice: { label: '最近进价', right: 'zjjP' },
  LastSalePrice: { label: '最近销价', right: 'zjxP' },
  ClientPrice: { label: '上次结算价', right: 'scjsP' },
}
type Price = keyof typeof PRICES

export const maySeePrice = (price: Price) => !!Number(stored.priceRight.get()?.[PRICES[price].right])
export const shownPrice = <Value>(price: Price, value: Value) => (maySeePrice(price) ? value : MASK)

export const maySeeCost = () => getUserRight(STOCK_MONEY, Right.open)
/** A cost price or the worth of stock, rounded as its kind. */
export const shownCost = (value: unknown, kind: number) => (maySeeCost() ? NumberFixed(value, kind) : MASK)

export const toNewPart = (query: { paramName?: 'selector' } = {}) =>
  getUserRight(PARTS, Right.add) ? openScreen(partScreens.partEditor, query) : toast.info('您没有操作权限!')
export const toNewItem = () => demandRight(ITEMS, Right.add) && openScreen(partScreens.itemEditor)
