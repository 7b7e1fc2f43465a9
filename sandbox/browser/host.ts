import type { HostBridge, HostCallback } from '../../plugins/shared/host/hostBridge'
import type { Fields } from '../core/http'
import { hideBusySign, photo, scan, showBusySign } from './host/devices'
import { vault } from './host/vault'

/** The handle by which tests and the curious steer the host. */
interface SandboxHost {
  /** Answers that replace a method's own; null takes the method away. */
  answers: Record<string, string | null>
  calls: { name: string; argument: unknown }[]
  pageFunctions: Record<string, (...args: never[]) => unknown>
}

declare global {
  interface Window {
    sandboxHost: SandboxHost
  }
}

const reading = (key: string, text: string) => text && JSON.stringify({ [key]: text })

const LICENCE = {
  carcode: '浙A6C520',
  type: '小型轿车',
  clientname: '冯雪',
  addr: '杭州市西湖区古墩路 66 号',
  usetype: '非营运',
  cartype: '丰田牌TV7122',
  vin: 'LFMAP86C2E2100520',
  engineerno: 'N512087',
  registerdate: '2021-5-6',
  createdate: '2021-05-06',
}

const SECRET_METHODS: Record<string, (argument: Fields) => unknown> = {
  GetNativeData: ({ key }) => vault.get(key),
  SetNativeData: ({ key, value }) => vault.set(key, value).then(() => 'success'),
  DeleteNativeData: ({ key }) => vault.remove(key).then(() => 'success'),
  ClearNativeData: () => vault.clear().then(() => 'success'),
}

/** The user always pays. An order of the sandbox names the address at which its merchant hears of that. */
const paying = (answer: string) => async (order: Fields) => {
  const [address] = JSON.stringify(order).match(/\/sandbox\/paid\/[^"\\]+/) ?? []
  if (address) await fetch(address, { method: 'POST' })
  return answer
}

/** Any other method answers "success". */
const METHODS: typeof SECRET_METHODS = {
  ...SECRET_METHODS,
  Loading: showBusySign,
  CloseLoading: hideBusySign,
  CarCode: () => reading('carcode_result', scan('车牌号', '浙A8K21F')),
  VINCode: () => reading('vin_result', scan('VIN 码', 'LSVNV2182E2100001')),
  CarRunRead: () => JSON.stringify(LICENCE),
  ScanCode: () => scan('条码或二维码的内容（付款码是任意 18 位数字：尾号 2 的客户迟迟不付，尾号 9 的余额不足）', ''),
  Picture: ({ count }) => (count ? JSON.stringify(Array.from({ length: Math.min(count, 2) }, photo)) : photo()),
  UserSignature: photo,
  LatAndLon: () => JSON.stringify({ latitude: 30.2084, longitude: 120.2119 }),
  VoiceStop: () => btoa('#!AMR\n'),
  Pay: paying('0'),
  AliPay: paying('success'),
  TlAliPay: paying('success'),
  TlWeiXinPay: paying('success'),
  // The detection is always carried to its end.
  startAutoX3Check: ({ url, workOrderId }) =>
    fetch(`${url}?workOrderId=${workOrderId}`, { method: 'POST' }).then(() => 'success'),
  appVersion: () => '1.0',
}

const host: SandboxHost = (window.sandboxHost = { answers: {}, calls: [], pageFunctions: {} })

const bridge: HostBridge = {
  async call(name, argument, callback) {
    if (typeof argument === 'function') return bridge.call(name, undefined, argument as HostCallback)
    if (!(name in SECRET_METHODS)) host.calls.push({ name, argument })
    const answer = host.answers[name] ?? (await METHODS[name]?.((argument ?? {}) as Fields)) ?? 'success'
    callback?.(String(answer))
  },
  hasNativeMethod: (name) => host.answers[name] !== null,
  register: (name, pageFunction) => void (host.pageFunctions[name] = pageFunction),
}

window.hostBridge = bridge
// A host that carries the detection app brings the shop's key for it.
localStorage.autoxToken ??= 'sandbox-autox3-key'
