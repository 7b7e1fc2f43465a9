/*
 * Builds the texts and picture addresses that describe a company: its distance, its flags and
 * brand logos, and its lines of business.
 */
import { isBlank } from '@shared/helpers/records'
import { settings } from '@shared/settings'
import type { Id } from '../../core/records'
import { logoAddress } from '../../core/server/catalogPicCommon'
import type { CompanyDetail } from '../records'

/**
 * Compared after `Number`, so the text "999999" and the number count alike.
 */
const UNKNOWN_DISTANCE = 999_999

/** Cut, not rounded, at two decimals. */
export const distanceText = (metres?: Id | null) =>
  isBlank(metres) || Number(metres) === UNKNOWN_DISTANCE ? '-- km' : `${Math.floor(Number(metres) / 10) / 100} km`

/**
 * The name is encoded because it may hold Chinese characters or a slash, which would otherwise
 * change the path.
 */
export const flagPicture = (folder: 'syc' | 'ysj', name: string) =>
  `${settings.brandLogoHost}/image/public/flags/${folder}/${encodeURIComponent(name)}.gif`

export const brandPicture = (carKind: string, brand: string) =>
  carKind === '乘用车' ? logoAddress(brand) : flagPicture('syc', brand)

const joined = (texts: unknown[], between: string) => texts.filter(Boolean).join(between)

/** A supplier's business by vehicle kind and class, if it names them. Construction machinery has classes only. */
export function businessLines({ businessType }: Pick<CompanyDetail, 'businessType'>) {
  // A Map keeps the headings in the order of their first appearance, even when entries of one
  // heading lie apart.
  const lines = new Map<string, unknown[]>()
  for (const { carKind, businessKind, businessType: type } of businessType ?? []) {
    const [heading, name] =
      carKind === '工程类' ? [carKind, businessKind] : [joined([carKind, businessKind], ' '), type]
    lines.set(heading, [...(lines.get(heading) ?? []), name])
  }
  // An entry without kind and class has an empty heading, which `joined` drops together with its "
  // > ".
  return [...lines].map(([heading, names]) => joined([heading, joined(names, ',')], ' > '))
}
