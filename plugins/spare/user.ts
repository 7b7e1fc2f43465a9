import { pinia } from '@shared/store/pinia'
import { defineStore } from 'pinia'
import { reactive, toRefs } from 'vue'

const nobody = () => ({ token: '', userId: '', userInfo: {} as object, userMenu: [] as object[] })

/** A user held for the life of the page. The sessions of the three apps are in `stored`, not here. */
export const user = defineStore('user', () => {
  const state = reactive({ ...nobody(), otherInfo: {} as object })
  const setter =
    <Field extends keyof typeof state>(field: Field) =>
    (value: (typeof state)[Field]) =>
      void (state[field] = value)

  return {
    ...toRefs(state),
    SET_TOKEN: setter('token'),
    SET_UserId: setter('userId'),
    SET_UserInfo: setter('userInfo'),
    SET_UserMenu: setter('userMenu'),
    SET_OtherInfo: setter('otherInfo'),
    Login: (form: { loginCode: string }) => void (form.loginCode = form.loginCode.trim()),
    GetInfo: () => state.userInfo,
    FedLogOut: () => void Object.assign(state, nobody()),
  }
})(pinia)
