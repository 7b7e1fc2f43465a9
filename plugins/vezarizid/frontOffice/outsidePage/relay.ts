// Lets a framed page use the phone's own functions. It posts `{ nativeName, nativeArg }` and gets each result posted back.
import { isObject } from '@shared/helpers/records'
import { nativeBridge } from '@shared/host/nativeBridge'

type Method = (...args: never[]) => unknown

/** These methods pass arguments and results on unchanged. */
// prettier-ignore
const AS_THEY_ARE = [
  'appVersion', 'startAutoX3Check', 'ScanCode', 'CarRunRead', 'OpenMap', 'Voice', 'VoiceCancel', 'VoiceStop', 'Interface',
  'Storage', 'Update', 'HotUpdate', 'PushInfo', 'SetStatusBarColor', 'Mobile', 'Loading', 'PlayHintSound', 'CloseLoading',
  'LoginOut', 'WechatPay', 'AliPay', 'UserSignature',
] as const

/** For the next three methods, pages expect JSON texts. */
const asJson = (value: unknown, key?: string) => value && JSON.stringify(key ? { [key]: value } : value)

const METHODS = new Map<unknown, Method>([
  ...AS_THEY_ARE.map((name): [string, Method] => [name, nativeBridge[name]]),
  ['CarCode', async () => asJson(await nativeBridge.CarCode(), 'carcode_result')],
  ['VINCode', async () => asJson(await nativeBridge.VINCode(), 'vin_result')],
  ['LatAndLon', async () => asJson(await nativeBridge.LatAndLon())],
  [
    'Picture',
    (target?: string, count?: number, lockFlag?: number) => nativeBridge.Picture({ target, count, lockFlag }),
  ],
])

type Message = Pick<MessageEvent, 'origin' | 'source' | 'data'>

/** Answers a message only when it comes from the frame, while that still shows a page of `origin`. */
export async function relay(
  { origin: from, source, data }: Message,
  frame: Window | null | undefined,
  origin?: string,
) {
  if (!frame || source !== frame || from !== origin || !isObject(data)) return
  const { nativeName, nativeArg = [] } = data
  if (!Array.isArray(nativeArg)) return
  const result = await METHODS.get(nativeName)?.(...(nativeArg as never[]))
  if (result) frame.postMessage(result, origin)
}
