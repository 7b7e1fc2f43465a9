import { expectTitle, field, input, option, partnersNamed, pick, search, server, watchPicture } from './support/forms'
import { button, cutNetwork, expect, expectToast, launch, openRoute, openShop, row, test } from './support/journey'

test('a supplier is filed, found, edited and picked', async ({ page }) => {
  await launch(page, '供应商管理')
  await button(page, '新增').click()
  await button(page, '提交').click()
  await expectToast(page, '请检查必填项内容')

  await row(page, '所属类别').click()
  await button(page, '选中轮胎供应商').click()
  await expect(field(page, '供应商编码')).toHaveValue(/^GY\d+/)
  await field(page, '供应商名称').fill('杭州远大轮胎')
  await button(page, '新增联系人').click()
  await input(page, '请输入联系人姓名').fill('方亮')
  await input(page, '请输入手机').fill('13905710023')
  await button(page, '确定').click()
  await pick(page, '运费支付方式', '供方代垫')
  await row(page, '物流公司').click()
  await row(page, '钱塘速运').click()
  await field(page, '期初应付款').fill('1200')
  await button(page, '添加营业执照图片图片').click()
  const licenceIsKept = await watchPicture(page, '营业执照图片第1张')
  await button(page, '提交').click()
  await expect(page.getByRole('dialog')).toContainText('浙江恒通润滑油有限公司')
  await button(page, '确定').click()

  await expectTitle(page, '供应商信息')
  await search(page, '方亮')
  await row(page, '杭州远大轮胎').click()
  await page.getByRole('switch', { name: '既是客户又是供应商' }).click()
  await button(page, '营业执照图片第1张').click()
  await option(page, '删除').click()
  const restore = await cutNetwork(page, 'JC06029')
  await button(page, '提交').click()
  await button(page, '确定').click()
  await expectToast(page, '网络连接失败，请检查网络')
  expect(await licenceIsKept()).toBe(true)
  await restore()
  await button(page, '提交').click()
  await button(page, '确定').click()
  await expectTitle(page, '供应商信息')
  await expect.poll(licenceIsKept).toBe(false)

  const { rows } = await partnersNamed(page, '杭州远大轮胎')
  expect(await server(page, 'JC06028', { ID: rows[0].ID })).toMatchObject({
    master: { ClientKind: 2, AccountDirection: 3, WuLiuPayType: 1, BusinessLicPic: '' },
    clientd: { WuLiuClientID: 'client-24' },
    clientinit: { InitPayMoney: 1200 },
  })

  await openRoute(page, '/supplierSelector?pageFrom=index&type=purchaseIn&paramName=supplerQuery')
  await expect(row(page, '杭州宏发汽配商行')).toBeVisible()
  await expect(page.getByText(/钱塘速运|安澜财产保险|张伟/)).toHaveCount(0)
  await row(page, '杭州远大轮胎').click()
  await expect(page).toHaveURL(/#\/purchaseIn/)
})

test('a logistics firm and an insurer are partners of their own kinds', async ({ page }) => {
  await openShop(page, 'owner', '/logisticsList')
  await button(page, '新增').click()
  await row(page, '所属类别').click()
  await button(page, '选中专线物流').click()
  await field(page, '公司名称').fill('甬杭专线')
  await field(page, '公司简称').click()
  await expect(button(page, '删除联系人：甬杭专线')).toBeVisible()
  await expect(field(page, '公司编码')).toHaveValue(/^WL\d+/)
  await button(page, '提交').click()
  await expect(row(page, '甬杭专线 专线物流')).toBeVisible()

  await openRoute(page, '/insurer')
  await button(page, '新增').click()
  await expect(field(page, '公司编码')).toHaveValue(/^BX\d+/)
  await field(page, '公司编码').fill('BX-HA')
  await field(page, '公司名称').fill('华安保险')
  await field(page, '商业险返点比例').fill('0.2')
  await row(page, '业务员').click()
  await page.getByText('赵敏').click()
  await button(page, '提交').click()
  await expect(row(page, '华安保险')).toBeVisible()
  expect((await partnersNamed(page, '华安保险')).rows).toMatchObject([
    { ClientKind: 4, AccountDirection: 3, CommercialRate: 0.2, EmpName: '赵敏' },
  ])
})
