import { loadScript } from '@shared/helpers/script'
import { type GpsPosition, nativeBridge } from '@shared/host/nativeBridge'
import { settings } from '@shared/settings'
import { dialog } from '@shared/ui/dialog'
import { tradeStored } from '../../core/stored'
import { tradeStore } from '../../core/tradeStore'
import type { LocalInfo } from '../records'
import { localInfo, muni } from './localInfo'

type Region = { province: string; city: string }

/** The service answers with a script that calls the page back. */
const regionAt = ({ latitude, longitude }: GpsPosition) =>
  new Promise<Region | undefined>((resolve) => {
    const onLocated = ({ result }: { result?: { addressComponent?: Region } }) => resolve(result?.addressComponent)
    Object.assign(window, { onLocated })
    const query = `output=json&coordtype=wgs84ll&location=${latitude},${longitude}&callback=onLocated`
    loadScript(`${settings.reverseGeocodingUrl}&${query}`).then(() => resolve(undefined))
  })

/** The city that the phone is in, with the host's own point. Nothing, and no word, when that cannot be told. */
export async function locatedCity(onPosition?: () => void): Promise<LocalInfo | undefined> {
  const position = await nativeBridge.LatAndLon()
  if (!position) return
  onPosition?.()
  const region = await regionAt(position)
  if (!region?.city) return
  return { province: muni(region.province), city: region.city, lat: position.latitude, lng: position.longitude }
}

/** Offers, once for each start of the app, to move the mall to where the phone is. True when it has moved. */
export async function checkCity() {
  if (tradeStore.appAccount || !tradeStored.token.get()) return false
  const here = await locatedCity(() => nativeBridge.SetStatusBarColor('#ffffff', 'dark'))
  if (!here) return false
  const chosen = localInfo.get()
  const question = '定位城市和已选择城市不符，是否切换为当前定位城市'
  const moves = !chosen || (chosen.city !== here.city && (await dialog.confirm(question, { title: '确认' })))
  tradeStore.setFirst(false)
  if (moves) localInfo.set(here)
  return moves
}
