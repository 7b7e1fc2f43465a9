import { isPlugIn } from '@shared/profile'
import { reportUnexpected } from '@shared/server/failure'
import { computed, ref, shallowRef, watch } from 'vue'
import type { Company, TargetProgress, User } from '../records'
import { bossApi } from '../server/bossApi'
import { type HomePageData, webApi } from '../server/webApi'
import { staffStore } from '../staffStore'
import { type AuditCounts, type IntegralInfo, loadAuditCounts, loadIntegralInfo } from './figures'
import { menusFor } from './menus'

/** What has not been loaded is undefined; null is a reply without data. */
interface Cards {
  counts?: AuditCounts
  integralInfo?: IntegralInfo
  progress?: TargetProgress[] | null
  trends?: HomePageData
}

async function companyCards({ EntInnerCode, PentID }: Company): Promise<Cards> {
  const trends = (await bossApi.GetHomePageData({ Name: EntInnerCode, ID: PentID })) ?? {}
  return { trends, progress: trends.types ?? null }
}

/** The home of the user, or of the company that was picked before this screen opened. */
export function useHome() {
  const otherInfo = staffStore.OtherCompanyInfo
  const roles = computed(() => (otherInfo ? { IsBoss: true, IsAgencySeeOthers: true } : staffStore.userInfo))
  const cards = shallowRef<Cards>({})
  /** In a plug-in the host has just logged in, so the home asks for nothing until the user taps. */
  const waits = ref(false)

  function ask(): Promise<Cards>[] {
    if (otherInfo) return [companyCards(otherInfo)]
    const counts = loadAuditCounts().then((counts) => ({ counts }))
    if (staffStore.userInfo?.IsBoss) return [counts, companyCards(staffStore.userInfo)]
    const integralInfo = loadIntegralInfo().then((integralInfo) => ({ integralInfo }))
    const progress = webApi.GetMonthlyPlanFinished().then((progress) => ({ progress }))
    return [counts, integralInfo, progress]
  }

  /** Each reply fills its own card. One that fails stays as it is. */
  async function load() {
    const user = staffStore.userInfo
    const fill = (card: Cards) => user === staffStore.userInfo && (cards.value = { ...cards.value, ...card })
    waits.value = false
    await Promise.all(ask().map((reply) => reply.then(fill).catch(reportUnexpected)))
  }

  function start(user?: User) {
    cards.value = {}
    waits.value = isPlugIn() && !otherInfo
    if (user && !waits.value) load()
  }
  watch(() => staffStore.userInfo, start, { immediate: true })

  return {
    otherInfo,
    isBoss: computed(() => !!roles.value?.IsBoss),
    menus: computed(() => menusFor(roles.value ?? {})),
    cards,
    waits,
    load,
  }
}
