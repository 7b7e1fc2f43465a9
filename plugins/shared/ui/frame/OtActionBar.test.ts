/*
 * Checks which buttons a pending upload holds back, with one bar on the screen and one in a popup
 * above it. The upload is tied to the screen on the stack and ends only when the test calls
 * `arrive`.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { type App, createApp, h, nextTick } from 'vue'
import { entries } from '../../screens/stack'
import { uploadFor } from '../../screens/uploads'
import OtActionBar from './OtActionBar.vue'
import OtSheet from './OtSheet.vue'

let app: App
afterEach(() => {
  app.unmount()
  // The stack is shared state that outlives the app, so it is emptied separately.
  entries.value = []
})

test('while a picture is on its way, only the buttons of the screen wait for it, not those of a popup', async () => {
  const screen = { uploads: new Set() } as never
  entries.value = [screen]
  let arrive!: (paths: string[]) => void
  const upload = uploadFor(screen, new Promise<string[]>((resolve) => (arrive = resolve)))

  const [save, choose] = [vi.fn(), vi.fn()]
  const bar = (text: string, onClick: () => void) => h(OtActionBar, { actions: [{ text, onClick }] })
  const sheet = () => h(OtSheet, { show: true }, { footer: () => bar('确定', choose) })
  app = createApp(() => [bar('保存', save), sheet()])
  app.mount(document.body.appendChild(document.createElement('div')))
  await nextTick()
  for (const button of document.querySelectorAll<HTMLElement>('.ot-action-bar button')) button.click()
  await nextTick()
  // Both were tapped, but only the popup's action has run by now.
  expect(choose).toHaveBeenCalledOnce()
  expect(save).not.toHaveBeenCalled()

  arrive(['a.jpg'])
  await upload
  // The earlier tap was kept: the save runs once the upload is done, without another tap.
  await expect.poll(() => save.mock.calls).toHaveLength(1)
})
