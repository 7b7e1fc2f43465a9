import type { Component } from 'vue'

export interface MenuItem {
  title: string
  icon?: Component
  /** The title bar raises `<type>_click` for it. */
  type?: string
  onClick?: () => unknown
}
