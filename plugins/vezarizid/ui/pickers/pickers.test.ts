/*
 * Runs the real pickers against canned server replies and compares what each would hand back to
 * its opener. A case mounts the picker with a screen entry, taps buttons by their text or
 * searches, and then reads the answer from the entry's `note`. No navigation takes place: a case
 * without steps stands for leaving the screen at once. The replies are shared by all cases, so a
 * changed row can alter several expectations.
 */
import { type AppProfile, setProfile } from '@shared/profile'
import type { Query } from '@shared/screens'
import type { Entry } from '@shared/screens/stack'
import { ENTRY } from '@shared/screens/useScreen'
import type { ListQuery } from '@shared/server/listQuery'
import LetterPicker from '@shared/ui/pickers/LetterPicker.vue'
import { type LetterTable, pickerScreen } from '@shared/ui/pickers/picker'
import { expect, onTestFinished, test, vi } from 'vitest'
import { type Component, createApp, nextTick } from 'vue'
import { areaPicker, companyTreePicker, storagePicker } from './checkPickers'
import { operatorPicker } from './operatorPicker'
import { applicantPicker, companiesPicker, companyPicker, teamWorkerPicker } from './pagedPickers'

/**
 * The replies list W before L, the reverse of the letters' order, so the results show whether a
 * picker keeps the list's order or sorts.
 */
const [wang, liu] = [
  { EmpID: '1', EmpName: '王', EmpSpell: 'W' },
  { EmpID: '2', EmpName: '刘', EmpSpell: 'L' },
]
const west = { InnerCode: '2', EntName: '西湖' }
const oil = { StorageName: '油品仓', StorageCode: '02' }

/**
 * Keyed by action code. In the company tree the parent has `auth` 0 and its child 1, which shows
 * that a closed parent doesn't take its open child with it.
 */
const REPLIES: Record<string, unknown> = {
  TY03002: [wang, liu],
  JC02008: { rows: [wang, liu], total: 2 },
  TY04007: { rows: [wang, liu], total: 2 },
  JC01008: { rows: [west], total: 1 },
  TY03012: [{ StorageName: '主仓库', StorageCode: '01' }, oil],
  JC01004: [{ id: 1, text: '1:杭州', children: [{ id: 2, text: '2:滨江' }] }],
  JC01013: [{ id: 1, text: 'A：总店', auth: 0, children: [{ id: 2, text: 'B：西湖', auth: 1 }] }],
}
// Vitest lifts this call above the imports. That works because the rows and replies are read only
// when `post` runs, not when the factory does.
vi.mock('@shared/server/request', () => ({
  post: async (_: unknown, call: { action: string; data: ListQuery }) => {
    // Only a search by EmpName is imitated, and its total of 1 fits a search that matches one
    // person. Any other call gets the full reply of its action.
    const search = call.data.param?.find(({ f }) => f === 'EmpName')
    return search ? { rows: [wang, liu].filter(({ EmpName }) => EmpName === search.v), total: 1 } : REPLIES[call.action]
  },
}))

setProfile({} as AppProfile)

/**
 * The operator picker takes one person, so the choice of several by letter is checked with a table
 * made here.
 */
const severalPeople = pickerScreen(LetterPicker, (): LetterTable<typeof wang> => ({
  title: '人员选择',
  handsBack: true,
  unanswered: {},
  multi: true,
  nameOf: ({ EmpName }) => EmpName,
  load: async () => [wang, liu],
}))

/** Taps each text in turn, or searches for one that begins with "?". Gives what the screen below would get. */
async function handedAfter(picker: Component, query: Query, steps: string[]) {
  // The picker puts its `note` function on this very object, so the reference is kept to read the
  // answer from it.
  const entry = { query, route: { params: {} } } as Entry
  const page = document.createElement('div')
  const app = createApp(picker).provide(ENTRY, entry)
  app.mount(page)
  onTestFinished(() => app.unmount())
  // Rows arrive after the mount. Waiting for the first one also makes sure that a case without
  // steps leaves a loaded screen, not an empty one.
  await expect.poll(() => page.querySelector('.ot-pick-row'), { interval: 1 }).not.toBeNull()
  // Looked up anew at every call, because a search can change which rows there are.
  const buttons = () => [...page.querySelectorAll('button')]
  // While no button shows the text, the click on a missing element throws and `waitFor` tries
  // again, which covers rows that are still on their way.
  for (const step of steps) {
    if (step.startsWith('?')) await search(page.querySelector('input')!, step.slice(1))
    else
      await vi.waitFor(() =>
        buttons()
          .find(({ textContent }) => textContent.includes(step))!
          .click(),
      )
    // Lets Vue draw the effect of one step before the next one looks at the page.
    await nextTick()
  }
  // Stays undefined when the picker has left no `note`, or when that gives nothing.
  return entry.note?.()
}

/**
 * The tick between the two events lets the typed text settle before Enter, key code 13, starts the
 * search.
 */
async function search(input: HTMLInputElement, text: string) {
  input.value = text
  input.dispatchEvent(new Event('input'))
  await nextTick()
  input.dispatchEvent(new KeyboardEvent('keypress', { keyCode: 13 }))
}

const asked = { isSelector: true, paramName: 'tag' }
/**
 * Compares the labels only, since the nodes handed back carry their other tree fields too.
 */
const labels = (...texts: string[]) => texts.map((label) => expect.objectContaining({ label }))

// Each case gives the picker, the opener's query, the steps and the answer without the query. The
// last two cases differ on purpose: an area checked before a search stays chosen while hidden, so
// both come back, whereas the warehouse picker has `dropsHidden` and gives only the one still in
// view. With `num: 1` the second tap has no effect, and 总店 remains.
test.each<[string, Component, Query, string[], Query | undefined]>([
  ['one person', operatorPicker, asked, ['刘'], { item: liu }],
  ['nothing, when not opened as a picker', operatorPicker, {}, ['刘'], undefined],
  ['people in the order of their letters', severalPeople, asked, ['王', '刘', '确定'], { item: [liu, wang] }],
  ['no trace of an abandoned applicant choice', applicantPicker, asked, [], undefined],
  ['workers in list order', teamWorkerPicker, asked, ['刘', '王', '确定'], { item: [wang, liu] }],
  ['a worker whom the search hides', teamWorkerPicker, asked, ['王', '?刘', '刘', '确定'], { item: [wang, liu] }],
  ['no worker who was checked but not confirmed', teamWorkerPicker, asked, ['刘'], { item: [] }],
  [
    'the main repairer as a list of one',
    teamWorkerPicker,
    { ...asked, paramName: 'sel_mainrepaorer' },
    ['刘'],
    { item: [liu] },
  ],
  ['a company', companyPicker, asked, ['西湖'], { data: { ...west, entInnerCode: '2', entName: '西湖' } }],
  ['all stores', companyPicker, asked, ['查询全部'], { data: { entInnerCode: '', entName: '全部门店' } }],
  ['no company', companyPicker, asked, [], { data: { entInnerCode: '', entName: '' } }],
  ['companies under a fixed tag', companiesPicker, asked, ['西湖', '确定'], { data: [west], paramName: 'selCompany' }],
  ['an open company below a closed one', companyTreePicker, asked, ['西湖', '确定'], { company: labels('西湖') }],
  [
    'only the first check when one is allowed',
    companyTreePicker,
    { num: 1, type: 'all' },
    ['总店', '西湖', '确定'],
    { company: labels('总店') },
  ],
  ['no tag with an unconfirmed company list', companyTreePicker, asked, ['西湖'], { company: [], paramName: '' }],
  ['areas that the search hides', areaPicker, {}, ['滨江', '?杭', '杭州', '确定'], { area: labels('杭州', '滨江') }],
  ['no warehouses that the search hides', storagePicker, {}, ['主仓库', '?02', '油品仓', '确定'], { Storage: [oil] }],
])('hands back %s', async (_what, picker, query, steps, answer) => {
  // The opener's query comes back with the answer laid over it: the tag "tag" returns unchanged
  // with a person, but becomes "selCompany" or an empty text where the answer has a `paramName` of
  // its own.
  expect(await handedAfter(picker, query, steps)).toEqual(answer && { ...query, ...answer })
})
