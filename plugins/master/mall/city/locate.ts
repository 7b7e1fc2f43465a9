import { nativeBridge } from '@shared/host/nativeBridge'
import { gcj02tobd09, wgs84togcj02 } from '@shared/map/coordinates'
import { placeAt } from '@shared/map/places'
import { reportUnexpected } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { muni } from '../../core/place'
import { tradeStored } from '../../core/stored'
import { tradeStore } from '../../core/tradeStore'
import type { LocalInfo } from '../records'
import { localInfo } from './localInfo'

/** The city that the phone is in, with the host's own point. Nothing, and no word, when that cannot be told. */
export async function locatedCity(onPosition?: () => void): Promise<LocalInfo | undefined> {
  const position = await nativeBridge.LatAndLon()
  if (!position) return
  onPosition?.()
  const [lng, lat] = gcj02tobd09(...wgs84togcj02(position.longitude, position.latitude))
  const place = await placeAt({ lng, lat }).catch(reportUnexpected)
  if (!place?.city) return
  return { province: muni(place.province), city: place.city, lat: position.latitude, lng: position.longitude }
}

async function agreedCity(isShown: () => boolean) {
  const here = await locatedCity(() => nativeBridge.SetStatusBarColor('#ffffff', 'dark'))
  // The question must not come up over another screen, nor twice; a later header tries again.
  if (!here || !isShown() || !tradeStore.firstLoad) return
  tradeStore.setFirst(false)
  const chosen = localInfo.get()
  if (!chosen) return here
  if (chosen.city === here.city) return
  const agrees = await dialog.confirm('定位城市和已选择城市不符，是否切换为当前定位城市', { title: '确认' })
  return agrees ? here : undefined
}

/** Offers, once for each start of the app, to move the mall to where the phone is. True when it has moved. */
export async function checkCity(isShown: () => boolean) {
  if (tradeStore.appAccount || !tradeStored.token.get()) return false
  const city = await agreedCity(isShown)
  if (city) localInfo.set(city)
  return !!city
}
