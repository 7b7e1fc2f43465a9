import { expect, type Locator, type Page, test } from '@playwright/test'
import { join } from 'node:path'
import type { Query } from '../../plugins/shared/screens'
import { buildPage } from '../../tools/buildPage'

// One worker, so that the little app is built once.
test.describe.configure({ mode: 'default' })

const built = () => join(test.info().project.outputDir, 'screen-stack')

test.beforeAll(() => buildPage(import.meta.dirname, built()))

test.beforeEach(async ({ page }) => {
  await page.route('**/*', (route) => route.fulfill({ path: join(built(), new URL(route.request().url()).pathname) }))
  await page.goto('http://localhost/index.html')
  await expectScreen(page, 'work')
})

const expectScreen = (page: Page, name: string) => expect(page.getByRole('heading')).toHaveText(name)
const expectShown = (page: Page, what: 'query' | 'handed', value: unknown) =>
  expect(page.locator(`#${what}`)).toHaveText(JSON.stringify(value))
const input = (page: Page) => page.getByRole('textbox')
const routers = (page: Page) =>
  page.evaluate(() => JSON.parse(localStorage.routers).map(({ url }: { url: string }) => url))

const open = (page: Page, path: string, query: Query = {}) =>
  page.evaluate(([to, given]) => window.screens.openPath(to, given), [path, query] as const)
const replace = (page: Page, path: string) => page.evaluate((to) => window.screens.replacePath(to), path)

test('a covered screen keeps its input and its row; one that was left is made anew', async ({ page }) => {
  const row = page.getByText('row 60', { exact: true })
  await open(page, '/carList')
  await input(page).fill('浙A')
  await row.scrollIntoViewIfNeeded()
  await row.click()
  // The rows around it take their true heights over several frames.
  await page.locator('#rows').evaluate(async (rows) => {
    for (let still = 0, last = ''; still < 10;) {
      await new Promise(requestAnimationFrame)
      const layout = `${rows.scrollTop} ${rows.scrollHeight}`
      still = layout === last ? still + 1 : 0
      last = layout
    }
  })
  const place = await row.boundingBox()

  await open(page, '/CARLIST')
  await expect(input(page)).toHaveValue('')
  await input(page).fill('second')
  await page.goBack()
  await expect(input(page)).toHaveValue('浙A')
  await expect.poll(() => row.boundingBox()).toEqual(place)

  await page.goForward()
  await expect(input(page)).toHaveValue('')
})

test('records travel beside the address, and a reload keeps only the text keys', async ({ page }) => {
  const query = { paramName: 'selectCar', isSelector: true, bill: { lines: [1] } }
  await open(page, '/addCar', { ...query, temp: { item: 'preset' } })
  await expectShown(page, 'query', query)
  await expectShown(page, 'handed', { item: 'preset' })
  expect(await routers(page)).toEqual(['/work', '/addCar?paramName=selectCar&isSelector=true'])

  await page.reload()
  await expectShown(page, 'query', { paramName: 'selectCar', isSelector: true })
  await expectShown(page, 'handed', null)
  await page.goBack()
  await expectScreen(page, 'work')
  expect(await routers(page)).toEqual(['/work'])
})

test('a hand-back lasts one showing, and a second tap goes no further', async ({ page }) => {
  await open(page, '/carList')
  await page.evaluate(() => Promise.all([[1], [2]].map((line) => window.screens.openPath('/addCar', { line }))))
  await page.evaluate(() => Promise.all([1, 2].map(() => window.shown.handBack({ item: { ID: 7 } }))))
  await expectScreen(page, 'carList')
  await expectShown(page, 'handed', { line: [2], item: { ID: 7 } })

  await open(page, '/addCar')
  await page.goBack()
  await expectScreen(page, 'carList')
  await expectShown(page, 'handed', null)
})

test('a screen whose slow save ends under another one goes together with that', async ({ page }) => {
  await open(page, '/carList')
  const form = await page.evaluateHandle(() => window.shown)
  await open(page, '/addCar')
  await form.evaluate((screen) => screen.handBack({ item: 'saved' }))
  await expectScreen(page, 'addCar')
  await page.goBack()
  await expectScreen(page, 'work')
  await expectShown(page, 'handed', { item: 'saved' })
})

test('the second half of a double tap does not land on the next screen, nor closes the popup that the first has opened', async ({
  page,
}) => {
  const box = page.getByRole('checkbox')
  /** Opens the screen by a tap, and taps the box on it so soon that the phone counts two. */
  async function tapOnto(path: string, first: Locator) {
    await first.click()
    await open(page, `/${path}`)
    await expectScreen(page, path)
    await box.hover()
    await page.mouse.down({ clickCount: 2 })
    await page.mouse.up({ clickCount: 2 })
  }
  await tapOnto('carList', box)
  await expect(box).not.toBeChecked()
  // An Android phone counts taps that lie far from each other, too.
  await tapOnto('addCar', input(page))
  await expect(box).toBeChecked()

  // The box says whether a popup is open.
  await box.uncheck()
  await box.dblclick()
  await expect(box).toBeChecked()
  // A tap that has only closed something hides no second one.
  await box.dblclick()
  await expect(box).toBeChecked()
})

test('nor does it where the browser does not count taps, as on an iPhone', async ({ page }) => {
  await page.addInitScript(() => Object.defineProperty(navigator, 'userAgent', { value: 'iPhone' }))
  await page.reload()
  const tap = (target: Locator, timeStamp: number, clientY = 100) =>
    target.evaluate(
      (element: HTMLElement, [timeStamp, clientY]) => {
        const touch = new Event('touchstart', { bubbles: true })
        const given = { timeStamp: { value: timeStamp }, touches: { value: [{ clientX: 100, clientY }] } }
        element.dispatchEvent(Object.defineProperties(touch, given))
        element.click()
      },
      [timeStamp, clientY] as const,
    )

  const box = page.getByRole('checkbox')
  await tap(page.getByRole('heading'), 1000)
  await open(page, '/carList')
  await expectScreen(page, 'carList')
  await tap(box, 1200)
  await expect(box).not.toBeChecked()
  await tap(box, 1300)
  await expect(box).toBeChecked()

  // A quick tap at another place is no second half.
  await tap(page.getByRole('heading'), 2000)
  await open(page, '/carList')
  await expectScreen(page, 'carList')
  await tap(box, 2200, 300)
  await expect(box).toBeChecked()
})

test('a picker in front of a bill gives way to it', async ({ page }) => {
  await open(page, '/carList', { pageFrom: 'index', type: 'addCar' })
  await page.evaluate(() => window.shown.choose({ item: 'car' }))
  await expectScreen(page, 'addCar')
  await expectShown(page, 'handed', { pageFrom: 'index', type: 'addCar', item: 'car' })
  expect(await routers(page)).toEqual(['/work', '/addCar?routerType=replace'])
  await page.goBack()
  await expectScreen(page, 'work')
})

test('back by several steps, and back to the nearest of one kind', async ({ page }) => {
  await open(page, '/carList')
  for (const step of [1, 2, 3, 4]) await open(page, '/addCar', { step })

  await page.evaluate(() => window.screens.goBackPage(2))
  await expectShown(page, 'query', { step: 2 })
  await page.evaluate(() => window.screens.backTo({ path: '/carList', component: {} }))
  await expectScreen(page, 'carList')
  expect(await routers(page)).toEqual(['/work', '/carList'])
})

test('tabs share one place in the pile and stay alive', async ({ page }) => {
  await input(page).fill('on work')
  await replace(page, '/mine')
  await open(page, '/addCar')
  await page.goBack()
  await expectScreen(page, 'mine')
  await replace(page, '/work')
  await expect(input(page)).toHaveValue('on work')
  expect(await routers(page)).toEqual(['/work'])
})

test('a screen may refuse to be left', async ({ page }) => {
  await open(page, '/addCar')
  await page.evaluate(() => window.shown.guardLeaving(() => !document.querySelector('input')!.value))
  await input(page).fill('unsaved')
  await page.evaluate(() => window.screens.goBackPage())
  await expect(page).toHaveURL(/addCar/)
  await expect(input(page)).toHaveValue('unsaved')

  await input(page).clear()
  await page.goBack()
  await expectScreen(page, 'work')
})

test('what a slow answer opens waits until the user has said whether to leave', async ({ page }) => {
  const leave = (answer: boolean) =>
    page.evaluate((leaves) => {
      window.shown.guardLeaving(() => {
        setTimeout(() => window.screens.openPath('/carList'))
        return new Promise((answered) => setTimeout(answered, 50, leaves))
      })
      history.back()
    }, answer)
  await open(page, '/addCar')
  await leave(false)
  await expectScreen(page, 'carList')
  await page.goBack()
  await expectScreen(page, 'addCar')
  await leave(true)
  await expectScreen(page, 'work')
})

test('a form that asks before it is left outlasts two touches of the back key in one go', async ({ page }) => {
  await open(page, '/carList')
  await open(page, '/addCar')
  await input(page).fill('unsaved')
  await page.evaluate(async () => {
    const asked = new Promise<boolean>((answered) => setTimeout(answered, 50, false))
    window.shown.guardLeaving(() => asked)
    history.back()
    history.back()
    await asked
  })
  await open(page, '/carList')
  await expectScreen(page, 'carList')
  await page.goBack()
  await expect(input(page)).toHaveValue('unsaved')
  await page.evaluate(() => window.shown.guardLeaving(async () => true))
  await page.goBack()
  await expectScreen(page, 'carList')
  expect(await routers(page)).toEqual(['/work', '/carList'])
})

test('the back key closes a popup first, but not one on a covered screen', async ({ page }) => {
  const popup = page.getByRole('checkbox')
  await open(page, '/carList')
  await popup.check()
  await open(page, '/addCar')
  await page.goBack()
  await expect(popup).toBeChecked()

  await page.goBack()
  await expect(popup).not.toBeChecked()
  await expect(page).toHaveURL(/carList/)

  await popup.check()
  await page.evaluate(() => window.shown.close())
  await expectScreen(page, 'work')
})
