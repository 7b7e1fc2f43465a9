// The rows that the car editor's owner part and the customer editor have in common.
import { put } from '@shared/helpers/records'
import { openScreen } from '@shared/screens'
import OtArea from '@shared/ui/choosers/OtArea.vue'
import type { FormField } from '@shared/ui/form/fields'
import { supplierScreens } from '@shop/suppliers/routes'
import OtInvoiceTypeSelector from '@shop/ui/choosers/OtInvoiceTypeSelector.vue'
import OtSettlePriceSelector from '@shop/ui/choosers/OtSettlePriceSelector.vue'
import OtSettleTypeSelector from '@shop/ui/choosers/OtSettleTypeSelector.vue'
import { codedChoice, PRICE_KINDS } from '@shop/ui/choosers/selectorOptions'
import ClientTypeRow, { type ClientType } from '@shop/ui/customers/ClientTypeRow.vue'
import type { BusinessTerms, ClientHead } from '@shop/ui/customers/records'
import { pickSalesman } from './pickers'

/**
 * The three parts as one text separated by spaces, the form that Province's onChange splits again.
 * Trimming makes an address without any part ''.
 */
const areaOf = ({ Province, City, Area }: ClientHead) => [Province, City, Area].join(' ').trim()

/**
 * Keyed by field so that a screen can take single rows. `satisfies` checks them as form fields of
 * ClientHead and still lets callers see the exact keys.
 */
export const headRow = {
  ClientName: { field: 'ClientName', label: '客户名称' },
  ClientCode: { field: 'ClientCode', label: '客户编码' },
  ClientNameSimple: { field: 'ClientNameSimple', label: '客户简称' },
  TypeName: {
    field: 'TypeName',
    label: '所属类别',
    control: ClientTypeRow,
    // Choosing a type also writes TypeInnerCode and TypeCode, which have no rows of their own
    // here.
    props: (head) => ({
      onChoose: ({ id, text }: ClientType) => put(head, { TypeInnerCode: id, TypeCode: text }),
    }),
  },
  ClientSource: {
    field: 'ClientSource',
    label: '客户来源',
    ...codedChoice('ClientSource', '客户来源'),
  },
  Province: {
    field: 'Province',
    label: '省市县',
    control: OtArea,
    // The row is bound to Province alone, so the control is handed all three parts as its value.
    props: (head) => ({ modelValue: areaOf(head) }),
    text: areaOf,
    // Expects Province to hold the joined text at this point: '浙江省 杭州市 西湖区' is spread over
    // Province, City and Area. The defaults of '' matter when a shorter choice is made, as the
    // former City or Area would otherwise stay.
    onChange(head) {
      const [Province = '', City = '', Area = ''] = head.Province.split(' ')
      put(head, { Province, City, Area })
    },
  },
  Addr: { field: 'Addr', label: '详细地址' },
} satisfies Record<string, FormField<ClientHead>>

/**
 * Typed on BusinessTerms rather than ClientHead, so these rows belong to a different part of the
 * record than headRow.
 */
export const termsRow = {
  EmpName: { field: 'EmpName', label: '业务员', pick: pickSalesman },
  SettleType: { field: 'SettleType', label: '结算方式', control: OtSettleTypeSelector },
  SettlePrice: {
    field: 'SettlePrice',
    label: '结算价格',
    control: OtSettlePriceSelector,
    props: { clear: true },
    // Compared as text, so a price kind held as a number is found too. An unknown or missing one
    // shows as ''.
    text: ({ SettlePrice }) => PRICE_KINDS.find(({ value }) => value === String(SettlePrice))?.text ?? '',
  },
  InvoiceType: { field: 'InvoiceType', label: '发票类型', control: OtInvoiceTypeSelector },
  WuLiuClientName: {
    field: 'WuLiuClientName',
    label: '物流公司',
    pick: () => openScreen(supplierScreens.logisticsList, { isSelector: true, extra: '', paramName: 'logistics' }),
  },
} satisfies Record<string, FormField<BusinessTerms>>
