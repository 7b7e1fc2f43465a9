import { usePicker } from '@shared/screens'
import { storedRecord } from '@shared/session/storage'
import type { Area, LocalInfo } from '../records'
import { mallScreens } from '../routes'

/** Written by the mall's header and the city list only; never cleared. */
export const localInfo = storedRecord<LocalInfo>('localInfo')

/** A province as the mall stores it: the four municipalities lose their "市". */
export const muni = (province: string) => province.replace(/^(北京|天津|上海|重庆)市$/, '$1')

export const chosenCity = (): LocalInfo =>
  localInfo.get() ?? { province: '北京', city: '北京市', lng: 116.39710489013672, lat: 39.90888593847948, default: 1 }

/** The chosen city as a query takes it: blank when none is stored. */
export function storedPlace() {
  const { province = '', city = '', lat = '', lng = '' } = localInfo.get() ?? {}
  return { province, city, lat, lng }
}

/** Asks for a province or a city, and leaves the mall's own city alone. */
export function useRangePicker() {
  const pick = usePicker()
  return (take: (area: Area) => unknown) => pick(mallScreens.cityList, { isSelect: false, paramName: 'range' }, take)
}
