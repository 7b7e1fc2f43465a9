/*
 * Turns an address's area into text and back, picks the address to start with, and opens the
 * address list as a chooser.
 */
import { isOn, put } from '@shared/helpers/records'
import { usePicker } from '@shared/screens'
import type { Address } from '../records'
import { mallScreens } from '../routes'

export const areaOf = ({ province, city, county }: Address, between = '') =>
  [province, city, county].filter(Boolean).join(between)

/** Takes what the area chooser gives: the three names, joined by spaces. */
export function setArea(record: Pick<Address, 'province' | 'city' | 'county'>, area: string) {
  // Names that are missing become empty: "北京 北京市" yields an empty county, so the county of an
  // earlier choice does not linger.
  const [province = '', city = '', county = ''] = area.split(' ')
  put(record, { province, city, county })
}

/**
 * Without a flagged address the first one serves; an empty or absent list gives undefined.
 */
export const defaultAddress = (addresses?: Address[] | null) =>
  addresses?.find(({ flagDefault }) => isOn(flagDefault)) ?? addresses?.[0]

export function useAddressPicker() {
  const pick = usePicker()
  return (take: (address: Address) => unknown) =>
    pick(mallScreens.addressList, { isSelect: true, paramName: 'address' }, take)
}
