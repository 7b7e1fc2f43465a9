import { pinia } from '@shared/store/pinia'
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import type { Company, User } from './records'

type OtherCompany = Company & { EntName: string }

/** The home of another company. */
export const VISIT_HOME = '/index/work'

/** What this app adds to `appStore`. A reload starts it anew. */
export const staffStore = defineStore('staff', () => {
  /** Set once this page's session stands. Only the home screen ever sees it missing. */
  const userInfo = shallowRef<User>()
  /** The company that an agency user is looking at, read-only. */
  const OtherCompanyInfo = shallowRef<OtherCompany | null>(null)
  return {
    userInfo,
    OtherCompanyInfo,
    setOtherCompanyInfo: (company: OtherCompany | null = null) => void (OtherCompanyInfo.value = company),
    /** The company that lists and figures are about. */
    company: computed<Company | undefined>(() => OtherCompanyInfo.value ?? userInfo.value),
  }
})(pinia)
