import type { Locator, Page } from '@playwright/test'
import { button, expect } from './journey'

export const field = (page: Page, label: string) => page.getByLabel(new RegExp(`^\\*?${label}$`))
export const option = (page: Page, name: string) => page.getByRole('option', { name })
export const input = (page: Page, placeholder: string) => page.getByPlaceholder(placeholder, { exact: true })

/** Chooses an option in the field of that label, which a panel or a closed popup may bear too. */
export async function pick(page: Page, label: string, name: string) {
  await field(page, label).and(page.getByRole('button')).click()
  await option(page, name).first().click()
}

export async function search(page: Page, text: string) {
  await page.getByRole('searchbox').fill(text)
  await page.getByRole('searchbox').press('Enter')
}

/** Leaves a word that the keyboard is still composing, as many a keyboard is when its search key or a button is pressed. */
export async function compose(input: Locator, text: string) {
  await input.focus()
  const keyboard = await input.page().context().newCDPSession(input.page())
  await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
}

export const expectTitle = (page: Page, name: string) =>
  expect(page.getByRole('heading', { level: 1 })).toHaveText(name)

/** Posts an action behind the screen's back, as a colleague's phone would. The sandbox answers it plainly. */
export const server = (page: Page, action: string, data: object) =>
  page.evaluate(
    async ([code, body]) => {
      const request = { method: 'POST', headers: { token: localStorage.gvToken, manners: 'plain' }, body }
      return (await (await fetch(`/api/web?action=${code}`, request)).json()).data
    },
    [action, JSON.stringify({ data })] as const,
  )

/** What a list is asked for: the rows that have these values. */
export const where = (values: Record<string, string>) => ({
  param: Object.entries(values).map(([f, v]) => ({ f, t: 'string', o: '=', v })),
})

/** What the shop has told its customers by WeChat and SMS, newest first. */
export const notices = async (page: Page) => (await page.request.get('/sandbox/notices')).json()

/** How many pieces the company has. */
export const stockOf = async (page: Page, PartID: string): Promise<number> =>
  (await server(page, 'TY01031', { PartID }))[0].Amount

/** The customers and suppliers of this name that the server has. */
export const partnersNamed = (page: Page, name: string) => server(page, 'JC06025', where({ ClientName: name }))

/** For a picture that was uploaded: gives the way to ask whether the server still has it. */
export async function watchPicture(page: Page, name: string) {
  const address = (await button(page, name).locator('img').getAttribute('src'))!
  return async () => (await page.request.get(address)).ok()
}

export const joinWeChatPlatform = (page: Page) =>
  page.evaluate(() => {
    localStorage.operatorbaseinfo = JSON.stringify({ ...JSON.parse(localStorage.operatorbaseinfo), mainWXFlag: 1 })
  })
