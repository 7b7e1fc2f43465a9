import type { Page } from '@playwright/test'
import { field, pick, server, where } from './forms'
import { button, openShop, scannerReads } from './journey'
import { section, tap } from './steps'

/** Opens a new service bill for the car, with all that a save demands. */
export async function beginServiceBill(page: Page, plate: string, mileage = '50000', account = 'owner') {
  await openShop(page, account, '/service')
  await scannerReads(page, plate)
  await tap(page, '扫描车牌')
  await pick(page, '业务类别', '保养')
  await field(page, '本次里程').fill(mileage)
}

/** Adds 更换机油机滤, and gives the section that it stands in. */
export async function addOilChange(page: Page) {
  const work = section(page, '项目').last()
  await work.getByRole('button', { name: '添加', exact: true }).first().click()
  await page.getByText('更换机油机滤').click()
  await button(page, '确定').click()
  return work
}

/** The car's service bills that are not settled. */
export const openBills = (page: Page, plate: string) => server(page, 'FW02043', where({ CarCode: plate }))
