import { addDay, formatDateTime } from '@shared/helpers/date'
import { openScreen } from '@shared/screens'
import { action, actions } from '@shared/server/actions'
import { serviceManagerAxios } from '@shared/server/stewardServers'
import { toast } from '@shared/ui/toast'
import { newsScreens } from './routes'

export interface NoticeHead {
  id: string | number
  title: string
  thumbnail?: string
  createDate: string
}

export interface Notice {
  title: string
  createDate: string
  /** Markup, stored escaped as text. */
  detail: string
}

export const newsApi = actions(serviceManagerAxios, {
  getNewsList: action.list<{ pentId?: string; beginTime: string }, NoticeHead>('auth/getNews?productType=garvio', {
    loading: true,
  }),
  getAdJsonInfo: action<{ noticeId: NoticeHead['id'] }, Notice>('auth/getAdJsonInfo', { loading: true }),
})

export const timeDaysAgo = (days: number) => formatDateTime(addDay(new Date(), -days))

export async function openNotice({ id }: NoticeHead) {
  const info = await newsApi.getAdJsonInfo({ noticeId: id }).catch((failure: Error) => {
    toast.failed(failure.message || '加载失败')
    throw failure
  })
  await openScreen(newsScreens.newsDetail, { info, noticeId: id })
}
