/*
 * Mounts real forms on detached or attached pages and checks them from outside, through the DOM,
 * the form's `validate` and the record. The first tests go through `formWith`, one row in an
 * `OtForm`, and the next ones through `fieldsOf`, rows drawn from data. What is drawn follows a
 * change only after a tick, so expectations about the page wait for `nextTick`.
 */
import { expect, test, vi } from 'vitest'
import { type Component, createApp, h, nextTick, reactive, ref } from 'vue'
import type { FieldSetting } from './fields'
import OtFields from './OtFields.vue'
import OtForm from './OtForm.vue'
import OtFormSheet from './OtFormSheet.vue'
import OtInput from './OtInput.vue'
import { refuse } from './refusal'

/**
 * Both objects are spread inside the render function, so a test that passes a reactive one can
 * change it later and have the form drawn again. `validate` looks the form up when it is called.
 */
function formWith(input: object, setting?: Partial<FieldSetting>, edited: { subject?: string } = {}) {
  const form = ref<InstanceType<typeof OtForm>>()
  const page = document.createElement('div')
  // Without a setting the form gets no field table at all, which differs from a table whose entry
  // is empty.
  const settings = setting && [{ field: 'Mobile', name: '手机', ...setting }]
  createApp(() =>
    h(OtForm, { ref: form, settings, ...edited }, () => h(OtInput, { name: 'Mobile', title: '手机', ...input })),
  ).mount(page)
  return { page, form, validate: () => form.value!.validate() }
}

// The star and the check can disagree. A rule of `required: false` is spread over the form's
// `require` and lets the empty row pass, but the star shows when either of the two asks for it.
// `display: false` still refuses, `show: false` does not.
test.each([
  { setting: undefined, rule: {}, star: false, passes: true },
  { setting: { require: true }, rule: {}, star: true, passes: false },
  { setting: { require: true, display: false }, rule: {}, star: true, passes: false },
  { setting: { show: false }, rule: { required: true }, star: false, passes: true },
  { setting: { require: false }, rule: { required: true }, star: true, passes: false },
  { setting: { require: true }, rule: { required: false }, star: true, passes: true },
  { setting: { require: true }, rule: {}, disabled: true, star: false, passes: true },
])('an empty row with $setting and the rule $rule', ({ setting, rule, disabled, star, passes }) => {
  const { page, validate } = formWith({ rules: { Mobile: rule }, disabled }, setting)
  expect(!!page.querySelector('.required')).toBe(star)
  expect(validate()).toBe(passes)
})

test.each([12, '一段比上限更长的文字'])('merely showing %j does not change it', async (modelValue) => {
  const update = vi.fn()
  const { page } = formWith({ modelValue, maxlength: 4, 'onUpdate:modelValue': update })
  await nextTick()
  expect(page.querySelector('input')!.value).toBe(String(modelValue))
  expect(update).not.toHaveBeenCalled()
})

test("a save's own check marks the row until its value changes", async () => {
  const input = reactive({ modelValue: '1' })
  const { page } = formWith(input)
  const shown = () => nextTick(() => page.querySelector('[role=alert]')?.textContent)
  // No row here is called Tel, so the mark finds no match and nothing is shown.
  refuse('电话有误', 'Tel')
  expect(await shown()).toBeUndefined()
  refuse('手机有误', 'Mobile')
  expect(await shown()).toBe('手机有误')
  input.modelValue = '13'
  expect(await shown()).toBeUndefined()
})

// The error calls `setDisplay(true)`, an override that is kept apart from the mark. Clearing the
// mark by a new value therefore does not hide the row again while the user is typing in it.
test('a hidden row comes into sight when it is refused, and stays while it is put right', async () => {
  const input = reactive({ modelValue: '1' })
  const { page } = formWith(input, { display: false })
  const isSeen = () => nextTick(() => page.querySelector<HTMLElement>('.ot-form-row')!.style.display !== 'none')
  expect(await isSeen()).toBe(false)
  refuse('手机有误', 'Mobile')
  expect(await isSeen()).toBe(true)
  input.modelValue = '13'
  expect(await isSeen()).toBe(true)
})

// The row remembers for which subject it was checked. With 'second' the stored 'first' no longer
// matches, so the error is silent although the row is still empty, until `validate` stores the new
// subject.
test('a form that goes on with another record does not scold for the last one', async () => {
  const edited = reactive({ subject: 'first' })
  const { page, validate } = formWith({}, { require: true }, edited)
  const isMarked = () => nextTick(() => !!page.querySelector('[role=alert]'))
  expect(validate()).toBe(false)
  expect(await isMarked()).toBe(true)
  edited.subject = 'second'
  expect(await isMarked()).toBe(false)
  expect(validate()).toBe(false)
  expect(await isMarked()).toBe(true)
})

function fieldsOf(record: object, fields: object[]) {
  const page = document.createElement('div')
  createApp(OtFields as Component, { fields, record }).mount(page)
  return page
}

test('a value that changes draws no other row again', async () => {
  const record = reactive({ name: '', remark: '' })
  const drawn = vi.fn()
  const control = (_props: object, { attrs }: { attrs: { name?: string } }) => drawn(attrs.name)
  fieldsOf(record, [
    { field: 'name', label: '名称', control },
    { field: 'remark', label: '备注', control },
  ])
  // Mounting has drawn both rows; those calls are dropped so that only the change counts.
  drawn.mockClear()
  record.name = '顺达'
  await nextTick()
  expect(drawn.mock.calls).toEqual([['name']])
})

// The switch answers in the type that it found: text stays text, a boolean stays a boolean, and
// null is treated like a number.
test.each([
  [null, 1],
  [0, 1],
  ['0', '1'],
  [false, true],
])('a flag that a server wrote as %j is switched on as %j', (before, after) => {
  const record = { Disabled: before }
  const page = fieldsOf(record, [{ field: 'Disabled', label: '禁用', control: 'switch' }])
  page.querySelector<HTMLElement>('[role=switch]')!.click()
  expect(record.Disabled).toBe(after)
})

test('a save closes its popup, unless that was opened anew for the next record meanwhile', async () => {
  const show = ref(true)
  // Each submit replaces this with the end of its own promise, so the test decides when a save is
  // done.
  let answer!: () => void
  const submit = vi.fn(() => new Promise<void>((resolve) => (answer = resolve)))
  const update = (shown?: boolean) => (show.value = !!shown)
  const page = document.body.appendChild(document.createElement('div'))
  createApp(() => h(OtFormSheet, { title: '优惠券', submit, show: show.value, 'onUpdate:show': update })).mount(page)
  const confirm = () => document.querySelector<HTMLElement>('.ot-sheet .head button:last-of-type')!.click()

  await nextTick()
  confirm()
  // The loop assigns to `show.value` itself: the popup closes, a tick passes, it opens again, all
  // while the first save is pending.
  for (show.value of [false, true]) await nextTick()
  answer()
  // The wait is meant to time out: a rejection proves that the popup was still open 100 ms after
  // the old save ended.
  await expect(vi.waitUntil(() => !show.value, { timeout: 100 })).rejects.toThrow()

  // The counterpart: nothing reopens the popup during this save, so its end closes it.
  confirm()
  answer()
  await expect.poll(() => show.value).toBe(false)
})
