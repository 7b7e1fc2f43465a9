import { appStore } from '@shared/store/appStore'
import { carLookups } from './lookups'
import type { CarInfo } from './records'

/** Shows, full screen, the code by which a car's contact binds the shop's WeChat account. */
export async function showBindingCode(
  { CarCode = '', ClientLinkMan: LinkMan = '', ClientMobile: Mobile = '' }: Partial<CarInfo>,
  loading?: boolean,
) {
  appStore.showFullscreenImg({ src: await carLookups.getCode({ CarCode, LinkMan, Mobile }, loading) })
}
