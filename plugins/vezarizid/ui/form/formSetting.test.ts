/*
 * Drives `getFormSetting` with a mocked server call and checks both the table it gives and the
 * copy it stores. The built-in table of the form used here has seven entries, so a length of 7
 * means that the default is in force. The stored copy carries the user's switches from one fetch
 * to the next, which is why localStorage is emptied before each test. The last test mounts a small
 * app instead, because it is about the composable.
 */
import type { Entry } from '@shared/screens/stack'
import { ENTRY } from '@shared/screens/useScreen'
import { TransportFailure } from '@shared/server/failure'
import { billOptionApi } from '@shared/server/shopApi'
import type { ActionReply } from '@shared/server/shopServer'
import { stored } from '@shared/session/stored'
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { editionTable, getFormSetting } from './formSetting'
import { formSettingMixin } from './formSettingMixin'

const FILE = 'client-link-man.json'
const local = stored.fieldTable(FILE)
beforeEach(() => localStorage.clear())

async function fetchWith(reply: ActionReply) {
  vi.spyOn(billOptionApi, 'getFormSetting').mockResolvedValue(reply)
  const table = await getFormSetting(FILE, 'systemSet/customer')
  return Object.fromEntries(table.map((entry) => [entry.field, entry]))
}

const company = (...data: object[]) => ({ code: 0, data })
/**
 * Needs a stored table, so a fetch must come first. The `switched` mark is what `getFormSetting`
 * looks for; without it the hidden state would be gone after the next fetch.
 */
const userHides = (hidden: string) =>
  local.set(
    local.get()!.map((entry) => (entry.field === hidden ? { ...entry, display: false, switched: true } : entry)),
  )

// The last two columns are the `require` of Tel and the number of stored entries. One company
// entry replaces all seven defaults, while missing data or a code other than 0 leaves them in
// force. In the third case the null `show` counts as not set, so the default's true remains.
test.each([
  ['a list', company({ field: 'Tel', require: true }), true, 1],
  ['its JSON text', { code: 0, data: '[{"field":"Tel","require":true}]' }, true, 1],
  ['nulls and flags in texts', company({ field: 'Tel', show: null, display: '1', require: '0' }), false, 1],
  ['nothing', { code: 0, data: null }, false, 7],
  ['a refusal', { code: 1, data: [{ field: 'Tel', require: true }] }, false, 7],
])('the table in force when the server answers with %s', async (_what, reply, require, entries) => {
  const table = await fetchWith(reply)
  expect(table.Tel).toMatchObject({ name: '电话', show: true, require })
  expect(local.get()).toHaveLength(entries)
})

test("the user's switches outlast every fetch, and all else follows the company", async () => {
  await fetchWith(company())
  userHides('QQ')
  expect(await fetchWith(company({ field: 'QQ', order: 3 }, { field: 'WX', display: false }))).toMatchObject({
    QQ: { display: false, order: 3 },
    WX: { display: false },
  })
  // WX was hidden by the company and has no `switched` mark, so it is visible again once the
  // company's table is empty.
  expect(await fetchWith(company())).toMatchObject({ QQ: { display: false }, WX: { display: true } })
})

test('a hidden field comes back when the company makes it mandatory', async () => {
  await fetchWith(company())
  userHides('QQ')
  // The stored choice still says false, but it is passed over for a mandatory entry.
  expect((await fetchWith(company({ field: 'QQ', require: true }))).QQ.display).toBe(true)
})

test('an edition gets its own table where it has one', () => {
  stored.ProductVersion.set('garviolt')
  // Only buy-In has a garviolt table, so sale-out keeps its plain name.
  expect(['buy-In.json', 'sale-out.json'].map(editionTable)).toEqual(['buy-In-garviolt.json', 'sale-out.json'])
})

test("a phone's first form has its built-in table from the start, and can be saved without the server's", async () => {
  vi.spyOn(billOptionApi, 'getFormSetting').mockRejectedValue(new TransportFailure('offline'))
  let form!: ReturnType<typeof formSettingMixin>
  const setup = () => void (form = formSettingMixin(FILE, 'systemSet/customer'))
  createApp({ setup, render: () => null })
    .provide(ENTRY, {} as Entry)
    .mount(document.createElement('div'))
  // Read before the rejected call has been dealt with, so these seven entries can only be the
  // built-in ones.
  expect(form.settings.value).toHaveLength(7)
  // The composable hands the rejection to `reportUnexpected`, so a form that waits here is not
  // stopped by it.
  await expect(form.ready()).resolves.toBeUndefined()
})
