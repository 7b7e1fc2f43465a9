import { deleteKey, DIGITS, type Key, keyRows, LATIN_ROWS, tidyCode } from './keys'

type PlateKind = 'ordinary' | 'newEnergy' | 'police' | 'armedPolice' | 'localArmedPolice' | 'army' | 'embassy'

/** 0 offers every kind of plate, 1 civil ones only, 2 civil and armed police. */
export type KeyboardType = 0 | 1 | 2

export interface PlateEntry {
  plate: string
  /** The cell being typed. */
  index: number
  /** The user asked for a new-energy plate. */
  newEnergy?: boolean
  keyboardType?: KeyboardType
  /** The first cell shows letters and digits instead of the provinces. */
  turned?: boolean
}

const PROVINCE_ROWS = ['京津沪渝冀豫云辽', '黑湘皖鲁新苏浙赣', '鄂桂甘晋蒙陕吉闽', '贵粤青藏川宁琼']
const PROVINCES = PROVINCE_ROWS.join('')
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ'
const SERIAL = DIGITS + LETTERS
const ENDINGS = '学警挂港澳领试超'
const ARMY = 'BCEGHJKLNQSVZ'
const EMBASSY = '使'

const isOneOf = (characters: string, character?: string) => !!character && characters.includes(character)

export function plateKind(plate: string, newEnergy = false): PlateKind {
  const [first, , third] = plate
  if (first === 'W') return isOneOf(PROVINCES, third) ? 'localArmedPolice' : 'armedPolice'
  if (isOneOf(ARMY, first)) return 'army'
  if (isOneOf(EMBASSY + DIGITS, first)) return 'embassy'
  if (newEnergy || [...plate].length === 8) return 'newEnergy'
  return plate.endsWith('警') ? 'police' : 'ordinary'
}

export const isArmedPolice = (kind: PlateKind) => kind === 'armedPolice' || kind === 'localArmedPolice'

/** The characters that may stand in the cell. */
function allowedAt({ plate, index, keyboardType = 0 }: PlateEntry, kind: PlateKind): string {
  if (index === 0)
    return PROVINCES + (kind === 'newEnergy' ? '' : [`W${ARMY}${EMBASSY}${DIGITS}`, '', 'W'][keyboardType])
  if (isArmedPolice(kind)) return ['J', DIGITS + PROVINCES][index - 1] ?? SERIAL
  if (kind === 'embassy') return index === 6 && !plate.startsWith(EMBASSY) ? EMBASSY : DIGITS
  // The letter O is issued as an office's letter, never within a serial number.
  if (index === 1) return `${LETTERS}O`
  if (kind === 'army') return DIGITS
  return index === 6 && kind !== 'newEnergy' ? SERIAL + ENDINGS : SERIAL
}

/** What was typed freely, in a plate's bare form. What is none stays as it is, such as a forklift's "叉车-01". */
export function tidyPlate(text: string) {
  const plate = tidyCode(text)
  const kind = plateKind(plate)
  const isPlate = plate.length >= 7 && [...plate].every((one, index) => allowedAt({ plate, index }, kind).includes(one))
  return isPlate ? plate : text
}

/** Always five rows, and from the second cell on each key keeps its place: thumbs remember. */
export function plateLayout(entry: PlateEntry) {
  const { plate, index, turned } = entry
  const kind = plateKind(plate, entry.newEnergy)
  const length = kind === 'newEnergy' || kind === 'localArmedPolice' || [...plate].length === 8 ? 8 : 7
  const allowed = allowedAt(entry, kind)

  const functionKeys: Key[] = [deleteKey(plate), { text: '确定', action: 'ok', enabled: [...plate].length === length }]
  const draw = (rows: string[]) => keyRows(rows, (character) => allowed.includes(character), functionKeys)
  const turn = (text: string): Key => ({ text, action: 'turn', enabled: allowed !== PROVINCES })

  let rows = draw([ENDINGS + EMBASSY, ...LATIN_ROWS])
  if (index === 0 && turned) rows[0] = [turn('省份')]
  else if (index === 0) {
    rows = draw([...PROVINCE_ROWS.slice(0, 3), PROVINCE_ROWS[3] + EMBASSY, ''])
    rows[4]!.unshift(turn('其他'))
  } else if (allowed.includes(PROVINCES)) rows = draw([DIGITS, ...PROVINCES.match(/.{1,8}/g)!])
  return { kind, length, rows }
}
