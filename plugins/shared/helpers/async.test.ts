import { expect, test, vi } from 'vitest'
import { TransportFailure, untold } from '../server/failure'
import { toast } from '../ui/toast'
import { useLoad } from './async'

test.each([
  ['reload', 'ready'],
  ['restart', 'failed'],
] as const)('a %s without a connection leaves a screen %s', async (again, state) => {
  const info = vi.spyOn(toast, 'info').mockReturnValue(undefined)
  const offline = untold(new TransportFailure('offline'))
  const loaded = useLoad(vi.fn().mockResolvedValueOnce('what was there').mockRejectedValue(offline))
  await expect.poll(() => loaded.state).toBe('ready')
  await loaded[again]()
  expect([loaded.state, info.mock.calls.flat()]).toEqual([state, ['offline']])
})
