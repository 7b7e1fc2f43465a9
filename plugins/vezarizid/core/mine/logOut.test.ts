import { loginApi } from '@shared/server/shopApi'
import { expect, test, vi } from 'vitest'
import { hostOffering, shopSession } from '../../../../tests/support/wire'
import { logOut } from './logOut'

test('a log-out does not wait for a server that stays silent', async () => {
  shopSession()
  hostOffering()
  vi.useFakeTimers()
  vi.spyOn(loginApi, 'LoginOut').mockReturnValue(new Promise(() => {}))
  const leave = vi.spyOn(location, 'replace').mockImplementation(() => {})

  const ended = logOut()
  await vi.advanceTimersByTimeAsync(3000)
  await ended
  expect(leave).toHaveBeenCalledWith(expect.stringContaining('login.html'))
  vi.useRealTimers()
})
