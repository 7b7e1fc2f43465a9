import { stored } from '@shared/session/stored'
import { codedOptions } from '@shop/ui/choosers/selectorOptions'
import { expect, it, vi } from 'vitest'
import { computed } from 'vue'
import { serverAnswers, shopSession } from '../../../../tests/support/wire'
import { loadReferenceLists } from './referenceLists'

it('the lists come also when the connection is lost at each first request for one, and reach a screen that is open', async () => {
  vi.useFakeTimers()
  shopSession()
  const asked = new Set<string>()
  serverAnswers(({ url }) => {
    if (!asked.has(url)) return asked.add(url) && Promise.reject(new TypeError())
    return { code: 0, data: [{ Kind: 10, SimpleName: '保养' }] }
  })
  const offered = computed(() => codedOptions('BusinessCategory'))
  expect(offered.value).toEqual([])
  const loaded = loadReferenceLists('E')
  await vi.runAllTimersAsync()
  await loaded
  vi.useRealTimers()
  expect(offered.value).toMatchObject([{ text: '保养' }])
  expect(stored.otherInfo.get()).toMatchObject({ BusinessCategory: [{ SimpleName: '保养' }], checkSet: [{}] })
  expect(stored.otherInfo.get()).toMatchObject({ InvoiceType: [{}], SettleName: [{}], CashBankCode: [{}] })
})
