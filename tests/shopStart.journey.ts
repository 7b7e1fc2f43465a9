import { expect, openShop, test } from './support/journey'

test('someone who logged in before lands on the home screen', async ({ page }) => {
  await openShop(page, 'adviser')
  await expect(page.getByRole('tab', { name: '工作台' })).toHaveAttribute('aria-selected', 'true')
})
