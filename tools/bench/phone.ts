import type { Browser, ConsoleMessage, Locator, Page } from '@playwright/test'

/** A mid-range phone on a fair mobile connection. */
export const SLOWDOWN = 4
export const NETWORK = { latency: 100, megabits: 10 }

export async function newPhone(browser: Browser, baseURL: string) {
  const context = await browser.newContext({
    baseURL,
    viewport: { width: 375, height: 667 },
    isMobile: true,
    hasTouch: true,
  })
  // The script loader names functions with a helper that the page lacks.
  await context.addInitScript('window.__name = (fn) => fn')
  return context.newPage()
}

export async function slowDown(page: Page) {
  const devtools = await page.context().newCDPSession(page)
  const throughput = (NETWORK.megabits * 1e6) / 8
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: NETWORK.latency,
    downloadThroughput: throughput,
    uploadThroughput: throughput,
  })
}

/** Runs in the page: reports the end of the first frame that shows the selector. */
function reportPaint(selector: string) {
  const observer = new MutationObserver(() => {
    if (!document.querySelector(selector)) return
    observer.disconnect()
    requestAnimationFrame(() => setTimeout(() => console.log('painted', performance.now())))
  })
  observer.observe(document, { childList: true, subtree: true })
}

/** Only listens: a script of the driver's own would run in the page, and hold up the paint. */
async function paintedAt(page: Page, act: () => Promise<unknown>) {
  const isReport = (message: ConsoleMessage) => message.text().startsWith('painted')
  const [report] = await Promise.all([page.waitForEvent('console', isReport), act()])
  return Number(report.text().split(' ')[1])
}

/** Milliseconds from the start of the page that `open` loads. */
export async function pagePaint(page: Page, selector: string, open: () => Promise<unknown>) {
  await page.addInitScript(reportPaint, selector)
  return paintedAt(page, open)
}

/** Milliseconds from the start of `act`, within one page. */
export async function screenPaint(page: Page, selector: string, act: () => Promise<unknown>) {
  await page.evaluate(reportPaint, selector)
  const start = await page.evaluate(() => performance.now())
  return (await paintedAt(page, act)) - start
}

/** Milliseconds from a tap to the end of the first frame in which a list's text has changed. */
export const tapPaint = (target: Locator) =>
  target.evaluate(
    (element: HTMLElement) =>
      new Promise<number>((painted) => {
        const start = performance.now()
        const observer = new MutationObserver(() => {
          observer.disconnect()
          requestAnimationFrame(() => setTimeout(() => painted(performance.now() - start)))
        })
        for (const list of document.querySelectorAll('[role=list], ul'))
          observer.observe(list, { characterData: true, childList: true, subtree: true })
        element.click()
      }),
  )

/** The package's own files that came over the wire since the timings were last cleared. */
export async function filesFetched(page: Page, ending: string) {
  const entries = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[]).map(({ name, transferSize }) => ({
      name,
      transferSize,
    })),
  )
  const files = entries.filter(
    ({ name, transferSize }) => transferSize && name.endsWith(ending) && !name.includes('/sandbox/'),
  )
  return { count: files.length, kilobytes: files.reduce((sum, file) => sum + file.transferSize, 0) / 1024 }
}

/** The length of each frame while the element scrolls as under a quick thumb. */
export const scrollFrames = (page: Page, selector: string, frames: number) =>
  page.locator(selector).evaluate(async (scroller, count) => {
    const nextFrame = () => new Promise<number>(requestAnimationFrame)
    const times = [await nextFrame()]
    while (times.length <= count) {
      scroller.scrollBy(0, 30)
      times.push(await nextFrame())
    }
    return times.slice(1).map((time, index) => time - times[index]!)
  }, frames)
