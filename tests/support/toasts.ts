import { expect, type Page } from '@playwright/test'

/** The toasts that a page has shown and no expectation has yet passed, oldest first. */
const unread = new WeakMap<Page, string[]>()

/** A toast is gone in two seconds, so the page itself notes each: a busy machine may look too late. */
export async function recordToasts(page: Page) {
  const toasts: string[] = []
  unread.set(page, toasts)
  await page.exposeFunction('noteToast', (text: string) => toasts.push(text))
  await page.addInitScript(() => {
    const { noteToast } = window as unknown as { noteToast(text: string): void }
    let last = ''
    new MutationObserver(() => {
      const toast = document.querySelector<HTMLElement>('.van-toast')
      const text = toast && toast.style.display !== 'none' ? toast.textContent : ''
      if (text && text !== last) noteToast(text)
      last = text
    }).observe(document, { subtree: true, childList: true, characterData: true, attributeFilter: ['style'] })
  })
}

/** A toast answers for one expectation only. The same text again, while it still shows, is no new toast. */
export async function expectToast(page: Page, text: string) {
  const toasts = unread.get(page)!
  await expect.poll(() => toasts, { intervals: [50] }).toContainEqual(expect.stringContaining(text))
  toasts.splice(0, toasts.findIndex((shown) => shown.includes(text)) + 1)
}
