export const WEAK_PASSWORD = '密码必须包含字母和数字,且长度不能小于6!'

/** Some servers trim a password and some do not, so one with outer blanks could lock its owner out. */
const isWellFormed = (password: string) => password.length >= 6 && password === password.trim()

/** At least two kinds among digits, letters and other characters. */
export const isStrongPassword = (password: string) =>
  isWellFormed(password) && [/\d/, /[a-z]/i, /[^\da-z]/i].filter((kind) => kind.test(password)).length >= 2

/** The stricter rule of servers for which other characters do not count. */
export const hasLetterAndDigit = (password: string) =>
  isWellFormed(password) && /\d/.test(password) && /[a-z]/i.test(password)
