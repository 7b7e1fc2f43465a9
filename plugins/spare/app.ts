/*
 * Holds the state of the frame in a store that is bound to the shared pinia at once, so `app` is
 * the store itself and needs no call. The mutations change the state, and the later names lead to
 * the same functions. Only whether the side bar is open outlasts a reload, by a cookie.
 */
import { pinia } from '@shared/store/pinia'
import { defineStore } from 'pinia'
import { reactive, ref } from 'vue'
import { cookie } from './cookie'

/** The frame of a wide layout: its side bar and the chosen menu. */
export const app = defineStore('frame', () => {
  // The cookie says "1" for closed. Without one, `Number(null)` is 0 and the bar starts open.
  const sidebar = reactive({
    opened: !Number(cookie.readCookie('sidebarStatus')),
    withoutAnimation: false,
    show: false,
  })
  const device = ref('desktop')
  const selectMenu = ref<object>({})

  // A toggle passes no second argument and so clears the `withoutAnimation` of an earlier close.
  function moveSidebar(opened: boolean, withoutAnimation = false) {
    cookie.setCookie('sidebarStatus', opened ? '0' : '1')
    Object.assign(sidebar, { opened, withoutAnimation })
  }

  const mutations = {
    TOGGLE_SIDEBAR: () => moveSidebar(!sidebar.opened),
    CLOSE_SIDEBAR: (withoutAnimation: boolean) => moveSidebar(false, withoutAnimation),
    TOGGLE_DEVICE: (kind: string) => void (device.value = kind),
    SHOW_MENU: (show: boolean) => void (sidebar.show = show),
    SET_MENU: (menu: object) => void (selectMenu.value = menu),
  }
  return {
    sidebar,
    device,
    selectMenu,
    ...mutations,
    ToggleSideBar: mutations.TOGGLE_SIDEBAR,
    CloseSideBar: ({ withoutAnimation }: { withoutAnimation: boolean }) => mutations.CLOSE_SIDEBAR(withoutAnimation),
    ToggleDevice: mutations.TOGGLE_DEVICE,
    IsShowMenu: mutations.SHOW_MENU,
    SelectMenu: mutations.SET_MENU,
  }
})(pinia)
