import { type Credentials, keptCredentials, leaveForLogin } from '@shared/account/credentials'
import { deviceIdentity } from '@shared/account/deviceIdentity'
import { useStart } from '@shared/account/useStart'
import { nativeBridge } from '@shared/host/nativeBridge'
import { reasonOf, Refusal } from '@shared/server/failure'
import { loginApi } from '@shared/server/shopApi'
import { turnPageToLogin } from '@shared/session/page'
import type { EditionOffer } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { shallowRef } from 'vue'
import { loginAgin } from './loginAgin'

/** Set while the user has an edition to choose. */
export const editionChoice = shallowRef<{ offers: EditionOffer[]; choose(offer: EditionOffer): void }>()

async function askForEditions(credentials: Credentials) {
  try {
    return await loginApi.LoginGV({ ...credentials, UniqueIdentity: deviceIdentity() })
  } catch (failure) {
    toast.failed(reasonOf(failure) || '登录失败')
    nativeBridge.CloseLoading()
    setTimeout(() => turnPageToLogin(), 500)
  }
}

async function pickEdition(offers: EditionOffer[]) {
  if (!offers.length) throw new Refusal('该账号尚未开通任何版本，请联系管理员')
  if (offers.length === 1) return offers[0]!

  const last = stored.ProductVersion.get()
  if (last) {
    const offer = offers.find(({ ProductVersion }) => ProductVersion === last)
    if (!offer) throw new Refusal('上次使用的版本已不可用，请重新登录')
    return offer
  }
  const chosen = await new Promise<EditionOffer>((choose) => (editionChoice.value = { offers, choose }))
  editionChoice.value = undefined
  return chosen
}

/** The silent login of a standalone start. */
export const resumeSession = useStart(async () => {
  const credentials = await keptCredentials()
  if (!credentials) return leaveForLogin()
  stored.loginMess.empty()
  const offers = await askForEditions(credentials)
  if (offers) await loginAgin(await pickEdition(offers), credentials)
})
