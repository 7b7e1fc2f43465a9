import { stored } from '@shared/session/stored'
import { expect, it, vi } from 'vitest'
import { serverAnswers, shopSession } from '../../../../tests/support/wire'
import { loadReferenceLists } from './referenceLists'

it('the lists come also when the connection is lost at each first request for one', async () => {
  vi.useFakeTimers()
  shopSession()
  const asked = new Set<string>()
  serverAnswers(({ url }) => {
    if (!asked.has(url)) return asked.add(url) && Promise.reject(new TypeError())
    return { code: 0, data: [{ Kind: 10, SimpleName: '保养' }] }
  })
  const loaded = loadReferenceLists('E')
  await vi.runAllTimersAsync()
  await loaded
  vi.useRealTimers()
  expect(stored.otherInfo.get()).toMatchObject({ BusinessCategory: [{ SimpleName: '保养' }], checkSet: [{}] })
  expect(stored.otherInfo.get()).toMatchObject({ InvoiceType: [{}], SettleName: [{}], CashBankCode: [{}] })
})
