export interface LineDetailOptions {
  /** "项目" for an item line, "商品" for a part line. */
  type?: string
  showCostMney?: boolean
  showPerf?: boolean
  isWash?: boolean
}

const STATES: Record<string, string> = {
  sanbao: '三包',
  baoxian: '保险',
  shoubao: '首保',
  fanxiu: '返修',
  zengsong: '赠送',
}

/** The rows of a line's detail popup, with the values as they are stored. */
export function lineDetailRows(info: object, options: LineDetailOptions, mayViewCost: boolean) {
  const line = info as Record<string, unknown>
  const { type, showCostMney, showPerf, isWash } = options
  const [item, part] = [type === '项目', type === '商品']

  const row = (label: string, value: unknown) => ({ label, value: String(value ?? '') })
  const present = (label: string, field: string) => field in line && row(label, line[field])
  const filled = (label: string, field: string) => !!line[field] && row(label, line[field])
  const cost = (label: string, field: string) => field in line && row(label, mayViewCost ? line[field] : '***')

  return [
    item && row('项目名称', line.ItemName),
    item && row('项目编码', line.ItemCode),
    part && row('商品名称', line.PartName),
    part && row('商品编码', line.PartCode),
    part && filled('商品规格', 'PartSpec'),
    !isWash && !!line.State && row('状态', STATES[String(line.State)] ?? '客户自费'),
    filled('业务类别', 'BusinessCategory'),
    filled('卡号', 'CardCode'),
    filled('套餐名称', 'PackageName'),
    item && !isWash && row('工时', line.ManHour),
    part && row('数量', line.Amount && line.Unit ? `${line.Amount}${line.Unit}` : ''),
    present('折扣', 'Agio'),
    !isWash && row('单价', line.TaxInPrice),
    row('金额', line.TaxInMoney),
    !isWash && present('不含税单价', 'TaxOutPrice'),
    present('不含税金额', 'TaxOutMoney'),
    !isWash && present('原单价', 'OldPrice'),
    present('原金额', 'OldMoney'),
    showCostMney && cost('成本单价', 'CostPrice'),
    showCostMney && cost('成本金额', 'CostMoney'),
    filled('备注', 'DetailRemark'),
    showPerf && item && row('参考施工提成', line.WorkerNormPerf),
    showPerf && item && present('实际施工提成', 'WorkerActualPerf'),
    showPerf && part && present('领料人', 'GetPartEmpName'),
    showPerf && part && present('参考领料提成', 'WorkerNormPerf'),
    showPerf && part && present('实际领料提成', 'WorkerActualPerf'),
    showPerf && present('销售人员', 'SellerName'),
    showPerf && present('参考销售提成', 'SellerNormPerf'),
    showPerf && present('实际销售提成', 'SellerActualPerf'),
  ].filter((shown) => !!shown)
}
