// A part's rows, for the editor and the detail alike.
import { openScreen } from '@shared/screens'
import { textOptions } from '@shared/ui/choosers/option'
import { type FormField, typed } from '@shared/ui/form/fields'
import { optionalDate } from '@shop/customers/dateRow'
import { supplierScreens } from '@shop/suppliers/routes'
import type { PartEnt, PartMaster } from './records'

const QUALITIES = textOptions(['原厂', '配套', '品牌', '下线', '副厂', '拆车', '翻新', '同质件', '其它'])

const USE_STATES = Object.entries({ A: '可入可出', D: '只出不入', I: '临时商品', S: '季节性采购' }).map(
  ([value, text]) => ({ value, text: `${value}: ${text}` }),
)

export const describingFields: FormField<PartMaster>[] = [
  typed('Spec', '规格'),
  typed('OriginalCode', '原厂编码'),
  { field: 'CarType', label: '车型', placeholder: '请输入或选择车型' },
  { field: 'Quality', label: '品质', options: QUALITIES },
]

export const furtherFields: FormField<PartMaster>[] = [
  typed('PartNameSpell', '助记符'),
  typed('BrandCode', '品牌编码'),
  typed('BrandModel', '品牌型号'),
  typed('BrandSeries', '品牌系列'),
  typed('Produce', '产地'),
  typed('PackingSpec', '包装规格'),
  typed('ReplaceCode', '替换编码'),
  typed('WholeSalePrice', '批发价', { control: 'number' }),
  typed('SuggestPrice', '建议售价', { control: 'number' }),
  { field: 'PartUseState', label: '使用状态', options: USE_STATES, props: { strict: true } },
  typed('Sort', '推荐值', { control: 'digit' }),
  { field: 'Disabled', label: '下架', control: 'switch' },
  typed('Introduction', '商品介绍', { control: 'textarea' }),
]

export const companyFields: FormField<PartEnt>[] = [
  {
    field: 'ClientName',
    label: '订货供应商',
    pick: () => openScreen(supplierScreens.supplierSelector, { isSelector: true, paramName: 'selSupplier' }),
    props: { clear: true },
    onChange: (own) => (own.ClientID = ''),
  },
  typed('SupplyCycle', '供货周期', { control: 'digit' }),
  { field: 'NotVipPoint', label: '不参与积分', control: 'switch' },
  { field: 'WarnBeginDate', label: '提醒开始', ...optionalDate },
  { field: 'WarnEndDate', label: '提醒结束', ...optionalDate },
  typed('WarnContent', '提醒内容'),
]
