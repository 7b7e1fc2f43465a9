import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import OtDate from '@shared/ui/dates/OtDate.vue'
import { type FormField, typed } from '@shared/ui/form/fields'
import type { StoreVisit, VisitRecord } from './records'

/** A new visit. It keeps the customer and the place of the one that it follows. */
export function newVisit(former?: StoreVisit): VisitRecord {
  const { OperatorID = '', OperatorName = '' } = stored.loginMess.get() ?? {}
  const { EmpID: PersonID = '', EmpName: PersonName = '' } = stored.loginUserinfo.get() ?? {}
  const master = {
    ...blanks('ClientID', 'ClientCode', 'ClientName', 'MapAddr', 'MapLng', 'MapLat'),
    ...former,
    ...blanks('AccessedName', 'ClockType', 'ClockReason', 'ClockResult', 'Remark'),
    ID: newGuid(),
    ClockDate: currDate(),
    OperatorID,
    OperatorName,
    PersonID,
    PersonName,
  }
  return { flag: 1, master, pics: [] }
}

const WAYS = ['当面拜访', '电话拜访', '聊天软件拜访', '其他'].map((text, value) => ({ text, value }))
const rules = { required: true }

export const visitFields = (pickCustomer: () => unknown): FormField<StoreVisit>[] => [
  { field: 'ClientName', label: '拜访对象', placeholder: '请选择拜访对象', pick: pickCustomer, rules },
  typed('AccessedName', '受访人', { rules, props: ({ ClientName }) => ({ neutral: ClientName }) }),
  {
    field: 'ClockType',
    label: '拜访方式',
    options: WAYS,
    props: { popupTitle: '拜访方式选择', describe: '请选择拜访方式', strict: true },
    rules,
  },
  { field: 'ClockDate', label: '拜访时间', placeholder: '请选择拜访时间', control: OtDate, props: { isDetail: true } },
  { field: 'MapAddr', label: '所在位置', placeholder: '所在位置' },
]

export const visitNotes: FormField<StoreVisit>[] = [
  typed('ClockReason', '主要事宜', { control: 'textarea' }),
  typed('ClockResult', '拜访结果', { control: 'textarea' }),
  typed('Remark', '备注', { control: 'textarea' }),
]
