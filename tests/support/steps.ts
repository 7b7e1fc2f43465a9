// Steps that every bill's screens share.
import type { Page } from '@playwright/test'
import { button, expect } from './journey'

/** The uppermost one, since a line's popup stays open below a question. */
export const dialog = (page: Page) => page.getByRole('dialog').last()
export const answer = (page: Page, name: string) => dialog(page).getByRole('button', { name, exact: true }).click()
export const section = (page: Page, name: string) => page.getByRole('region', { name, exact: true })

/** Steps wait by themselves. This is for what is no step, such as a change of the connection. */
export const atRest = (page: Page) => expect(page.locator('[aria-busy=true]')).toHaveCount(0)

/** The last such button, since the bar stands below the sections. */
export const tap = (page: Page, name: string) => button(page, name).last().click()

export async function more(page: Page, entry: string) {
  await tap(page, '更多')
  await page.getByRole('option', { name: entry, exact: true }).click()
}
