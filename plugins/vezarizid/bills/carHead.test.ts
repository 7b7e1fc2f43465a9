import { expect, test } from 'vitest'
import { serverAnswers, shopSession } from '../../../tests/support/wire'
import { loadCar } from './carHead'

test('new lines take the prices of the customer who pays, also when the car has been sold since', async () => {
  shopSession()
  serverAnswers(({ url, body }) =>
    url.includes('TY04001')
      ? { code: 0, data: { rows: [{ CarID: 'car', ClientID: 'new' }], total: 1 } }
      : { code: 0, data: { master: { ID: JSON.parse(body).data.ID } } },
  )
  expect(await loadCar('car', 'payer')).toMatchObject({ ClientID: 'new', master: { ID: 'payer' } })
  expect(await loadCar('car')).toMatchObject({ ClientID: 'new', master: { ID: 'new' } })
})
