import { askHostToUpdate, updateCode } from '@shared/account/update'
import { nativeBridge } from '@shared/host/nativeBridge'
import { ssoApi } from '@shared/server/ssoServer'
import { dialog } from '@shared/ui/dialog'
import { appConfig } from '../appConfig'

const title = '检测更新'

export async function checkForUpdate() {
  const { appVersion } = appConfig
  if (!nativeBridge.checkMethod('Update4web')) return askHostToUpdate(appVersion)

  const online = (await ssoApi.getLastVersion()).files?.[0]?.versionname
  if (!online) return
  const versions = `当前版本:${appVersion}\n线上版本:${online}\n`
  if (online === appVersion) return dialog.alert(`${versions}当前版本与线上版本一致，不需要更新。`, title)
  if (await dialog.confirm(`${versions}当前版本与线上版本不一致，是否要进行更新？`, { title, danger: true }))
    nativeBridge.Update4web(updateCode(appVersion))
}
