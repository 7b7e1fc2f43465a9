// What no bill may suffer: a colleague's phone, a server that does not answer, an answer that never comes.
import type { Page } from '@playwright/test'
import { expectTitle, field, pick, server } from './support/forms'
import { button, cutNetwork, expect, launch, loseAnswer, test } from './support/journey'
import { answer, atRest, dialog, tap } from './support/steps'

const DRAFT = { ID: 'purchase-5' }
const load = (page: Page) => server(page, 'CG02016', DRAFT)

/** Orders another piece of the first line on a colleague's phone; gives what the bill then comes to. */
async function addElsewhere(page: Page) {
  const bill = await load(page)
  const [line] = bill.details
  line.Amount += 1
  line.TaxInMoney = line.Amount * line.TaxInPrice
  await server(page, 'CG02017', { ...bill, flag: 2 })
  const total: number = bill.details.reduce((sum: number, { TaxInMoney }: typeof line) => sum + TaxInMoney, 0)
  return total.toLocaleString('en', { minimumFractionDigits: 2 })
}

/** In the bottom bar; the lines have a total too. */
const totalOf = (page: Page) => page.locator('.total').last()

async function openDraft(page: Page) {
  await launch(page, '采购查询')
  await tap(page, '草稿单')
  const { BillNo } = (await load(page)).master
  await page.getByText(`单号：${BillNo}`).click()
}

test('what a colleague has added meanwhile stays, and no money moves before it was seen', async ({ page }) => {
  await openDraft(page)
  const total = totalOf(page)
  await expect(total).toBeVisible()

  const added = await addElsewhere(page)
  await tap(page, '保存')
  await expect(total).toContainText(added)

  await addElsewhere(page)
  await field(page, '手工单号').fill('A-7')
  await tap(page, '结算')
  await expectTitle(page, '采购结算')
  const { master, details } = await load(page)
  expect(master.SelfNo).toBe('A-7')

  const addedLate = await addElsewhere(page)
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await expect(dialog(page)).toContainText(`“${details[0].PartName.trim()}”`)
  await answer(page, '确定')
  await expectTitle(page, '采购单')
  await expect(total).toContainText(addedLate)

  await tap(page, '结算')
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await expect(dialog(page)).toContainText('确定结算该单据')
  const addedLast = await addElsewhere(page)
  await answer(page, '确定')
  await expect(dialog(page)).toContainText('单据尚未结算')
  await answer(page, '确定')
  await expectTitle(page, '采购单')
  await expect(total).toContainText(addedLast)
  expect((await load(page)).master.BillState).toBe(0)
})

test('a draft that does not come is no new bill, and its sums are those of its lines', async ({ page }) => {
  await openDraft(page)
  await expect(button(page, '保存')).toBeVisible()
  await tap(page, '返回')
  const bill = await load(page)
  const total = await addElsewhere(page)
  await server(page, 'CG02017', { ...(await load(page)), flag: 2, master: { ...bill.master, BillMoneySum: 11.11 } })

  const reconnect = await cutNetwork(page, 'CG02016')
  await page.getByText(`单号：${bill.master.BillNo}`).click()
  await expect(page.getByText('加载失败')).toBeVisible()
  await expect(button(page, '保存')).toHaveCount(0)
  await reconnect()
  await tap(page, '重新加载')
  await expect(totalOf(page)).toContainText(total)
})

test('a settlement in a dead spot is called unknown, and is found done later', async ({ page }) => {
  await openDraft(page)
  await tap(page, '结算')
  await pick(page, '结算方式', '挂账')
  await tap(page, '结算')
  await expect(dialog(page)).toContainText('确定结算该单据')
  await loseAnswer(page, 'CG02006')
  const reconnect = await cutNetwork(page, 'CG02016')
  await answer(page, '确定')
  await expect(dialog(page)).toContainText('操作可能已经完成')
  await answer(page, '确定')
  await atRest(page)

  await tap(page, '返回')
  await expect(dialog(page)).toContainText('确定要离开此页吗')
  await answer(page, '取消')
  await reconnect()
  await tap(page, '结算')
  await expectTitle(page, '结算成功')
  expect((await load(page)).master.BillState).toBe(1)
})
