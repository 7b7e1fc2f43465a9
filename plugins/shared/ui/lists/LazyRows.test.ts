/*
 * Mounts a real list on fake timers and watches which rows reach the page and which are drawn
 * again. `mountList` loads the first page and hands back the list, the outer value its rows show,
 * the spy that draws them and a reader of the built rows; each test then moves the clock itself.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { type Component, createApp, nextTick, ref } from 'vue'
import { ENTRY } from '../../screens/useScreen'
import { listPagingMixin } from './listPagingMixin'
import OtScrollView from './OtScrollView.vue'

const numbers = (length: number, from = 0) => Array.from({ length }, (_, index) => from + index)

/** Three full groups. */
const PAGE = 108

/** A list whose rows are drawn with a loop's variable, which no reactivity tracks. */
async function mountList() {
  // Comes before mounting, so that the timers that put off the building are already fake.
  vi.useFakeTimers()
  const list = listPagingMixin(async ({ pageNo }) => ({ rows: numbers(PAGE, (pageNo - 1) * PAGE) }), PAGE)
  const units = ref([''])
  const draw = vi.fn((row: number) => row)
  const page = document.createElement('div')
  const app = createApp({
    components: { OtScrollView: OtScrollView as unknown as Component },
    setup: () => ({ list, units, draw }),
    template: `
      <OtScrollView v-for="unit in units" :list>
        <template #row="{ row }">{{ draw(row) }}{{ unit }}</template>
      </OtScrollView>`,
  })
  app.provide(ENTRY, {} as never).mount(page)
  onTestFinished(() => {
    app.unmount()
    vi.useRealTimers()
  })
  await list.resetInit()
  const built = () => Array.from(page.querySelectorAll('[role=listitem]'), (row) => row.textContent)
  return { list, units, draw, built }
}

test('rows far from sight are built while the user rests, never under a moving thumb', async () => {
  const { built } = await mountList()
  // Each scroll starts the 200 ms of rest again, and only 100 ms pass between two, so no waiting
  // block gets its turn in these two seconds.
  for (let move = 0; move < 20; move++) {
    dispatchEvent(new Event('scroll'))
    await vi.advanceTimersByTimeAsync(100)
  }
  expect(built()).toEqual(numbers(18).map(String))

  await vi.runAllTimersAsync()
  expect(built()).toEqual(numbers(PAGE).map(String))
})

test('a new page draws no full group of earlier rows again', async () => {
  const { list, draw } = await mountList()
  await vi.runAllTimersAsync()
  // Forgets the first page's draws, so that rows 0 to 107 would show up below only if they were
  // drawn again.
  draw.mockClear()
  await list.loadMore()
  await vi.runAllTimersAsync()
  expect(new Set(draw.mock.calls.flat())).toEqual(new Set(numbers(PAGE, PAGE)))
})

test('built rows follow the list and whatever else they show', async () => {
  const { list, units, built } = await mountList()
  await vi.runAllTimersAsync()
  // Every later row moves up one place, so rows also cross from one group into the one before.
  list.remove((row) => row === 0)
  await nextTick()
  expect(built()).toEqual(numbers(PAGE - 1, 1).map(String))

  units.value = ['元']
  await nextTick()
  expect(built()).toEqual(numbers(PAGE - 1, 1).map((row) => `${row}元`))
})
