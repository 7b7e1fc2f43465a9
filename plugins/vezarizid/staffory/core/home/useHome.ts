import type { LoadState } from '@shared/helpers/async'
import { today } from '@shared/helpers/today'
import { isPlugIn } from '@shared/profile'
import { reportUnexpected } from '@shared/server/failure'
import { computed, ref, shallowRef, watch } from 'vue'
import type { Company, TargetProgress, User } from '../records'
import { bossApi } from '../server/bossApi'
import { webApi, type HomePageData } from '../server/webApi'
import { staffStore } from '../staffStore'
import { loadAuditCounts, loadIntegralInfo, type AuditCounts, type IntegralInfo } from './figures'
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
  // In a plug-in the host has just logged in, so the home asks for nothing until the user taps.
  const waitsForTap = isPlugIn() && !otherInfo
  const state = ref<LoadState | 'unasked'>('unasked')
  let newest = 0

  function ask(): Promise<Cards>[] {
    if (otherInfo) return [companyCards(otherInfo)]
    const counts = loadAuditCounts().then((counts) => ({ counts }))
    if (staffStore.userInfo?.IsBoss) return [counts, companyCards(staffStore.userInfo)]
    const integralInfo = loadIntegralInfo().then((integralInfo) => ({ integralInfo }))
    const progress = webApi.GetMonthlyPlanFinished().then((progress) => ({ progress }))
    return [counts, integralInfo, progress]
  }

  /** Each reply fills its own card, unless the home has asked anew or another user has come. Until then, a card stays. */
  async function load() {
    const turn = ++newest
    const fill = (card: Cards) => turn === newest && (cards.value = { ...cards.value, ...card })
    if (state.value !== 'ready') state.value = 'loading'
    const outcomes = await Promise.allSettled(ask().map((reply) => reply.then(fill)))
    const failures = outcomes.filter((outcome) => outcome.status === 'rejected')
    for (const { reason } of failures) reportUnexpected(reason)
    if (turn === newest) state.value = failures.length ? 'failed' : 'ready'
  }

  /** A report that the user has passed, or a target that was changed, counts at once; so does a new day. */
  const refresh = () => staffStore.userInfo && state.value !== 'unasked' && load()

  function start(user?: User) {
    newest++
    cards.value = {}
    state.value = waitsForTap ? 'unasked' : 'loading'
    if (user && !waitsForTap) load()
  }
  watch(() => staffStore.userInfo, start, { immediate: true })
  watch(today, refresh)

  return {
    otherInfo,
    isBoss: computed(() => !!roles.value?.IsBoss),
    menus: computed(() => menusFor(roles.value ?? {})),
    cards,
    state,
    load,
    refresh,
  }
}
