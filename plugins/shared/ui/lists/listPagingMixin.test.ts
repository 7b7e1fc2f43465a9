/*
 * Drives the list engine against small fake servers and checks which pages it asks for and which
 * rows it ends up with. Where the order of replies matters, `manualList` keeps each request open
 * until the test answers or fails it; elsewhere a slice of an array replies at once. The cases
 * cover where a list ends, searches and reloads that overtake each other, failures, and rows that
 * move between pages.
 */
import { expect, test, vi } from 'vitest'
import { TransportFailure, untold } from '../../server/failure'
import type { Page } from '../../server/listQuery'
import { toast } from '../toast'
import { listPagingMixin } from './listPagingMixin'

const numbers = (count: number) => Array.from({ length: count }, (_, index) => index)

/** A list whose requests the test answers by hand. */
function manualList() {
  // Requests stand in the order they were made, so `asked[1]` is the second one, whatever its page
  // number.
  const asked: { pageNo: number; answer: (page: Page<number>) => void; fail: (error: Error) => void }[] = []
  const list = listPagingMixin<number>(
    ({ pageNo }) => new Promise((answer, fail) => asked.push({ pageNo, answer, fail })),
  )
  return { list, asked }
}

// Twenty rows without a total fill two pages exactly, so only the empty third page shows the end.
// A total of 0 beside rows counts as no total and takes the same way.
test.each([
  { count: 0, total: 0, pages: [1] },
  { count: 10, total: 10, pages: [1] },
  { count: 25, total: 25, pages: [1, 2, 3] },
  { count: 7, total: undefined, pages: [1] },
  { count: 20, total: undefined, pages: [1, 2, 3] },
  { count: 20, total: 0, pages: [1, 2, 3] },
])('$count rows, of which the server counts $total: asks for pages $pages', async ({ count, total, pages }) => {
  const asked: number[] = []
  const list = listPagingMixin(async ({ pageNo }) => {
    asked.push(pageNo)
    return { rows: numbers(count).slice(pageNo * 10 - 10, pageNo * 10), total }
  })
  await list.resetInit()
  // More pulls than any case needs: once the list is complete, the rest must return without a
  // request.
  for (let pull = 0; pull < 5; pull++) await list.loadMore()
  expect(asked).toEqual(pages)
  expect(list).toMatchObject({ items: numbers(count), isComplete: true, noData: count === 0 })
})

test('the answer to an earlier search never lands in the new list, and frees whoever awaited it', async () => {
  const { list, asked } = manualList()
  const first = list.resetInit()
  const second = list.resetInit()
  // Does nothing, as the first page is still loading; hence only two requests below.
  list.loadMore()
  asked[1]!.answer({ rows: [2], total: 1 })
  asked[0]!.answer({ rows: [1], total: 1 })
  await Promise.all([first, second])
  expect(asked).toHaveLength(2)
  expect(list.items).toEqual([2])
})

test('a failed reload keeps the rows and says why', async () => {
  const told = vi.spyOn(toast, 'info').mockImplementation(() => undefined)
  const { list, asked } = manualList()
  const first = list.resetInit()
  asked[0]!.answer({ rows: [1], total: 1 })
  await first
  const failing = list.reload()
  asked[1]!.fail(untold(new TransportFailure('offline')))
  await failing
  // The rows are replaced only after all reloaded pages have come, so a failure leaves them and
  // the state untouched.
  expect(list).toMatchObject({ state: 'ready', items: [1] })
  expect(told.mock.calls).toEqual([['offline']])
})

test('a reload keeps the place of whoever is far down, and ends with the rows', async () => {
  let held = numbers(65)
  // Past its end, this server repeats its last page.
  const list = listPagingMixin(async ({ pageNo }) => {
    const from = Math.min(pageNo * 10 - 10, Math.floor((held.length - 1) / 10) * 10)
    return { rows: held.slice(from, from + 10) }
  })
  await list.resetInit()
  // Six pages are now loaded, 60 of the 65 rows, and a reload asks for those six again.
  for (let pull = 0; pull < 5; pull++) await list.loadMore()
  held = held.slice(1)
  await list.reload()
  expect(list).toMatchObject({ items: held.slice(0, 60), isComplete: false })
  // Page 2 now holds five rows and ends the list, so the repeats that the server sends for pages 3
  // to 6 are not booked.
  held = numbers(15)
  await list.reload()
  expect(list).toMatchObject({ items: held, isComplete: true })
})

test('a long reload leaves connections to others, and asks for no more once it is overtaken', async () => {
  const { list, asked } = manualList()
  function answered(loading: Promise<unknown>) {
    // Also answers requests that were settled before, which has no effect on a promise.
    for (const { answer } of asked) answer({ rows: numbers(10), total: 200 })
    return loading
  }
  await answered(list.resetInit())
  for (let pull = 0; pull < 5; pull++) await answered(list.loadMore())
  asked.length = 0
  await answered(Promise.all([list.reload(), list.resetInit()]))
  // Of the six loaded pages the reload asks for four at first. The reset overtakes it, so pages 5
  // and 6 are never requested, and the last 1 is the reset's own.
  expect(asked.map(({ pageNo }) => pageNo)).toEqual([1, 2, 3, 4, 1])
})

test('a row that comes again on a later page is listed once, and the list goes on', async () => {
  const { list, asked } = manualList()
  const first = list.resetInit()
  asked[0]!.answer({ rows: numbers(10) })
  await first
  const second = list.loadMore()
  // Row 9 comes again, so only nine of the ten are new. The end is judged by the ten received;
  // counting the new ones would take this for a short last page.
  asked[1]!.answer({ rows: numbers(19).slice(9) })
  await second
  expect(list).toMatchObject({ items: numbers(19), isComplete: false })
})

test('a failed page is asked for again, not skipped', async () => {
  const { list, asked } = manualList()
  const first = list.resetInit()
  asked[0]!.answer({ rows: numbers(10), total: 30 })
  await first
  const failing = list.loadMore()
  asked[1]!.fail(new TransportFailure('offline'))
  await failing
  expect(list).toMatchObject({ more: 'failed', items: numbers(10) })
  // Only a page that was booked moves `pageNo` on, so it still stands at 2.
  list.loadMore()
  expect(asked.map(({ pageNo }) => pageNo)).toEqual([1, 2, 2])
})

test.each([
  ['loadMore', 'reload'],
  ['reload', 'loadMore'],
] as const)('%s, then %s: when the reload fails, the next page is offered again', async (...steps) => {
  const { list, asked } = manualList()
  const first = list.resetInit()
  asked[0]!.answer({ rows: numbers(10), total: 30 })
  await first
  const running = steps.map((step) => list[step]())
  for (const { fail } of asked) fail(new TransportFailure('offline'))
  await Promise.all(running)
  // Were it left at "loading", `loadMore` would turn back at once each time. In the first order
  // the overtaken page leaves that state behind; in the second, `loadMore` sets it and relies on
  // the reload. Either way the failing reload has to clear it.
  expect(list.more).toBe('failed')
})

test.each([[[3]], [[0, 1, 2]], [numbers(10)]])(
  'deleting %j skips and doubles no row of the later pages',
  async (gone) => {
    let held = numbers(25)
    const list = listPagingMixin(async ({ pageNo }) => ({
      rows: held.slice(pageNo * 10 - 10, pageNo * 10),
      total: held.length,
    }))
    await list.resetInit()
    // With row 3 gone, the next unseen row is the tenth of page 1. The engine therefore asks for
    // page 1 again, skips the nine rows it knows and adds row 10; page 2 then goes on with 11.
    // With ten rows gone, page 1 is wholly new.
    held = held.filter((row) => !gone.includes(row))
    list.remove((row) => gone.includes(row))
    for (let pull = 0; pull < 5; pull++) await list.loadMore()
    expect(list).toMatchObject({ items: held, total: held.length, isComplete: true })
  },
)
