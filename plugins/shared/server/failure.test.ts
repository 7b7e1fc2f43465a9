import { expect, test, vi } from 'vitest'
import { toast } from '../ui/toast'
import { reportAs, reportUncaught } from './failure'

test('a fault of ours is told once, in a better text where it has one, and goes to the console', () => {
  const logged = vi.spyOn(console, 'error').mockReturnValue()
  const shown = vi.spyOn(toast, 'failed').mockReturnValue(undefined as never)
  const lostScreen = new TypeError('Failed to fetch dynamically imported module')
  reportAs(lostScreen, '页面加载失败')
  reportUncaught(lostScreen)
  const fault = new TypeError('x is undefined')
  reportUncaught(fault)
  expect(shown.mock.calls).toEqual([['页面加载失败'], ['error::TypeError: x is undefined']])
  expect(logged.mock.calls).toEqual([[lostScreen], [fault]])
})
