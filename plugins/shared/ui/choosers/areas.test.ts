/*
 * Checks where `loadAreas` gets its places and when it keeps them. `areasOf` gives each test fresh
 * modules, with the profile set before the list is asked for.
 */
import { expect, test, vi } from 'vitest'
import type { AppProfile } from '../../profile'

async function areasOf(app: Partial<AppProfile>) {
  // The loaded list lives in a module variable, so without this the second test would get the
  // first one's. The profile is imported after it, to be the instance that `areas` sees.
  vi.resetModules()
  const { setProfile } = await import('../../profile')
  setProfile(app as AppProfile)
  return (await import('./areas')).loadAreas
}

test('an app without a list of its own gets the built-in one', async () => {
  const loadAreas = await areasOf({})
  const province = (await loadAreas()).find(({ text }) => text === '浙江省')
  expect(province?.children?.[0]?.children?.map(({ value }) => value)).toContain('浙江省 杭州市 滨江区')
})

test("the server's list is asked for until it has come, and then no more", async () => {
  const areaTree = vi.fn().mockRejectedValueOnce(new Error('offline'))
  areaTree.mockResolvedValue([{ id: 1, text: '广东省', children: [{ id: 2, text: '东莞市', children: [] }] }])
  const loadAreas = await areasOf({ areaTree })
  await expect(loadAreas()).rejects.toThrow()
  await loadAreas()
  expect((await loadAreas())[0]?.children).toEqual([{ text: '东莞市', value: '广东省 东莞市' }])
  // The failed call and the one that succeeded.
  expect(areaTree).toHaveBeenCalledTimes(2)
})
