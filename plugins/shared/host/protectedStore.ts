import { askHost } from './hostBridge'

export type SecretName = 'loginPassword' | 'gv_password' | 'sf_password' | 'tradePassword'

/** Secrets that the host keeps: they outlive a page change and never touch local storage. */
export const protectedStore = {
  get: async (key: SecretName) => (await askHost('GetNativeData', { key })) || undefined,
  set: async (key: SecretName, value: string) => void (await askHost('SetNativeData', { key, value })),
  remove: async (key: SecretName) => void (await askHost('DeleteNativeData', { key })),
}
