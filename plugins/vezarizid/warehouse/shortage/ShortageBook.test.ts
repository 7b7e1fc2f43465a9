import { ENTRY } from '@shared/screens/useScreen'
import { dialog } from '@shared/ui/dialog'
import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { serverAnswers, shopSession } from '../../../../tests/support/wire'
import ShortageBook from './ShortageBook.vue'

const entry = vi.hoisted(() => ({ query: {}, route: { params: {} } }))
vi.mock('@shared/screens/stack', async (original) => ({
  ...(await original()),
  topEntry: () => entry,
  goBackPage: vi.fn(),
}))

test('a part is posted once, and a refused one is named', async () => {
  shopSession()
  const notice = vi.spyOn(dialog, 'confirm').mockResolvedValue(true)
  const oil = { PartID: 'p1', PartCode: 'P1', PartName: '机油' }
  const disabled = { PartID: 'p2', PartCode: 'P2', PartName: '机滤' }
  const sent = serverAnswers({ code: 0, data: { rows: [{ ...oil, Prices: [] }] } })
  entry.query = { PartList: [oil, disabled, oil], master: { OpBillNo: 'FW1' } }

  const page = document.createElement('div')
  createApp(ShortageBook)
    .provide(ENTRY as symbol, entry)
    .mount(page)
  await vi.waitFor(() => expect(page.textContent).toContain('补货数量'))
  expect(notice.mock.calls[0]![0]).toMatch(/:\n机滤（P2）$/)

  page.querySelector<HTMLElement>('.ot-action-bar button')!.click()
  await vi.waitFor(() => expect(sent).toHaveLength(2))
  expect(JSON.parse(sent[1]!.body).data).toMatchObject([
    { PartID: 'p1', AmountSum: 1, Unit1InPrice1: 0, OpBillNo: 'FW1' },
  ])
})
