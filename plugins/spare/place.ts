import { nativeBridge } from '@shared/host/nativeBridge'

/** The phone's position; the middle of Beijing when it is unknown. */
export async function getLocaltion(): Promise<{ lat: number | string; lng: number | string }> {
  const position = await nativeBridge.LatAndLon()
  return position ? { lat: position.latitude, lng: position.longitude } : { lat: '39.915322', lng: '116.403838' }
}
