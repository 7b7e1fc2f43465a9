import { search } from './support/forms'
import { button, cutNetwork, expect, holdBack, openRoute, openShop, row, test } from './support/journey'

test('a salesman is found by letter and by role, and comes back to the form', async ({ page }) => {
  await openShop(page, 'owner', '/setInfo')
  await button(page, '业务员').click()

  await button(page, 'Z').click()
  await expect(button(page, '周丽')).toBeInViewport()

  const reconnect = await cutNetwork(page, 'TY03002')
  const advisersOnly = page.getByRole('checkbox', { name: '是否为服务顾问' })
  await advisersOnly.click()
  await expect(page.getByText('加载失败')).toBeVisible()
  await advisersOnly.click()
  await expect(button(page, '周丽')).toBeVisible()

  await reconnect()
  await advisersOnly.click()
  await expect(page.getByRole('group', { name: 'Z', exact: true }).getByRole('button')).toHaveText(['赵敏'])
  await button(page, '赵敏').dblclick()
  await expect(button(page, '业务员')).toHaveText('赵敏')

  await button(page, '业务员').click()
  await button(page, '陈远').waitFor()
  await page.goBack()
  await expect(button(page, '业务员')).toHaveText('赵敏')
})

test('of two rows that are tapped before their picker shows, only the second is filled', async ({ page }) => {
  await openShop(page, 'owner', '/service')
  await row(page, '更多接待信息').click()
  const arrive = await holdBack(page, 'operatorPicker')
  for (const name of ['服务顾问', '质检人']) await row(page, name).dispatchEvent('click')
  await arrive()
  await button(page, '林晓雯').click()
  await expect(row(page, '质检人')).toContainText('林晓雯')
  await expect(row(page, '服务顾问')).not.toContainText('林晓雯')
})

test('of a thousand people only those near are built, and a jump by letter lands on them', async ({ page }) => {
  const data = [...'ABCDEFGHJK'].flatMap((EmpSpell) =>
    Array.from({ length: 100 }, (_, index) => ({ ID: EmpSpell + index, EmpName: `员工${EmpSpell}${index}`, EmpSpell })),
  )
  await openShop(page, 'owner', '/setInfo')
  await page.route(/TY03002/, (route) => route.fulfill({ json: { code: 0, data } }))
  await button(page, '业务员').click()
  await expect(button(page, '员工A0')).toBeInViewport()
  expect(await page.locator('.ot-pick-row').count()).toBeLessThan(100)

  for (const letter of 'HC') {
    await button(page, letter).click()
    await expect(button(page, `员工${letter}0`)).toBeInViewport({ ratio: 0.9 })
    await expect(button(page, `员工${letter}6`)).toBeInViewport()
  }
  await expect(page.getByText('员工E50')).toHaveCount(0)
  await button(page, '员工C0').click()
  await expect(button(page, '业务员')).toHaveText('员工C0')
})

test('a jump by letter stays on its letter when the rows above are higher than guessed', async ({ page }) => {
  const data = [...'ABCDEFGHJK'].flatMap((EmpSpell) =>
    Array.from({ length: 20 }, (_, index) => ({ ID: EmpSpell + index, EmpName: '很长的名字'.repeat(9), EmpSpell })),
  )
  await openShop(page)
  // As on an iPhone, where the browser does not make up for them.
  await page.addStyleTag({ content: '* { overflow-anchor: none }' })
  await page.route(/TY03002/, (route) => route.fulfill({ json: { code: 0, data } }))
  await openRoute(page, '/operatorindex')
  await button(page, 'H').click()

  const group = (name: string) => page.getByRole('group', { name, exact: true })
  // The farthest rows are the last to be built.
  await expect(group('K').getByRole('button')).toHaveCount(20)
  const [list, letter] = [await page.locator('.ot-letter-list').boundingBox(), await group('H').boundingBox()]
  expect(Math.abs(letter!.y - list!.y)).toBeLessThan(2)
})

test('a search on the phone shows its matches from the first', async ({ page }) => {
  const data = Array.from({ length: 60 }, (_, ID) => ({ ID, StorageName: `仓${ID}`, StorageCode: ID % 2 ? 'A' : 'B' }))
  await openShop(page)
  await page.route(/TY03012/, (route) => route.fulfill({ json: { code: 0, data } }))
  await openRoute(page, '/storagePicker')
  await page.getByRole('checkbox', { name: '仓39' }).click()
  await search(page, 'A')
  await expect(page.getByRole('checkbox', { name: '仓1（A）' })).toBeInViewport()
})

test('companies load at the second try, and keep their checks across searches', async ({ page }) => {
  await openShop(page)
  const reconnect = await cutNetwork(page, 'JC01013')
  await openRoute(page, '/companyList')
  await expect(page.getByText('加载失败')).toBeVisible()
  await reconnect()
  await button(page, '重新加载').click()

  for (const name of ['萧山', '西湖']) {
    await search(page, name)
    await expect(page.getByRole('checkbox')).toHaveText([new RegExp(name)])
    await page.getByRole('checkbox').click()
  }
  await search(page, '')
  await expect(page.getByRole('checkbox', { checked: true })).toHaveText([/西湖/, /萧山/])
})
