/*
 * Lays out the quality check of a service bill as four form rows: who checked, when, with what
 * result, and a description. The result is stored as its position in QUALITY_RESULTS, from 0 for
 * no choice to 3.
 */
import OtDate from '@shared/ui/dates/OtDate.vue'
import type { FormField } from '@shared/ui/form/fields'
import { picked } from '@shared/ui/form/picked'
import { pickerScreens } from '@shop/ui/pickers/routes'
import { QUALITY_RESULTS, type ServiceHead } from '../records'

export const qualityRows: FormField<ServiceHead>[] = [
  picked('CheckPersonName', '质检人', {
    screen: pickerScreens.operatorPicker,
    query: { extra: 'guwen', paramName: 'checkPerson' },
    // Just the name is kept, as the head has no ID field for this person.
    take: ({ EmpName }) => ({ CheckPersonName: EmpName }),
  }),
  {
    field: 'CheckQADate',
    label: '质检日期',
    placeholder: '请选择完工时间',
    control: OtDate,
    props: { isDetail: true },
  },
  { field: 'CheckQAPassed', label: '质检结果', options: QUALITY_RESULTS, props: { describe: '请选择质检结果' } },
  {
    field: 'CheckResult',
    label: '质检描述',
    placeholder: '质检描述',
    control: 'textarea',
    props: { maxlength: 100, showTitle: false },
  },
]
