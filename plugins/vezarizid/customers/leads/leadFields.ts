/*
 * Describes the form rows of a lead in two groups, one for the car and one for the client. Most
 * rows just edit their own field. Those that must fill several fields are given the lead itself,
 * or a callback that writes to it.
 */
import { put } from '@shared/helpers/records'
import type { FormField } from '@shared/ui/form/fields'
import OtComboInput from '@shop/ui/choosers/OtComboInput.vue'
import { codedOptions } from '@shop/ui/choosers/selectorOptions'
import ClientTypeRow, { type ClientType } from '@shop/ui/customers/ClientTypeRow.vue'
import ModelRow from '../carModels/ModelRow.vue'
import FollowerRow from './FollowerRow.vue'
import { leadType } from './lead'
import LeadVinRow from './LeadVinRow.vue'
import type { Lead } from './records'

/**
 * The plate must have 7 to 10 characters.
 */
export const carFields: FormField<Lead>[] = [
  { field: 'CarCode', label: '车牌号', rules: { required: true, min: 7, max: 10 } },
  { field: 'CarVIN', label: 'VIN', control: LeadVinRow, placeholder: '请扫描或输入VIN码', props: (lead) => ({ lead }) },
  { field: 'CarType', label: '车型', control: ModelRow },
]

export const clientFields: FormField<Lead>[] = [
  { field: 'ClientName', label: '客户姓名', placeholder: '请输入客户姓名' },
  {
    field: 'ClientTypeName',
    label: '客户类别',
    control: ClientTypeRow,
    placeholder: '请选择客户类别',
    // Sets the type's inner code, code and name together, so that the three always describe the
    // same choice.
    props: (lead) => ({ onChoose: (type: ClientType) => put(lead, leadType(type)) }),
  },
  { field: 'ClientLinkMan', label: '联系人', placeholder: '请输入联系人' },
  { field: 'ClientMobile', label: '客户手机', control: 'tel', placeholder: '请输入客户手机' },
  { field: 'Remark', label: '备注', placeholder: '请输入备注' },
  {
    field: 'ChannelCap',
    label: '客户来源',
    control: OtComboInput,
    placeholder: '请输入客户来源',
    // Being a function, this asks for the options when the props are needed, not when the module
    // loads.
    props: () => ({ popupTitle: '客户来源', describe: '请选择客户来源', options: codedOptions('ClientSource') }),
  },
  {
    field: 'FollowerID',
    label: '跟进人',
    control: FollowerRow,
    placeholder: '请选择跟进人',
    // A lead keeps the follower's name beside the id this row is bound to, hence the whole lead.
    props: (lead) => ({ lead }),
  },
  {
    field: 'MapAddr',
    label: '录入地址',
    control: 'textarea',
    rules: { required: true },
    placeholder: '请输入录入地址',
  },
]
