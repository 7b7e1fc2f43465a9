/*
 * Holds the fixed choices that car forms and car queries offer, from fuels to picture groups. The
 * class codes depend on the vehicle kind, so a car's `CarTypeKind` has to be set before a letter
 * can be taken. Taking a letter also sets the car's man-hour class, which keeps the two in step.
 */
import { put } from '@shared/helpers/records'
import { type Option, textOptions } from '@shared/ui/choosers/option'
import type { CarHead } from '@shop/ui/customers/records'
import { hourClass } from './car'

export const FUELS = textOptions(
  '汽油 柴油 电 混合油 天然气 液化石油 甲醇 乙醇 太阳能 混合动力 氢 生物燃料 二甲醚 无 其他'.split(' '),
)

/**
 * These values are numbers, while the vehicle kinds below are strings; a strict comparison with
 * '1' finds nothing here.
 */
export const USES: Option<number>[] = [
  { text: '运营', value: 1 },
  { text: '非运营', value: 2 },
]

export const VEHICLE_KINDS: Option<string>[] = [
  { text: '请选择', value: '' },
  { text: '轿车', value: '1' },
  { text: '客车', value: '2' },
  { text: '货车', value: '3' },
]

/** By vehicle kind: each code's letter, its man-hour class and what it covers. */
const CLASS_CODES: Record<string, [letter: string, manHourKind: number, covers: string][]> = {
  1: [
    ['A', 1, '排量<1.6升'],
    ['B', 2, '1.6 <= 排量 <= 1.8升'],
    ['C', 3, '1.8 < 排量 <= 2.3升'],
    ['D', 4, '2.3 < 排量 <= 3升'],
    ['E', 5, '3 < 排量 <= 4升'],
    ['F', 6, '排量 > 4升 (其它)'],
  ],
  2: [
    ['I', 1, '车总长 <= 4米 或者 座位 <= 7座'],
    ['J', 2, '4米 < 车总长 <= 5米 或者 8座 <= 座位 <= 19座'],
    ['K', 3, '5米 < 车总长 <= 7米 或者 20座 <= 座位 <= 32座'],
    ['L', 4, '7米 < 车总长 <= 10米 或者 33座 <= 座位 <= 44座'],
    ['M', 5, '10米 < 车总长 或者 45座位 <= 座位'],
  ],
  3: [
    ['P', 1, '载质量 <= 0.75吨'],
    ['Q', 2, '汽油 并且 0.75吨 < 载质量 <= 3.50吨'],
    ['R', 3, '柴油 并且 0.75吨 < 载质量 <= 3.50吨'],
    ['S', 4, '汽油 并且 3.50吨 < 载质量 <= 8.00吨'],
    ['T', 5, '柴油 并且 3.50吨 < 载质量 <= 8.00吨'],
    ['U', 6, ' 载质量 >= 8.00吨'],
    ['V', 1, ' 载质量 < 2.00吨'],
    ['W', 2, ' 2.00吨 < 载质量 <= 5.00吨'],
    ['X', 3, ' 5.00吨 < 载质量 <= 10.00吨'],
    ['Y', 4, ' 载质量 > 10.00吨'],
  ],
}

/**
 * An unknown or empty kind gives an empty list. Kind '1' starts with value 'A', man-hour kind 1
 * and the text 'A:排量<1.6升'.
 */
export const classCodesOf = (vehicleKind: string) =>
  (CLASS_CODES[vehicleKind] ?? []).map(([value, manHourKind, covers]) => ({
    value,
    manHourKind,
    text: `${value}:${covers}`,
  }))

export function takeClassCode(car: CarHead, letter: string) {
  const code = classCodesOf(car.CarTypeKind).find(({ value }) => value === letter)
  // A letter of another kind leaves the car as it was. With kind '2', 'K' is filed together with
  // `hourClass(3)`, whereas 'A' is not found.
  if (code) put(car, { CarTypeKindNo: letter }, hourClass(code.manHourKind))
}

export const PICTURE_GROUPS = [
  { title: '驾驶证', type: 'drive' },
  { title: '行驶证', type: 'travel' },
  { title: '身份证', type: 'idcard' },
  { title: '保险', type: 'insurance' },
  { title: '购车发票', type: 'invoice' },
  { title: '其他', type: 'other' },
]
