import { askHostToUpdate, updateCode } from '@shared/account/update'
import { nativeBridge } from '@shared/host/nativeBridge'
import { ssoApi } from '@shared/server/ssoServer'
import { dialog } from '@shared/ui/dialog'
import { appConfig } from '../appConfig'

export async function checkForUpdate() {
  const { appVersion } = appConfig
  if (!nativeBridge.checkMethod('Update4web')) return askHostToUpdate(appVersion)

  const online = (await ssoApi.getLastVersion()).files?.[0]?.versionname
  if (!online) return
  const isNewest = online === appVersion
  const verdict = isNewest ? '一致，不需要更新。' : '不一致，是否要进行更新？'
  const agreed = await dialog.confirm(`当前版本:${appVersion}\n线上版本:${online}\n当前版本与线上版本${verdict}`, {
    title: '检测更新',
    danger: true,
    cancelText: isNewest ? '' : undefined,
  })
  if (agreed && !isNewest) nativeBridge.Update4web(updateCode(appVersion))
}
