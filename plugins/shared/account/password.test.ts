import { expect, test } from 'vitest'
import { hasLetterAndDigit, isStrongPassword } from './password'

test.each([
  ['abc123', true, true],
  ['abc!@#', true, false],
  ['123!@#', true, false],
  ['abcDEF', false, false],
  ['123456', false, false],
  ['!@#$%^', false, false],
  ['ab12!', false, false],
])('"%s" is strong: %s, by the stricter rule: %s', (password, strong, strict) => {
  expect([isStrongPassword(password), hasLetterAndDigit(password)]).toEqual([strong, strict])
})
