/*
 * Describes the form rows for a coupon given to a lead, in the order of the array. Number, amount
 * and kind are compulsory, while dates and remark may stay empty.
 */
import { textOptions } from '@shared/ui/choosers/option'
import OtDate from '@shared/ui/dates/OtDate.vue'
import type { FormField } from '@shared/ui/form/fields'
import type { LeadCoupon } from './records'

/**
 * One object shared by three rows, so a change here affects them all.
 */
const required = { required: true }

export const couponFields: FormField<LeadCoupon>[] = [
  { field: 'QuanBaoNo', label: '编号', rules: required, placeholder: '请输入编号' },
  { field: 'QuanBaoMoney', label: '金额', control: 'number', rules: required, placeholder: '请输入金额' },
  {
    field: 'QuanBaoKind',
    label: '性质',
    options: textOptions(['红包', '纸质优惠券']),
    rules: required,
    placeholder: '请选择优惠券性质',
    props: { popupTitle: '券包性质' },
  },
  { field: 'StartDate', label: '开始日期', control: OtDate, placeholder: '请选择开始日期' },
  { field: 'EndDate', label: '到期日期', control: OtDate, placeholder: '请选择到期日期' },
  { field: 'Remark', label: '备注', placeholder: '请输入备注' },
]
