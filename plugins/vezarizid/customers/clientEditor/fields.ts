/*
 * Defines the rows of the partner editor and of its contacts and bank accounts. `partnerOf` gives
 * the form one flat object whose fields write straight through to the head, the terms or the
 * opening balances. Rows that need more than a value, such as the type, the name and the sharing,
 * are built from the running edit and call its methods.
 */
import type { FormField } from '@shared/ui/form/fields'
import RadioRow from '@shared/ui/form/RadioRow.vue'
import { shareModes } from '@shop/core/settings/sharing'
import OtBrankSelector from '@shop/ui/choosers/OtBrankSelector.vue'
import type { PartnerTree } from '@shop/ui/customers/partnerTypes'
import type { BankAccount, BusinessTerms, ClientHead, ClientRecord, Contact } from '@shop/ui/customers/records'
import { reactive, toRef } from 'vue'
import { newClient } from '../client'
import { headRow, termsRow } from '../clientFields'
import { optionalDate } from '../dateRow'
import type { PartnerEdit } from './partnerEdit'
import { accountKindName, BOTH_WAYS, CUSTOMER_ONLY } from './rules'

/**
 * The order matters: a name that occurs in several parts, such as `EntInnerCode`, belongs to the
 * first one listed.
 */
const PARTS = ['master', 'clientd', 'clientinit'] as const

const required = { required: true }
/**
 * For rates given as a fraction: 0.85 lies within the range, 85 does not.
 */
export const share = {
  control: 'number',
  rules: { min_value: 0, max_value: 1 },
  placeholder: '0 到 1 之间',
} as const

/** The head, the terms and the opening balances, seen as one. */
export type Partner = ClientHead & BusinessTerms & ClientRecord['clientinit']

/** A form's rows lie in three parts of the record. Seen as one, they can stand in any order that the company gives. */
export function partnerOf(record: ClientRecord, fields: FormField<Partner>[]) {
  // Serves for its field names alone: the record under edit may lack a field that a blank customer
  // has.
  const blank = newClient()
  // `Credit` is found in `clientd` and `InitPayMoney` in `clientinit`. A name that no blank part
  // has, such as `OrgCode`, falls to the head.
  const partOf = (name: string) => PARTS.find((part) => name in blank[part]) ?? 'master'
  // All fields of the blank head are included, even those without a row, because handlers and
  // texts read them too. Names that occur twice collapse into one key.
  const names = [...Object.keys(blank.master), ...fields.map(({ field }) => field)] as (keyof Partner)[]
  // `reactive` unwraps the refs, so reading or setting a field here reads or sets it in its part.
  // The refs hold on to the part objects found at the call; when a part is replaced by another
  // object, the view has to be built anew.
  return reactive(
    Object.fromEntries(names.map((name) => [name, toRef(record[partOf(name)] as Partner, name)])),
  ) as unknown as Partner
}

/**
 * `oneWay` is the direction to return to when the switch goes off, so the same row can serve
 * different kinds of partner.
 */
export const bothWaysRow = (label: string, oneWay: number): FormField<Partner> => ({
  field: 'AccountDirection',
  label,
  control: 'switch',
  // A switch deals in true and false, the record in a direction code, so the value is translated
  // both ways. `Number` lets a code that arrives as a string count too.
  props: (head) => ({
    modelValue: Number(head.AccountDirection) === BOTH_WAYS,
    'onUpdate:modelValue': (on: boolean) => (head.AccountDirection = on ? BOTH_WAYS : oneWay),
  }),
})

/**
 * A tap is handed to `sharing.onClick`, and the row itself writes nothing. A mode that is not
 * among `shareModes()` shows as an empty text.
 */
export const sharingRow = (label: string, { sharing }: PartnerEdit): FormField<Partner> => ({
  field: 'FlagShare',
  label,
  pick: sharing.onClick,
  text: ({ FlagShare }) => shareModes().find(({ value }) => value === FlagShare)?.text ?? '',
})

/**
 * The `props` given here replace those of `headRow.TypeName`. Choosing a type runs `chooseType`,
 * which also asks the server for a code if the partner has none.
 */
export const typeRow = ({ chooseType }: PartnerEdit, tree?: PartnerTree): FormField<Partner> => ({
  ...headRow.TypeName,
  props: { tree, onChoose: chooseType },
})

/**
 * A function, since the type, name and sharing rows are bound to one edit. Leaving the name field
 * refreshes its spelling.
 */
export const headFields = (edit: PartnerEdit): FormField<Partner>[] => [
  typeRow(edit),
  headRow.ClientCode,
  { ...headRow.ClientName, props: { onBlur: edit.draft.refreshSpelling } },
  { field: 'OrgCode', label: '证件号码' },
  { field: 'ClientNameSpell', label: '助记符' },
  headRow.ClientNameSimple,
  { field: 'RecommendNo', label: '推荐号' },
  { field: 'RegDate', label: '登记日期', ...optionalDate },
  { field: 'ContractDate', label: '合同到期', ...optionalDate },
  { ...headRow.Province, label: '省市区' },
  headRow.Addr,
  headRow.ClientSource,
  bothWaysRow('客户&供应商', CUSTOMER_ONLY),
  { field: 'Disabled', label: '禁用', control: 'switch' },
  { field: 'Remark', label: '备注' },
  sharingRow('客户共享', edit),
]

export const businessFields: FormField<Partner>[] = [
  termsRow.SettleType,
  termsRow.SettlePrice,
  { field: 'SettleAgio', label: '结算折扣', ...share },
  termsRow.InvoiceType,
  { field: 'Credit', label: '信用额度', control: 'number' },
  termsRow.EmpName,
  termsRow.WuLiuClientName,
  { field: 'ClientItemAgio', label: '项目折扣', ...share },
  { field: 'ClientItemManageRate', label: '项目管理费率', ...share },
  { field: 'ClientPartAgio', label: '商品折扣', ...share },
  { field: 'ClientPartManageRate', label: '商品管理费率', ...share },
  { field: 'ItemPrice', label: '指定工时单价', control: 'number' },
]

/**
 * The values are strings; `adoptClient` converts the platform's `LinkManSex` to a string to match.
 */
const SEXES = [
  { text: '男', value: '1' },
  { text: '女', value: '0' },
  { text: '不详', value: '2' },
]

export const contactFields: FormField<Contact>[] = [
  { field: 'LinkMan', label: '姓名', rules: required, placeholder: '请输入联系人姓名', props: { maxlength: 20 } },
  { field: 'LinkManSex', label: '性别', control: RadioRow, props: { options: SEXES } },
  { field: 'Mobile', label: '手机', control: 'tel', rules: { digits: 11 }, placeholder: '请输入手机' },
  { field: 'Tel', label: '电话', control: 'tel', placeholder: '请输入电话' },
  { field: 'Birthday', label: '生日', ...optionalDate, placeholder: '请选择生日' },
  { field: 'QQ', label: 'QQ', placeholder: '请输入QQ' },
  { field: 'WX', label: '微信', placeholder: '请输入微信' },
  { field: 'Email', label: '邮箱', placeholder: '请输入邮箱' },
  { field: 'LinkManAddr', label: '地址', placeholder: '请输入地址' },
  { field: 'FlagMain', label: '首选', control: 'switch' },
]

/** The star alone marks them: a missing one is refused without a text. */
const needed = { required: true, requiredText: ' ' }

export const accountFields: FormField<BankAccount>[] = [
  {
    field: 'CashBankKind',
    label: '账户类型',
    control: OtBrankSelector,
    rules: needed,
    // The record keeps the kind's name beside its code, so the name is worked out again whenever
    // the code changes.
    onChange: (account) => (account.CashBankKindName = accountKindName(account)),
  },
  { field: 'CashBankCode', label: '账号', rules: needed, placeholder: '请输入账号' },
  { field: 'BankName', label: '开户银行', placeholder: '请输入开户银行' },
  { field: 'AccountName', label: '户名', placeholder: '请输入户名' },
]
