import type { Page } from '@playwright/test'
import { button, expect } from './journey'

export const field = (page: Page, label: string) => page.getByLabel(new RegExp(`^\\*?${label}$`))
export const option = (page: Page, name: string) => page.getByRole('option', { name })

export const expectTitle = (page: Page, name: string) =>
  expect(page.getByRole('heading', { level: 1 })).toHaveText(name)

/** Posts an action behind the screen's back, as a colleague's phone would. */
export const server = (page: Page, action: string, data: object) =>
  page.evaluate(
    async ([code, body]) => {
      const request = { method: 'POST', headers: { token: localStorage.gvToken }, body }
      return (await (await fetch(`/api/web?action=${code}`, request)).json()).data
    },
    [action, JSON.stringify({ data })] as const,
  )

export const named = (page: Page, name: string) =>
  server(page, 'JC06025', { param: [{ f: 'ClientName', t: 'string', o: '=', v: name }] })

/** A button ignores taps for a moment after the last one. */
export const submitUntil = (page: Page, outcome: () => Promise<unknown>, name = '提交') =>
  expect(async () => {
    await button(page, name)
      .click({ timeout: 500 })
      .catch(() => {})
    await outcome()
  }).toPass()

/** Outcomes for `submitUntil`. */
export const shows = (page: Page, title: string) => () =>
  expect(page.getByRole('heading', { level: 1 })).toHaveText(title, { timeout: 700 })
export const says = (page: Page, text: string) => () => expect(page.getByText(text)).toBeVisible({ timeout: 700 })

export const joinWeChatPlatform = (page: Page) =>
  page.evaluate(() => {
    localStorage.operatorbaseinfo = JSON.stringify({ ...JSON.parse(localStorage.operatorbaseinfo), mainWXFlag: 1 })
  })
