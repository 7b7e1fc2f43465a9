/*
 * Lists the form rows for editing suppliers, logistics firms and insurers. Each function takes the
 * open edit and combines rows shared with the customer editor, rows shared within this module and
 * rows of its own. Most rows only name a field of the partner; a few read or change the draft
 * through `edit`, such as the name rows, which refresh the spelling when the input loses focus.
 */
import { isBlank } from '@shared/helpers/records'
import { type FormField, typed } from '@shared/ui/form/fields'
import { shareModes } from '@shop/core/settings/sharing'
import { bothWaysRow, type Partner, share, sharingRow, typeRow } from '@shop/customers/clientEditor/fields'
import type { PartnerEdit } from '@shop/customers/clientEditor/partnerEdit'
import { mayChangeSharing, SUPPLIER_ONLY } from '@shop/customers/clientEditor/rules'
import { headRow, termsRow } from '@shop/customers/clientFields'
import { optionalDate } from '@shop/customers/dateRow'
import { partnerTree } from '@shop/ui/customers/partnerTypes'
import CertificateRow from './CertificateRow.vue'
import { freightRow } from './freight'

type Row = FormField<Partner>

const registered: Row = { field: 'RegDate', label: '登记日期', ...optionalDate }
const contractEnd: Row = { field: 'ContractDate', label: '合同到期', ...optionalDate }
const disabled: Row = { field: 'Disabled', label: '禁用', control: 'switch' }

const openingBalances: Row[] = [
  { field: 'InitRecvMoney', label: '期初应收款', control: 'number' },
  { field: 'InitPayMoney', label: '期初应付款', control: 'number' },
]

/**
 * `of` is the word put before the labels: 供应商 gives 供应商编码, 公司 gives 公司编码. `onBlur` belongs to the
 * name alone, since the spelling follows from it.
 */
const names = (of: string, onBlur: () => unknown): Row[] => [
  { field: 'ClientCode', label: `${of}编码` },
  typed('ClientName', `${of}名称`, { props: { onBlur } }),
  { field: 'ClientNameSpell', label: `${of}助记符` },
  { field: 'ClientNameSimple', label: `${of}简称` },
  { field: 'RecommendNo', label: '推荐号' },
]

/** `onDrop` hears of each certificate's picture that was taken off. */
export function supplierRows(edit: PartnerEdit, onDrop: (path: string) => unknown): Row[] {
  // All four certificate pictures share the one `onDrop`, which receives a path and not the field
  // it came from.
  const picture = (field: Row['field'], label: string) => ({
    field,
    label,
    control: CertificateRow,
    props: { onDrop },
  })
  // `SUPPLIER_ONLY` is also the direction that a supplier begins with in kinds.ts. The freight row
  // takes the "in" side, where 0 is 供方支付; on the "out" side the same number means 我方支付.
  return [
    typeRow(edit, partnerTree('供货商')),
    ...names('供应商', edit.draft.refreshSpelling),
    termsRow.SettleType,
    termsRow.InvoiceType,
    headRow.Province,
    headRow.Addr,
    contractEnd,
    { field: 'GYLClientCode', label: '商城供应商编码' },
    { field: 'GYLClientName', label: '商城供应商名称' },
    { field: 'PostAddr', label: '收货地址' },
    { field: 'Remark', label: '备注' },
    { field: 'DebtDay', label: '欠款周期(天)', control: 'digit' },
    disabled,
    bothWaysRow('既是客户又是供应商', SUPPLIER_ONLY),
    freightRow('in'),
    termsRow.WuLiuClientName,
    termsRow.EmpName,
    sharingRow('供应商共享', edit),
    picture('BusinessLicPic', '营业执照图片'),
    { field: 'BusinessLicCode', label: '营业执照号' },
    { field: 'CompKind', label: '企业性质' },
    { field: 'CompCreateYear', label: '成立年份' },
    { field: 'Industry', label: '所属行业' },
    { field: 'CompScale', label: '公司规模' },
    { field: 'RegMoney', label: '注册资本' },
    { field: 'BusinessScope', label: '经营范围' },
    picture('OrgPic', '组织机构代码证图片'),
    { field: 'OrgCode', label: '组织机构代码证号' },
    picture('TaxPic', '税务登记证图片'),
    { field: 'TaxCode', label: '税务登记证号' },
    picture('OtherPic', '其它证件图片'),
    { field: 'OtherCode', label: '其它证件号' },
    ...openingBalances,
  ]
}

/**
 * Relies on the logistics kind in kinds.ts, whose `begin` adds a first contact for the name to be
 * copied into.
 */
export function logisticsRows(edit: PartnerEdit): Row[] {
  // Reads the draft when the name loses focus and not when the rows are built, so it works on the
  // record as it then stands.
  function onNamed() {
    const { master, links } = edit.draft.record
    // Only a blank contact name is filled, so one that the user typed survives a later change of
    // the firm's name. The check of `links[0]` covers a record without contacts.
    if (links[0] && isBlank(links[0].LinkMan)) links[0].LinkMan = master.ClientName
    return edit.draft.refreshSpelling()
  }
  return [
    typeRow(edit, partnerTree('物流公司')),
    ...names('公司', onNamed),
    registered,
    contractEnd,
    headRow.Province,
    headRow.Addr,
    {
      field: 'FlagShare',
      label: '物流公司共享',
      options: shareModes('client'),
      // A function, so that the right is judged on the current master each time it is asked for.
      disabled: () => !mayChangeSharing(edit.draft.record.master),
    },
    disabled,
    termsRow.SettleType,
    termsRow.SettlePrice,
    { field: 'SettleAgio', label: '结算折扣', ...share },
    termsRow.InvoiceType,
    { field: 'Credit', label: '信用额度', control: 'number' },
    termsRow.EmpName,
    ...openingBalances,
  ]
}

/**
 * Code and name are typed rows without `onBlur`, so naming an insurer does not refresh a spelling.
 * The `changeBill` switch writes to the master; the insurer's `toServer` in kinds.ts turns it into
 * 1 or 0 and copies it to the record.
 */
export const insurerRows = (edit: PartnerEdit): Row[] => [
  typed('ClientCode', '公司编码'),
  typed('ClientName', '公司名称'),
  registered,
  contractEnd,
  disabled,
  termsRow.EmpName,
  termsRow.SettleType,
  termsRow.InvoiceType,
  headRow.Province,
  headRow.Addr,
  { field: 'BusinessScope', label: '经营范围' },
  { field: 'CommercialRate', label: '商业险返点比例', ...share },
  { field: 'CompulsoryRate', label: '交强险返点比例', ...share },
  { field: 'Remark', label: '备注' },
  ...openingBalances,
  sharingRow('保险公司共享', edit),
  { field: 'changeBill', label: '更新历史单据', control: 'switch' },
]
