// Steps at the sales counter.
import type { Page } from '@playwright/test'
import { field, search } from './forms'
import { button, expect, hostAnswers, row } from './journey'
import { answer } from './steps'

export const WASHER_FLUID = { PartID: 'part-12', code: 'P0012', barCode: '6901234500012' }
/** No sample buys, sells or holds this part. */
export const UNUSED_PART = { PartID: 'part-55', code: 'P0055', barCode: '6901234500055' }

export async function pickCustomer(page: Page, name: string) {
  await expect(page.getByRole('searchbox')).toHaveAttribute('placeholder', /客户|供应商/)
  await search(page, name)
  await expect(page.getByRole('listitem')).toHaveCount(1)
  await page.getByRole('listitem').getByText(name).first().click()
}

export async function scanGoods(page: Page) {
  await hostAnswers(page, 'ScanCode', WASHER_FLUID.barCode)
  await button(page, '扫码').click()
  await expect(page.getByText(WASHER_FLUID.code)).toBeVisible()
}

/** Pays with the member card that the bill names, or with one chosen for it. */
export async function payByCard(page: Page, amount: number, chosen?: string) {
  await row(page, '储值卡').click()
  if (chosen) {
    await field(page, '会员卡号').click()
    await page.getByText(chosen).click()
  }
  await field(page, '支付金额').fill(`${amount}`)
  await field(page, '支付密码').fill('123456')
  await answer(page, '确定')
}
