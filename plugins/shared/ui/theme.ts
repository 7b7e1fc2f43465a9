/*
 * Keeps one theme for each login name and shows it by pointing the page's theme link at another
 * stylesheet.
 */
import { ref } from 'vue'
import { stored } from '../session/stored'

export const THEMES = [
  { text: '品牌蓝', value: 'default' },
  { text: '科技黑', value: 'black' },
  { text: '少女粉', value: 'pink' },
  { text: '典雅紫', value: 'purple' },
]

export const userTheme = ref('default')

const ownTheme = () => stored.theme(stored.loginName.get())

export function applyStoredTheme() {
  // A stored value that is not among `THEMES` counts as the default.
  userTheme.value = THEMES.find(({ value }) => value === ownTheme().get())?.value ?? 'default'
  const sheet = document.querySelector<HTMLLinkElement>('link[name=theme]')
  // Resolved against the present sheet, so "black" gives black.css in the same folder.
  const href = sheet && new URL(`${userTheme.value}.css`, sheet.href).href
  if (href && sheet.href !== href) sheet.href = href
}

export function SET_THEME(theme: string) {
  ownTheme().set(theme)
  applyStoredTheme()
}
