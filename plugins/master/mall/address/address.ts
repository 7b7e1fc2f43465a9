import { mallScreens } from '../routes'
import { isOn } from '@shared/helpers/records'
import { usePicker } from '@shared/screens'
import type { Address } from '../records'

export const areaOf = ({ province, city, county }: Address, between = '') =>
  [province, city, county].filter(Boolean).join(between)

export const defaultAddress = (addresses?: Address[] | null) =>
  addresses?.find(({ flagDefault }) => isOn(flagDefault)) ?? addresses?.[0]

export function useAddressPicker() {
  const pick = usePicker()
  return (take: (address: Address) => unknown) =>
    pick(mallScreens.addressList, { isSelect: true, paramName: 'address' }, take)
}
