import { parseJson } from '../helpers/records'
import { profile } from '../profile'
import { stored } from '../session/stored'
import { askHost, hostOffers, tellHost } from './hostBridge'
import { takePictures } from './pictures'

export interface GpsPosition {
  latitude: number
  longitude: number
}

export interface SharedLink {
  title: string
  content: string
  url: string
  image: string
}

interface AutoX3Check {
  url: string
  accessKey: string
  workOrderId: string
  serviceOrderId: number
}

const SCANNERS = {
  plate: { method: 'CarCode', result: 'carcode_result' },
  vin: { method: 'VINCode', result: 'vin_result' },
}

async function recognise(kind: keyof typeof SCANNERS): Promise<string> {
  const { method, result } = SCANNERS[kind]
  const { readFromPhoto } = profile
  if (readFromPhoto && (!hostOffers(method) || stored.getCodeAndVINByPic.get() === '1')) {
    const photo = await askHost('Picture')
    return (photo && (await readFromPhoto(kind, photo))) || ''
  }
  return parseJson<Record<string, string>>(await askHost(method))?.[result] ?? ''
}

async function locate(): Promise<GpsPosition | undefined> {
  const answer = parseJson<Partial<GpsPosition>>(await askHost('LatAndLon'))
  const [latitude, longitude] = [Number(answer?.latitude), Number(answer?.longitude)]
  return latitude && longitude ? { latitude, longitude } : undefined
}

const ask = (name: string) => () => askHost(name)
const tell = (name: string) => () => tellHost(name)
const askWithCode =
  <Code = string>(name: string) =>
  (code: Code) =>
    askHost(name, { code })

/** The phone's own functions. An empty answer means that the user cancelled or nothing was read. */
export const nativeBridge = {
  checkMethod: hostOffers,

  // Camera and scanners
  /** Resolves with the plate. */
  CarCode: () => recognise('plate'),
  /** Resolves with the VIN. */
  VINCode: () => recognise('vin'),
  ScanCode: (prompt = '') => askHost('ScanCode', profile.noScanPrompt ? undefined : prompt),
  CarRunRead: ask('CarRunRead'),
  /** Takes pictures, uploads them and resolves with their references. */
  Picture: takePictures,
  /** Resolves with the signature as a Base64 picture. */
  UserSignature: () => askHost('UserSignature', {}),
  startAutoX3Check: (check: AutoX3Check) => askHost('startAutoX3Check', check),

  // Place, telephone and sound
  LatAndLon: locate,
  /** Takes "longitude,latitude". */
  OpenMap: askWithCode('OpenMap'),
  Mobile: askWithCode('Mobile'),
  /** Answers "false" when recording is refused. */
  Voice: ask('Voice'),
  VoiceCancel: ask('VoiceCancel'),
  /** Resolves with the recording as Base64 AMR. */
  VoiceStop: ask('VoiceStop'),
  PlayHintSound: tell('PlayHintSound'),
  share: (link: SharedLink) => askHost('shareContent', link),

  // Payment: WeChat answers "0" when paid, the others "success"
  WechatPay: askWithCode<unknown>('Pay'),
  AliPay: askWithCode('AliPay'),
  TlAliPay: askWithCode('TlAliPay'),
  TlWeiXinPay: (code: string, orignId: string) => askHost('TlWeiXinPay', { code, orignId }),
  wePay: (code: string, orignId: string) => askHost('MiniProgramPay', { code, orignId }),

  // The host's frame
  Loading: tell('Loading'),
  CloseLoading: tell('CloseLoading'),
  /** Without arguments the host's default returns. */
  SetStatusBarColor: (backColor?: string, front?: 'dark' | 'light') =>
    tellHost('SetStatusBarColor', { backColor, front }),
  CloseGV: tell('CloseGV'),
  Interface: ask('Interface'),
  Storage: ask('Storage'),
  PushInfo: ask('PushInfo'),

  // Session
  LoginComplete: (code: string) => tellHost('LoginComplete', { code }),
  LoginOut: tell('LoginOut'),
  TokenInvalid: () => tellHost('TokenInvalid', { code: 100001 }),
  GV_LoginInfo: (info: unknown) => tellHost('GV_LoginInfo', info),

  // Updates
  appVersion: () => askHost('appVersion', ''),
  Update: askWithCode('Update'),
  Update4web: askWithCode('Update4web'),
  HotUpdate: ask('HotUpdate'),
}

// The host calls these two to check that the bridge works in its direction.
window.hostBridge?.register('testJsApiNoArgs', () => '45345')
window.hostBridge?.register('testJsApiWithArgs', (a: number, b: number) => a + b)
