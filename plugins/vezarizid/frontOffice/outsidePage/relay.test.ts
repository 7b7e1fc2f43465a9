import { expect, test, vi } from 'vitest'
import { relay } from './relay'

vi.mock('@shared/host/nativeBridge', () => ({
  nativeBridge: {
    ScanCode: async (prompt = 'bare') => prompt,
    CarCode: async () => '浙A8K21F',
    GV_LoginInfo: async () => 'outside the catalogue',
  },
}))

const MALL = 'https://mall.example'

test.each([
  ['a method with its arguments', { data: { nativeName: 'ScanCode', nativeArg: ['x'] } }, 'x'],
  ['a method without any', { data: { nativeName: 'ScanCode' } }, 'bare'],
  ['a plate, as the host words it', { data: { nativeName: 'CarCode' } }, '{"carcode_result":"浙A8K21F"}'],
  ['an empty result', { data: { nativeName: 'ScanCode', nativeArg: [''] } }, undefined],
  ['arguments that are no list', { data: { nativeName: 'ScanCode', nativeArg: 'x' } }, undefined],
  ['a method outside the catalogue', { data: { nativeName: 'GV_LoginInfo' } }, undefined],
  ['an inherited name', { data: { nativeName: 'toString' } }, undefined],
  ['another origin', { data: { nativeName: 'ScanCode' }, origin: 'https://other.example' }, undefined],
  ['another window', { data: { nativeName: 'ScanCode' }, source: {} as Window }, undefined],
])('%s', async (_name, message, posted) => {
  const postMessage = vi.fn()
  const frame = { postMessage } as unknown as Window
  await relay({ origin: MALL, source: frame, ...message }, frame, MALL)
  expect(postMessage.mock.calls).toEqual(posted ? [[posted, MALL]] : [])
})
