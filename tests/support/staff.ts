import type { Page } from '@playwright/test'
import { expect, logIn, SAMPLE_PASSWORD } from './journey'

/** Logs in to the employee app, and waits for its home. */
export async function openStaff(page: Page, account: string) {
  await page.goto('/plugins/vezarizid/staffory/login.html')
  await logIn(page, account)
  await expect(page.getByRole('heading', { name: /的一天$/ }).first()).toBeVisible()
}

/** A colleague at another phone, as far as the server knows: gives the way to post as this account. */
export async function colleague(page: Page, logincode: string) {
  const token = { value: '' }
  const post = async (path: string, data: object = {}) => {
    const headers = { token: token.value, manners: 'plain' }
    const { code, msg, data: answer } = await (await page.request.post(path, { headers, data })).json()
    expect(code, msg).toBe(1)
    return answer
  }
  token.value = (await post('/Web/Login', { logincode, password: SAMPLE_PASSWORD }))[0].GvToken
  return post
}
