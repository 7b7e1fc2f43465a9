// Steps that every bill's screens share.
import type { Page } from '@playwright/test'
import { button, expect } from './journey'

export const dialog = (page: Page) => page.getByRole('dialog')
export const answer = (page: Page, name: string) => dialog(page).getByRole('button', { name, exact: true }).click()
export const section = (page: Page, name: string) => page.getByRole('region', { name, exact: true })
export const atRest = (page: Page) => expect(page.locator('[aria-busy=true]')).toHaveCount(0)

/** The last such button, since the bar stands below the sections. */
export async function tap(page: Page, name: string) {
  await atRest(page)
  await button(page, name).last().click()
}
