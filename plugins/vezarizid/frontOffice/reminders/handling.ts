import { formatDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks, zeros } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import { textOptions } from '@shared/ui/choosers/option'
import OtDate from '@shared/ui/dates/OtDate.vue'
import type { FormField } from '@shared/ui/form/fields'
import { shown } from '@shop/bills/headFields'
import type { WxTemplateNotice } from '@shop/bills/notices/records'
import type { Handling } from './kinds'
import { Again, type ReminderRow, SUBJECT, type Subject, type WarnHandling } from './records'

const COMPULSORY_INSURANCE = 21
const KEY_ITEM = 10

const AGAIN = [
  { text: '继续提醒', value: Again.always },
  { text: '不再提醒', value: Again.never },
  { text: '下次提醒', value: Again.later },
]

/** A new handling. Unless the user changes it, the reminder does not come again. */
export function newHandling({ warnType, due, relation }: Handling, row: ReminderRow): WarnHandling {
  const { OperatorID, OperatorName = '', EntInnerCode, EntCode, EntName } = stored.loginMess.get() ?? {}
  const handler = { HandlePersonName: OperatorName, HandlePersonID: OperatorID, EntInnerCode, EntCode, EntName }
  return {
    ID: newGuid(),
    ExamDID: row.ExamID ?? '',
    WarnType: row.InsuranceType === '交强险' ? COMPULSORY_INSURANCE : warnType,
    HandleDate: formatDate(),
    ...handler,
    HandleResult: '成功',
    EndDate: row[due] ?? '',
    ...(Object.fromEntries(SUBJECT.map((field) => [field, row[field] ?? ''])) as Subject),
    FlagNoWarn: Again.never,
    FlagNoWarnTxt: '不再提醒',
    RelationID: (relation && row[relation]) ?? '',
    ...zeros('FlagSms', 'FlagWeiXin', 'ChangeTimeFlag'),
    ...blanks('SmsContent', 'WeiXinContent', 'OpEntInnerCode', 'HandleRemark'),
  }
}

export const handlingFields: FormField<WarnHandling>[] = [
  shown('EndDate', '到期日期', { when: ({ WarnType }) => WarnType !== KEY_ITEM }),
  shown('HandlePersonName', '处理人员'),
  { field: 'HandleDate', label: '处理时间', control: OtDate },
  { field: 'HandleResult', label: '处理结果', options: textOptions(['成功', '不成功']) },
  {
    field: 'FlagNoWarn',
    label: '是否提醒',
    options: AGAIN,
    onChange: (record) => (record.FlagNoWarnTxt = AGAIN.find(({ value }) => value === record.FlagNoWarn)!.text),
  },
  {
    field: 'NextWarnDate',
    label: '下次提醒时间',
    control: OtDate,
    rules: { required: true },
    when: ({ FlagNoWarn }) => FlagNoWarn === Again.later,
  },
  { field: 'HandleRemark', label: '处理备注', placeholder: '处理备注', control: 'textarea' },
]

const KEYS = ['first', 'keyword1', 'keyword2', 'keyword3', 'keyword4', 'remark', 'keynote1', 'keynote2']

export function weChatNotice({ tid, due, notice }: Handling, row: ReminderRow): WxTemplateNotice {
  const shop = stored.loginMess.get()?.EntName ?? ''
  const texts: Record<string, string | undefined> = { remark: shop, ...notice(row, row[due] ?? '', shop) }
  const template = Object.fromEntries(KEYS.map((key) => [key, { value: texts[key] ?? undefined }]))
  const msgtype = String(tid).padStart(3, '0')
  return { clientid: row.ClientID ?? '', tid, msgtype, template, strwhere1: '', strwhere2: '' }
}
