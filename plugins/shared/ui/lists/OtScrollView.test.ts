import { expect, onTestFinished, test, vi } from 'vitest'
import { type Component, createApp, h, nextTick } from 'vue'
import { ENTRY } from '../../screens/useScreen'
import { listPagingMixin } from './listPagingMixin'
import OtScrollView from './OtScrollView.vue'

/** Gives the way to scroll to the end and stay there. As in a browser, an observer hears of it only once. */
function endOfList() {
  const waiting = new Set<() => void>()
  let inSight = false
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(private callback: (seen: object[]) => void) {}
      report = () => this.callback([{ isIntersecting: true }])
      observe = () => (inSight ? queueMicrotask(this.report) : waiting.add(this.report))
      disconnect = () => waiting.delete(this.report)
    },
  )
  return () => {
    inSight = true
    waiting.forEach((report) => report())
  }
}

test('a list whose end is in sight loads to its last row, also after a bill was deleted from it', async () => {
  const scrollToEnd = endOfList()
  const bills = Array.from({ length: 25 }, (_, index) => index)
  const list = listPagingMixin(async ({ pageNo }) => ({
    rows: bills.slice(pageNo * 10 - 10, pageNo * 10),
    total: bills.length,
  }))
  const page = document.createElement('div')
  const app = createApp(() => h(OtScrollView as unknown as Component, { list })).provide(ENTRY, {} as never)
  app.mount(page)
  onTestFinished(() => app.unmount())
  await list.resetInit()

  // The rows have moved up, so the next load asks for page 1 again.
  bills.shift()
  list.remove((bill) => bill === 0)
  await nextTick()
  scrollToEnd()
  await expect.poll(() => page.querySelector('footer')!.textContent).toBe('全部已加载')
  expect(list.items).toEqual(bills)
})
