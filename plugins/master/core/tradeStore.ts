import { isOn } from '@shared/helpers/records'
import { pinia } from '@shared/store/pinia'
import { defineStore } from 'pinia'
import { computed, ref, shallowRef } from 'vue'
import type { UserRecord } from './records'
import { cachedUser, tradeStored } from './stored'

/** The account for trying the app out, which sees nothing of the trade. */
const isAppAccount = () => tradeStored.loginname.get()?.toLowerCase() === 'app'

export const tradeStore = defineStore('trade', () => {
  const userInfo = shallowRef(cachedUser())
  const appAccount = ref(isAppAccount())
  /** True until the mall has made its one check of the phone's city. */
  const firstLoad = ref(true)

  /** Without a record, takes over what a change of session has left in storage. */
  function updateUserInfo(user?: UserRecord) {
    if (user) tradeStored.userInfo.set(user)
    userInfo.value = cachedUser()
    appAccount.value = isAppAccount()
  }

  return {
    userInfo,
    updateUserInfo,
    appAccount,
    /** The trading part of the app is closed to this user. */
    flagClosePtv: computed(() => appAccount.value || isOn(userInfo.value?.flagClosePtv)),
    firstLoad,
    setFirst: (first: boolean) => void (firstLoad.value = first),
  }
})(pinia)
