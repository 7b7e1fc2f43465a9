import { forgetLogins, forgetShopLogin } from '@shared/account/forgetLogins'
import { expect, it } from 'vitest'
import { forgetFormerAccount } from './endSession'

it('another account finds nothing of the one before, and the phone as it was', () => {
  const ofThePhone = { loginName: 'new', UniqueIdentity: 'phone', garvioIP: 'http://shop/api/', theme_new: 'black' }
  const ofTheAccount = {
    sessionAccount: 'old',
    gvToken: 'T',
    operatorData: '{}',
    otherInfo: '{}',
    currentClientInfo: '{}',
  }
  Object.assign(localStorage, ofThePhone, ofTheAccount)
  forgetFormerAccount()
  expect({ ...localStorage }).toEqual(ofThePhone)
})

it.each([
  ['by a login elsewhere', forgetShopLogin],
  ['by himself', forgetLogins],
])('who was logged out %s is still known to have bought parts, and nobody else is', async (_, logOut) => {
  localStorage.clear()
  Object.assign(localStorage, {
    loginName: 'cashier',
    sessionAccount: 'cashier',
    gvToken: 'T',
    boughtParts: '[{}]',
  })
  await logOut()
  forgetFormerAccount()
  expect(localStorage).toMatchObject({ boughtParts: '[{}]' })
  expect(localStorage.gvToken).toBeUndefined()
  localStorage.loginName = 'adviser'
  forgetFormerAccount()
  expect(localStorage.boughtParts).toBeUndefined()
})
