import { expect, test, vi } from 'vitest'
import { toast } from '../ui/toast'
import { reportAs, reportUncaught } from './failure'

test('what the user was told of is not told again in its own words', () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const shown = vi.spyOn(toast, 'failed').mockReturnValue(undefined as never)
  const lostScreen = new TypeError('Failed to fetch dynamically imported module')
  reportAs(lostScreen, '页面加载失败')
  reportUncaught(lostScreen)
  reportUncaught(new TypeError('x is undefined'))
  expect(shown.mock.calls).toEqual([['页面加载失败'], ['操作失败：x is undefined']])
})
