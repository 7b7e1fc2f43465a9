import { action, actions } from '@shared/server/actions'
import { shopServer } from '@shared/server/shopServer'
import type { SmsNoticeRow, WxTemplateNotice } from './records'

export const noticeApi = actions(shopServer, {
  /** Answers the empty text when the notice went out. */
  sendWXInfo: action<WxTemplateNotice, string>('WGV03008'),
  /** `State` 1: the shop has switched this SMS template on. */
  getMessageTemplate: action<{ TemplateCode: string }, { State: number } | null>('TY04041'),
  sendMessage: action<SmsNoticeRow[]>('TY04042'),
})
