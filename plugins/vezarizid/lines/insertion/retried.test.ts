/*
 * Checks that `retried` asks and tries again while its screen is open, and gives up with
 * `Overtaken` once that screen has left the stack.
 */
import { entries } from '@shared/screens/stack'
import { Overtaken, TransportFailure } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { expect, test, vi } from 'vitest'
import { retried } from './retried'

test('lost goods are asked for again, but not on the next screen', async () => {
  const [home, bill] = [{}, {}] as typeof entries.value
  entries.value = [home!, bill!]
  const confirm = vi.spyOn(dialog, 'confirm').mockResolvedValue(true)
  const take = vi.fn().mockRejectedValueOnce(new TransportFailure('')).mockResolvedValueOnce('goods')
  expect(await retried(take, '')).toBe('goods')

  // The bill's screen goes before the failure arrives, as when someone leaves during the request.
  take.mockImplementation(async () => {
    entries.value = [home!]
    throw new TransportFailure('')
  })
  await expect(retried(take, '')).rejects.toThrow(Overtaken)
  // The one question is from the first half.
  expect(confirm).toHaveBeenCalledOnce()
})
