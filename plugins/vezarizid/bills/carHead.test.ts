import { expect, test } from 'vitest'
import { serverAnswers, shopSession } from '../../../tests/support/wire'
import { shallowRef } from 'vue'
import { carOfHead, loadCar, recallCar } from './carHead'

test('a bill shows the customer who pays it, also when the car has been sold since', async () => {
  shopSession()
  const car = { CarID: 'car', CarCode: '浙A1R286', ClientID: 'new', ClientName: 'New', ClientOpenID: 'wx-new' }
  serverAnswers(({ url, body }) => {
    if (url.includes('TY04001')) return { code: 0, data: { rows: [car], total: 1 } }
    const { ID } = JSON.parse(body).data
    if (ID === 'gone') return { code: 0, data: null }
    return { code: 0, data: { master: { ID, ClientName: ID, OpenID: `wx-${ID}` }, links: [], tips: [] } }
  })
  const head = { CarID: 'car', CarCode: '浙A1R286', CarVIN: '', ClientID: 'payer', ClientName: '', ClientMobile: '' }
  const payer = { CarID: 'car', ClientID: 'payer', ClientName: 'payer', ClientOpenID: 'wx-payer' }
  expect(await carOfHead(head)).toMatchObject(payer)
  const shown = shallowRef({})
  await recallCar(shown, head)
  expect(shown.value).toMatchObject({ ...payer, master: { ID: 'payer' } })
  expect(await loadCar('car', 'payer')).toMatchObject({ ...payer, master: { ID: 'payer' } })
  expect(await loadCar('car', 'gone')).toMatchObject({ ClientID: 'new' })
  expect(await loadCar('car')).toMatchObject({ ClientID: 'new', master: { ID: 'new' } })
})
