import { textOptions } from '@shared/ui/choosers/option'

export const FUEL_LEVELS = textOptions(['满', '3/4', '1/2', '1/4', '空'])
