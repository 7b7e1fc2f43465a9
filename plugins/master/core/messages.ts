import { latest } from '@shared/helpers/async'
import { reportUnexpected } from '@shared/server/failure'
import { appStore } from '@shared/store/appStore'
import { gvBaseData } from '@shared/store/gvBaseData'
import { watch } from 'vue'
import { tradeStored } from './stored'

/** The remarks and pins that the session list shows. */
const askLabels = latest(async (carOwnerId: string) => {
  const { kfManagerApi, stewardKey } = await import('../chat/stewardApi')
  return kfManagerApi.getMyCarOwnerLabelList({ ...stewardKey(), carOwnerId })
})

const loadLabels = async (accounts: string) => gvBaseData.MUTATION_RenZheng_List({ list: await askLabels(accounts) })

async function connect(uid: string, sdktoken: string) {
  const { imStore } = await import('@shared/chat/imStore')
  const partners = () => imStore.sessionlist.filter(imStore.isTalk).map(({ to }) => to)
  // Each company keeps labels of its own.
  watch([() => imStore.sessionlist, () => tradeStored.clientid.get()], () =>
    loadLabels(partners().join(',')).catch(reportUnexpected),
  )
  imStore.connect({ login: { uid, sdktoken } })
}

/** Once per page. Without an account at the message service the app works on without messages. */
export function connectMessages(account?: string, token?: string) {
  if (!appStore.isRefresh) return
  if (account && token) connect(account, token)
  appStore.updateRefreshState()
}
