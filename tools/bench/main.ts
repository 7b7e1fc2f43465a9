// Measures the built package on a slowed phone, beside a bare Vue page. It prints figures and fails nothing.
import { chromium, type Page } from '@playwright/test'
import { rmSync } from 'node:fs'
import { button, hostAnswers, launch, openRoute, openShop, SAMPLE_PASSWORD } from '../../tests/support/journey'
import { startSandbox } from '../../tests/support/sandbox'
import { buildPage } from '../buildPage'
import { systemChromium } from '../chromium.js'
import {
  filesFetched,
  NETWORK,
  newPhone,
  pagePaint,
  screenPaint,
  scrollFrames,
  SLOWDOWN,
  slowDown,
  tapPaint,
} from './phone'

const RUNS = 5
const BARE = 'dist/bare'
const SUMS = 'dist/sums'
const LOGIN = '/plugins/vezarizid/login.html'
const PASSWORD_FIELD = 'input[type=password]'
const LIST_ROW = '[role=listitem]'

await buildPage('tools/bench/bare', BARE)
await buildPage('tools/bench/sums', SUMS)
const sandbox = await startSandbox()
const browser = await chromium.launch({ executablePath: systemChromium() })

async function onNewPhone<Result>(measure: (page: Page) => Promise<Result>) {
  const page = await newPhone(browser, sandbox.address)
  return measure(page).finally(() => page.context().close())
}

/** The run with the median time. */
async function typical<Result extends { time: number }>(measure: (page: Page) => Promise<Result>) {
  const results: Result[] = []
  while (results.length < RUNS) results.push(await onNewPhone(measure))
  return results.sort((a, b) => a.time - b.time)[RUNS >> 1]!
}

const firstVisit = (path: string) => async (page: Page) => {
  await slowDown(page)
  const time = await pagePaint(page, PASSWORD_FIELD, () => page.goto(path))
  return { time, script: await filesFetched(page, '.js') }
}

async function homeAfterLogin(page: Page) {
  await slowDown(page)
  await page.goto(LOGIN)
  await page.getByPlaceholder('请输入帐号').fill('adviser')
  await page.locator(PASSWORD_FIELD).pressSequentially(SAMPLE_PASSWORD, { delay: 200 })
  return {
    time: await pagePaint(page, '[aria-label=查找应用]', () =>
      button(page, '登录')
        .click()
        .then(() => page.waitForURL(/index\.html/)),
    ),
  }
}

/** At the home screen, long enough for it to have fetched what it fetches ahead. */
async function settle(page: Page) {
  await openShop(page)
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({ name }) => /library-.*js/.test(name)),
  )
  await page.evaluate(() => performance.clearResourceTimings())
}

const fromHome = (route: string, selector: string) => async (page: Page) => {
  await settle(page)
  await slowDown(page)
  const time = await screenPaint(page, selector, () => openRoute(page, route))
  return { time, script: await filesFetched(page, '.js') }
}

/** Repeats the rows that the sandbox answers to an action until there are so many. */
const inflate = (page: Page, action: string, count: number, list = 'rows') =>
  page.route(new RegExp(`action=${action}`), async (route) => {
    const { data } = await (await route.fetch()).json()
    const samples = data[list] ?? data
    const rows = Array.from({ length: count }, (_, index) => ({
      ...samples[index % samples.length],
      ID: `row-${index}`,
      BarCode: `code-${index}`,
    }))
    await route.fulfill({ json: { code: 0, data: data[list] ? { ...data, [list]: rows, total: count } : rows } })
  })

/** Until the list has stopped working ahead. */
const rest = (page: Page) =>
  page.locator('[role=list]').evaluate(
    (list) =>
      new Promise((rested) => {
        let timer = setTimeout(rested, 1000)
        new MutationObserver(() => {
          clearTimeout(timer)
          timer = setTimeout(rested, 1000)
        }).observe(list, { attributes: true, subtree: true })
      }),
  )

async function visitFirstRow(page: Page) {
  await page.locator(LIST_ROW).first().click()
  await page.waitForURL(/CarDetail/)
  await page.goBack()
  await rest(page)
}

const scrolling = (rows: number, before?: (page: Page) => Promise<unknown>) => async (page: Page) => {
  await inflate(page, 'JC16003', rows)
  await openShop(page, 'owner', '/carList')
  await page.getByText('全部已加载').waitFor()
  await before?.(page)
  await slowDown(page)
  await scrollFrames(page, '.ot-scroll-view', 20)
  const frames = await scrollFrames(page, '.ot-scroll-view', 240)
  const late = frames.filter((length) => length > 25).length
  return {
    time: frames.reduce((sum, length) => sum + length),
    late: `${late} of ${frames.length} frames late, the longest ${ms(Math.max(...frames))}`,
  }
}

const picker = (people: number) => async (page: Page) => {
  await inflate(page, 'TY03002', people)
  return fromHome('/operatorindex', '.ot-letter-list')(page)
}

async function recomputing(page: Page) {
  await page.goto('/sums/index.html')
  await slowDown(page)
  return { time: await page.evaluate<number>('timeSums(200)') }
}

const changingQuantity = (lines: number) => async (page: Page) => {
  await inflate(page, 'FW02004', lines, 'Part')
  await openShop(page, 'owner', '/service?id=work-3&billno=any')
  await page.getByRole('region', { name: '材料', exact: true }).locator(LIST_ROW).first().click()
  await page.getByRole('dialog').getByRole('spinbutton').fill('7')
  await slowDown(page)
  return { time: await tapPaint(page.getByRole('dialog').getByRole('button', { name: '确定' })) }
}

async function serviceEditor(page: Page) {
  await launch(page, '服务单')
  const car = page.getByText('浙A7M302')
  await car.waitFor()
  await slowDown(page)
  return { time: await screenPaint(page, '[aria-label=材料]', () => car.dispatchEvent('click')) }
}

const countingByScan = (lines: number) => async (page: Page) => {
  await inflate(page, 'KC04006', lines)
  await launch(page, '盘点单')
  await button(page, '确定').click()
  await page.locator(LIST_ROW).first().waitFor()
  await rest(page)
  // A line in sight, since one far below is not drawn.
  await hostAnswers(page, 'ScanCode', 'code-0')
  await slowDown(page)
  return { time: await tapPaint(button(page, '扫码')) }
}

const longChat = (messages: number) => async (page: Page) => {
  await page.request.post('/sandbox/reset')
  await page.request.post(`/sandbox/longChat?count=${messages}`)
  return fromHome('/chat/p2p-100286_emp-2', '.chat-row')(page)
}

const ms = (time: number) => `${Math.round(time)} ms`
const size = ({ count, kilobytes }: { count: number; kilobytes: number }) =>
  `${kilobytes.toFixed(1)} KB of script in ${count} files`
const report = (what: string, ...figures: string[]) => console.log(what.padEnd(38), figures.join(', '))

try {
  console.log(
    `Processor ${SLOWDOWN} times slower, ${NETWORK.megabits} Mbit/s, ${NETWORK.latency} ms a round trip; medians of ${RUNS}.\n`,
  )
  const bare = await typical(firstVisit('/bare/index.html'))
  const ratio = (time: number, goal: number) => `${(time / bare.time).toFixed(2)} × bare (goal ${goal})`
  report('Bare Vue page', ms(bare.time), size(bare.script))

  const login = await typical(firstVisit(LOGIN))
  report('Login page, first visit', ms(login.time), ratio(login.time, 1.3), `${size(login.script)} (goal 80 KB)`)
  const home = await typical(homeAfterLogin)
  report('Home, after the login', ms(home.time), ratio(home.time, 1.3))

  for (const [what, route, selector] of [
    ['Car list', '/carList', LIST_ROW],
    ['Car editor', '/addCar', '.ot-form-row'],
  ] as const) {
    const screen = await typical(fromHome(route, selector))
    report(`${what}, from the home`, ms(screen.time), ratio(screen.time, 1.5), size(screen.script))
  }
  report('Service editor, from the tap on a car', ms((await typical(serviceEditor)).time))

  report('Sums of a bill of 200 lines', ms((await typical(recomputing)).time))
  for (const lines of [5, 200])
    report(`A quantity among ${lines} lines`, ms((await typical(changingQuantity(lines))).time))
  for (const lines of [5, 500])
    report(`A scan among ${lines} counted lines`, ms((await typical(countingByScan(lines))).time))
  for (const messages of [20, 2000])
    report(`Chat of ${messages} messages`, ms((await typical(longChat(messages))).time))

  for (const people of [10, 1000]) report(`Picker of ${people} people`, ms((await typical(picker(people))).time))
  for (const rows of [100, 2000]) report(`Scrolling ${rows} loaded rows`, (await typical(scrolling(rows, rest))).late)
  report("… back from a row's detail", (await typical(scrolling(2000, visitFirstRow))).late)
  report('… as all 2000 arrive in one reply', (await typical(scrolling(2000))).late)

  report('List of the sample customers', ms((await typical(fromHome('/clientList', LIST_ROW))).time))
  await fetch(`${sandbox.address}/sandbox/manyCustomers`, { method: 'POST' })
  report('List of 20,000 customers', ms((await typical(fromHome('/clientList', LIST_ROW))).time))
} finally {
  await browser.close()
  sandbox.stop()
  for (const folder of [BARE, SUMS]) rmSync(folder, { recursive: true })
}
