import { isHaveMenu } from '@trade/core/menuRights'
import type { Directive } from 'vue'

/** Offers a control only to users who hold the permission. */
export const vPermission: Directive<HTMLElement, string> = (element, { value }) => {
  element.style.display = isHaveMenu(value) ? '' : 'none'
}
