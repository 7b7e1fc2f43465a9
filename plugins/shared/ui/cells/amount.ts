import { precisionNum } from '../../helpers/numbers'
import type { Amount } from '../figures/money'

/** A card leaves out a total that is missing or 0. */
export const hasAmount = (total?: Amount) => !!total && Number(total) !== 0

/** A text that is no number, such as a masked price, stays as it is. */
export const twoDecimals = (total?: Amount) => (Number.isNaN(Number(total)) ? total : precisionNum(total, 2))
