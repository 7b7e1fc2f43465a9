import type { Page } from '@playwright/test'
import { expect, logIn } from './journey'

/** Logs in to the employee app, and waits for its home. */
export async function openStaff(page: Page, account: string) {
  await page.goto('/plugins/vezarizid/staffory/login.html')
  await logIn(page, account)
  await expect(page.getByRole('heading', { name: /的一天$/ }).first()).toBeVisible()
}
