import type { Locator, Page } from '@playwright/test'

/** Real touches, at the middle of an element and so many seconds from now. */
export async function finger(page: Page) {
  const device = await page.context().newCDPSession(page)
  return async (type: 'touchStart' | 'touchMove' | 'touchEnd', at?: Locator, later = 0) => {
    await at?.evaluate((element) => element.scrollIntoView({ block: 'nearest' }))
    const box = await at?.boundingBox()
    const touchPoints = box ? [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }] : []
    await device.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: Date.now() / 1000 + later })
  }
}
