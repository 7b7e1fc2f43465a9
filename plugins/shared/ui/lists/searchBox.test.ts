/*
 * Checks that a changed filter searches for the typed text with a single load, and that clearing
 * the keyword clears the box.
 */
import { expect, test } from 'vitest'
import { nextTick, ref, watch } from 'vue'
import { useSearchBox } from './searchBox'

test('another period takes the text that stands in the box, and asks once; an emptied keyword empties the box', async () => {
  const [keyword, period] = [ref(''), ref('July')]
  const asked: string[] = []
  const { typed, restart } = useSearchBox(keyword, () => asked.push(`${period.value} ${keyword.value}`))
  watch([period, keyword], restart)

  typed.value = 'oil'
  // At the first run the text differs from the keyword, so `restart` only sets the keyword. That
  // sets off the watcher again, and the second run loads.
  period.value = 'August'
  await nextTick()
  expect(asked).toEqual(['August oil'])

  keyword.value = ''
  await nextTick()
  expect([typed.value, ...asked]).toEqual(['', 'August oil', 'August '])
})
