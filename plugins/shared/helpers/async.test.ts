import { expect, test, vi } from 'vitest'
import { TransportFailure, untold } from '../server/failure'
import { toast } from '../ui/toast'
import { useLoad } from './async'

test.each([
  { again: 'reload', state: 'ready', told: ['offline'] },
  { again: 'restart', state: 'failed', told: [] },
] as const)('a $again without a connection leaves a screen $state', async ({ again, state, told }) => {
  const info = vi.spyOn(toast, 'info').mockReturnValue(undefined)
  const offline = untold(new TransportFailure('offline'))
  const loaded = useLoad(vi.fn().mockResolvedValueOnce('what was there').mockRejectedValue(offline))
  await expect.poll(() => loaded.state).toBe('ready')
  await loaded[again]()
  expect([loaded.state, info.mock.calls.flat()]).toEqual([state, told])
})
