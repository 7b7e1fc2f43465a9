export const WEAK_PASSWORD = '密码必须包含字母和数字,且长度不能小于6!'

/** At least two kinds among digits, letters and other characters. */
export const isStrongPassword = (password: string) =>
  password.length >= 6 && [/\d/, /[a-z]/i, /[^\da-z]/i].filter((kind) => kind.test(password)).length >= 2

/** The stricter rule of servers for which other characters do not count. */
export const hasLetterAndDigit = (password: string) =>
  password.length >= 6 && /\d/.test(password) && /[a-z]/i.test(password)
