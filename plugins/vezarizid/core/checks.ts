import { shopOption } from '@shared/session/options'
import { stored } from '@shared/session/stored'

/** The label of each field that is chosen from a reference list, and the member of its entries that it holds. */
const CHOSEN_FIELDS = {
  PackMethod: ['包装方式'],
  TransportMethod: ['运输方式'],
  InvoiceType: ['发票类型', 'InvoiceType'],
  SettleName: ['结算方式', 'SettleName'],
  SettleType: ['结算方式', 'SettleName'],
  CashBankCode: ['结算账户', 'CashBankCode'],
  Color: ['车辆颜色'],
  BusinessCategory: ['业务类别'],
  Unit: ['单位'],
  EngineOilLevel: ['机油级别'],
  OilName: ['常用机油'],
  ClientSource: ['客户来源'],
  CarLevel: ['车辆档次'],
  FeeItem: ['报销项目'],
  Brand: ['品牌'],
} satisfies Record<string, [label: string, member?: string]>

export type ChosenField = keyof typeof CHOSEN_FIELDS

/** Finds the first value that its list no longer offers. Empty fields and lists that are not stored pass. */
export function checkSelData(record: Partial<Record<ChosenField, unknown>>, fieldNames: readonly ChosenField[]) {
  const lists = stored.otherInfo.get()
  const stale = fieldNames.find((name) => {
    const [, member = 'SimpleName'] = CHOSEN_FIELDS[name]
    const list: object[] | undefined = lists?.[name]
    return record[name] && list && !list.some((entry) => Reflect.get(entry, member) === record[name])
  })
  return { result: !stale, remark: stale ? CHOSEN_FIELDS[stale][0] : '', field: stale }
}

const MUST_DISPATCH_OPTION = 400118

/** One text for each item without a technician, in a shop that requires one. */
export function checkItemMustDispach(
  items: { ID: string; ItemName: string; ItemCode: string }[],
  dispatchRows: { ItemDetailID: string }[],
): string[] {
  if (shopOption(MUST_DISPATCH_OPTION) !== '1') return []
  const dispatched = new Set(dispatchRows.map((row) => row.ItemDetailID))
  return items.filter(({ ID }) => !dispatched.has(ID)).map((item) => `${item.ItemName} ( ${item.ItemCode} ) 没有派工`)
}
