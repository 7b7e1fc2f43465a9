import { action, actions } from '@shared/server/actions'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { MemberCard } from './records'

export const memberCardApi = actions(shopServer, {
  getCardList: action<ListQuery & { flag: 2 }, Page<MemberCard>>('HY02001', { loading: false }),
})
