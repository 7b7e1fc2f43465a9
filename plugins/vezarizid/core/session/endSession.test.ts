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
