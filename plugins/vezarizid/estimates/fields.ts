import { getUserRight, Right } from '@shared/session/rights'
import { type FormField, TRIMMED, typed } from '@shared/ui/form/fields'
import { facts } from '@shop/bills/facts'
import { billDateField, salesmanField, shown } from '@shop/bills/headFields'
import { quantity, typedFigure } from '@shop/lines/frame/fields'
import type { LineEditor } from '@shop/lines/frame/section'
import { categoryRow, priceRow, remarkRow } from '@shop/lines/goodsFields'
import { itemManHour, itemTaxInMoney, itemTaxInPrice } from '@shop/pricing/itemMoney'
import { partAmount } from '@shop/pricing/partMoney'
import type { Item, Part } from '@shop/pricing/records'
import OtComboInput from '@shop/ui/choosers/OtComboInput.vue'
import { codedOptions } from '@shop/ui/choosers/selectorOptions'
import type { EstimateHead } from './records'

const [HOURS, ITEM_PRICES, GOODS_PRICES] = [1678, 1679, 1620]
const lockedWithout = (right: number) => ({ disabled: () => !getUserRight(right, Right.open) })

export const mayPriceGoods = () => getUserRight(GOODS_PRICES, Right.open)

const noted = (field: 'SelfNo' | 'BillRemark', label: string, maxlength: number) =>
  typed<EstimateHead>(field, label, { props: { maxlength, ...TRIMMED } })

export const headFields = (onCategory: () => unknown): FormField<EstimateHead>[] => [
  billDateField(),
  salesmanField({ label: '服务顾问' }),
  categoryRow({ onChange: onCategory }),
  noted('SelfNo', '手工单号', 30),
  noted('BillRemark', '单据备注', 100),
  shown('ClientName', '客户名称'),
  shown('ClientLinkMan', '联系人'),
  shown('ClientMobile', '手机'),
  shown('CarColor', '颜色'),
  shown('ClientTel', '电话'),
  typed('ClientSource', '客户来源', {
    control: OtComboInput,
    props: () => ({ popupTitle: '客户来源', describe: '请选择客户来源', options: codedOptions('ClientSource') }),
  }),
]

export const headFacts = facts<EstimateHead>({
  ClientLinkMan: '联系人',
  ClientMobile: '手 机',
  BillDate: '单据日期',
  SelfNo: '手工单号',
  PersonName: '服务顾问',
  BusinessCategory: '业务类别',
  BillRemark: '单据备注',
  ServiceBillNo: '服务单号',
}).map((row) => ({ ...row, when: (head: EstimateHead) => row.field === 'BillDate' || head[row.field] }))

export const itemEditor: LineEditor<Item> = {
  title: '编辑项目',
  fields: [
    quantity('ManHour', '工时', { ...lockedWithout(HOURS), onChange: itemManHour }),
    typed('ItemCode', '项目编码'),
    typed('ItemName', '项目名称'),
    typedFigure('TaxInPrice', '单价', { ...lockedWithout(ITEM_PRICES), onChange: itemTaxInPrice }),
    typedFigure('TaxInMoney', '金额', { ...lockedWithout(ITEM_PRICES), onChange: itemTaxInMoney }),
    typedFigure('CostMoney', '成本金额'),
    typed('DetailRemark', '备注'),
  ],
  removal: { question: '确定要删除该项目吗?' },
}

export const goodsFigures: FormField<Part>[] = [
  quantity('Amount', '数量', { onChange: partAmount }),
  priceRow('TaxInPrice', lockedWithout(GOODS_PRICES)),
  priceRow('TaxInMoney', lockedWithout(GOODS_PRICES)),
]

export const GOODS_REMOVAL = '确定要删除该商品吗?'

export const goodsEditor: LineEditor<Part> = {
  title: '编辑商品',
  fields: [...goodsFigures, remarkRow],
  removal: { question: GOODS_REMOVAL },
}

/** They describe the line only; the part on file keeps its own. */
export const goodsTexts: FormField<Part>[] = [
  typed('CarType', '车型'),
  typed('PartBrand', '品牌'),
  typed('PartSpec', '商品规格'),
  typed('OriginalCode', '原厂编码'),
  typed('BrandModel', '品牌型号'),
  typed('BrandCode', '品牌编码'),
  typed('BrandSeries', '品牌系列'),
  typed('Quality', '商品品质'),
  typed('PackingSpec', '包装规格'),
  typed('CommonCarType', '通用车型'),
  typed('ReplaceCode', '替换号'),
  typed('PartAttr', '特殊属性'),
  typed('DetailRemark', '明细备注'),
]
