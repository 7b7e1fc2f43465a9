/*
 * Mounts the picture list, the viewer or the upload list in the document and drives it by clicks
 * on labelled elements and by pointer events. `show` leaves the mounted app in a shared variable,
 * and the hook after each test unmounts it, so a test should call `show` once.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { type App, type Component, createApp, h, nextTick, reactive } from 'vue'
import { shopSession } from '../../../../tests/support/wire'
import { closeOverlay } from '../../screens/overlays'
import { stored } from '../../session/stored'
import { toast } from '../toast'
import OtImgList from './OtImgList.vue'
import OtImgViewer from './OtImgViewer.vue'
import OtUploadImg from './OtUploadImg.vue'

let app: App
afterEach(() => app.unmount())

function show(props: Record<string, unknown>, component: Component = OtImgList) {
  app = createApp(() => h(component, props))
  app.mount(document.body.appendChild(document.createElement('div')))
}

async function tap(label: string) {
  document.querySelector<HTMLElement>(`[aria-label="${label}"]`)!.click()
  await nextTick()
}

test("a deletion shows in the screen's own list, renumbers it and notes the address as it was given", async () => {
  // Reactive, as a screen's own list would be, so that the component draws itself anew when the
  // list is changed in place.
  const list = reactive(['a.jpg', 'b.jpg', 'c.jpg'].map((url, index) => ({ url, RowNo: index + 1 })))
  const [onChange, noteDeleted] = [vi.fn(), vi.fn()]
  show({ list, delList: ['old.jpg'], onChange, 'onUpdate:delList': noteDeleted })
  await tap('删除第2张')

  expect(list).toEqual([
    { url: 'a.jpg', RowNo: 1 },
    { url: 'c.jpg', RowNo: 2 },
  ])
  expect(onChange.mock.calls).toEqual([[list]])
  // The deleted address is added behind those that were noted before. It is the bare path, not the
  // full address that the thumbnail is fetched from.
  expect(noteDeleted.mock.calls).toEqual([[['old.jpg', 'b.jpg']]])

  // Labels count by the present order, so the first picture is still a.jpg, and c.jpg moves up
  // from 2 to 1.
  await tap('删除第1张')
  expect(list).toEqual([{ url: 'c.jpg', RowNo: 1 }])
})

test('the viewer passes over documents, and takes the first "back" for itself', async () => {
  // The base that is put before a path without a host, here upload/a.jpg.
  stored.garvioIP.set('http://shop.test/api/')
  const info = vi.spyOn(toast, 'info').mockReturnValue(undefined)
  show({ list: ['report.PDF', 'upload/a.jpg', 'https://cdn.test/b.jpg'], keyName: '' })
  const sources = [...document.querySelectorAll('img')].map(({ src }) => src)
  expect(sources).toEqual(['http://shop.test/api/upload/a.jpg', 'https://cdn.test/b.jpg'])

  // Labels count documents too: 1 is the PDF, which gives only a message, and 3 is the second of
  // the two pictures, hence "2 / 2" in the viewer.
  await tap('查看第1张')
  expect(info).toHaveBeenCalledWith('暂不支持查看，请到电脑端查看')
  await tap('查看第3张')
  expect(document.querySelector('.ot-img-viewer')?.textContent).toContain('2 / 2')
  // True means that an overlay was there to close. The second call finds none, so that "back" is
  // left for the screen.
  expect(closeOverlay(true)).toBe(true)
  await nextTick()
  expect(closeOverlay(true)).toBe(false)
})

test('a viewer that is there to show one picture starts with that one', async () => {
  // `startIndex` counts from 0 and the caption from 1, so 1 shows as "2 / 3".
  show({ show: true, startIndex: 1, picList: ['data:a', 'data:b', 'data:c'] }, OtImgViewer)
  await nextTick()
  expect(document.querySelector('.ot-img-viewer')?.textContent).toContain('2 / 3')
})

test('behind the camera tile, the picture that is dragged is the one that moves', async () => {
  shopSession()
  const [list, onChange] = [['a.jpg', 'b.jpg', 'c.jpg'].map((url) => ({ url })), vi.fn()]
  show({ list, draggable: true, onChange }, OtUploadImg)
  // The drag needs modules that are imported on demand; before they have arrived, the events below
  // would have no listener.
  await vi.dynamicImportSettled()
  await nextTick()
  const [a, b] = document.querySelectorAll('figure')
  const send = (type: string) => a!.dispatchEvent(new PointerEvent(type, { bubbles: true, cancelable: true }))

  // The drag sets its classes some time after the event, so each step waits for the class of the
  // one before.
  send('pointerdown')
  await expect.poll(() => a!.className).toContain('sortable-chosen')
  send('pointermove')
  await expect.poll(() => a!.className).toContain('sortable-ghost')
  // Without a layout there is nothing to hover over, so the thumbnail is put where hovering would put it.
  b!.after(a!)
  // The end of the drag reports the new order once. The tile in front must not shift the
  // positions, or another picture than a.jpg would move.
  send('mouseup')
  expect(onChange.mock.calls).toMatchObject([[[{ url: 'b.jpg' }, { url: 'a.jpg' }, { url: 'c.jpg' }]]])
})
