import { expect, it, vi } from 'vitest'
import { keepOptions, shopOption } from './options'
import { getUserRight, Right } from './rights'
import { stored } from './stored'

it.each(['', '{"cut', 'null', 'undefined', '"text"'])(
  'reads the stored text %j as no record, list or address',
  (text) => {
    localStorage.setItem('loginMess', text)
    localStorage.setItem('functionData', text)
    localStorage.setItem('garvioIP', text)
    for (const slot of [stored.loginMess, stored.functionData, stored.garvioIP]) expect(slot.get()).toBeUndefined()
  },
)

it('does not take a list for a record, nor a record for a list', () => {
  localStorage.setItem('loginMess', '[]')
  localStorage.setItem('functionData', '{}')
  expect([stored.loginMess.get(), stored.functionData.get()]).toEqual([undefined, undefined])
})

it('denies everything until rights are stored; then by bit, and nothing that they do not name', () => {
  expect(getUserRight(9999, Right.open)).toBe(false)
  stored.functionData.set([{ FunctionCode: 2070, OperRight: 0b1000101 }])
  expect([Right.open, Right.add, Right.modify, Right.print].map((bit) => getUserRight(2070, bit))).toEqual([
    true,
    false,
    true,
    true,
  ])
  expect(getUserRight(9999, Right.void)).toBe(true)
})

it('knows options and rights also when the server writes their numbers as texts', () => {
  localStorage.setItem(
    'operatorData',
    '{"pub":[{"OptionNo":"102002","OptionValue1":2},{"OptionNo":"400018","OptionValue1":null}]}',
  )
  localStorage.setItem('functionData', '[{"FunctionCode":"2070","OperRight":"4"}]')
  expect([shopOption(102002), shopOption(400018), shopOption(102001)]).toEqual(['2', undefined, undefined])
  keepOptions([{ OptionNo: 102002, OptionValue1: '3' }])
  expect(shopOption(102002)).toBe('3')
  expect([getUserRight(2070, Right.modify), getUserRight(2070, Right.open)]).toEqual([true, false])
})

it('on a full phone the work goes on, and nothing of the person before comes back', () => {
  const phone = localStorage
  stored.loginName.set('former')
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => phone.getItem(key),
    removeItem: (key: string) => phone.removeItem(key),
    setItem() {
      throw new DOMException('', 'QuotaExceededError')
    },
  })
  stored.loginName.set('present')
  expect([stored.loginName.get(), phone.getItem('loginName')]).toEqual(['present', null])
  vi.unstubAllGlobals()
  stored.loginName.set('next')
  expect([stored.loginName.get(), phone.getItem('loginName')]).toEqual(['next', 'next'])
})
