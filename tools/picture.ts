// Makes the README's picture: six screens of the built apps, side by side.
import { chromium, type Page } from '@playwright/test'
import { launch, openShop } from '../tests/support/journey'
import { startSandbox } from '../tests/support/sandbox'
import { openStaff } from '../tests/support/staff'
import { answer, atRest, section } from '../tests/support/steps'
import { openTrade } from '../tests/support/trade'
import { newPhone } from './bench/phone'
import { systemChromium } from './chromium.js'

const PICTURE = 'docs/screens.png'

const SCREENS: ((page: Page) => Promise<unknown>)[] = [
  (page) => openShop(page),
  (page) => openShop(page, 'owner', '/workShop?searchType=1'),
  async (page) => {
    await openShop(page, 'owner', '/service?id=work-3&billno=any')
    await section(page, '材料').getByRole('listitem').first().waitFor()
    await section(page, '项目').evaluate((items) => items.scrollIntoView())
  },
  (page) => launch(page, '经营报表(新)'),
  async (page) => {
    await openTrade(page, 'owner', '/index/trade')
    await answer(page, '确定')
  },
  (page) => openStaff(page, 'owner'),
]

const sandbox = await startSandbox()
const browser = await chromium.launch({ executablePath: systemChromium() })

async function photograph(open: (typeof SCREENS)[number]) {
  const page = await newPhone(browser, sandbox.address)
  await open(page)
  await atRest(page)
  // Pictures load, and charts grow, after the answers are in.
  await page.waitForTimeout(2500)
  const picture = await page.screenshot()
  await page.context().close()
  return `<img src="data:image/png;base64,${picture.toString('base64')}">`
}

try {
  let pictures = ''
  for (const open of SCREENS) pictures += await photograph(open)
  const sheet = await browser.newPage()
  await sheet.setContent(`<style>
    body { display: flex; gap: 20px; width: max-content; margin: 0; padding: 20px; background: #dfe5ee }
    img { border-radius: 18px }
  </style>${pictures}`)
  await sheet.locator('body').screenshot({ path: PICTURE })
} finally {
  await browser.close()
  sandbox.stop()
}
