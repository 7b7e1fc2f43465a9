// A server sends a statement as a flat list, each group's line before its parts.
import type { ReportLine } from '../records'

export type Group = ReportLine & { children?: ReportLine[] }

const partsByGroup = (table: Record<string, string>) =>
  new Map(Object.entries(table).flatMap(([group, codes]) => codes.split(/\s+/).map((code) => [code, group] as const)))

/** A part whose group is missing stands by itself. */
function nested(
  lines: ReportLine[],
  groups: string[],
  groupOf: (line: ReportLine, place: number) => string | false | undefined,
) {
  const top: Group[] = []
  lines.forEach((line, place) => {
    if (groups.includes(line.Item)) return top.push({ ...line, children: [] })
    const wanted = groupOf(line, place)
    const siblings = top.find(({ Item }) => Item === wanted)?.children ?? top
    siblings.push(line)
  })
  return top
}

const STOCK_PARTS = partsByGroup({
  benqiruku: 'caigouruku pandianruku tiaozhengruku diaoboruku yikuruku zuzhuangruku chaixieruku otherruku',
  benqichuku: `xiaoshouchuku fuwuchuku fuwuInnerchuku diaobochuku yikuchuku zuzhuangcuku zuzhuangchuku
    chaixiecuku chaixiechuku otherchuku`,
})

export const stockStatement = (lines: ReportLine[]) =>
  nested(lines, ['benqiruku', 'benqichuku'], ({ Item }) => STOCK_PARTS.get(Item))

// prettier-ignore
const TITLES: Record<string, string> = {
  benqiyingyezonge: '本期营业总额', feiyong: '费用总额', xiaoshoujine: '销售金额',
  chunlirun: '本期纯利润', xiaoshoutuihuijine: '销售退回金额', xicheyewujine: '洗车业务金额',
  fuwuyewujine: '服务业务金额', daibanyewujine: '代办业务金额', chengbenzonge: '成本总额',
  daibanchengben: '代办成本', xiaoshouchengben: '销售成本', daibanlirun: '代办利润',
  xiaotuichengben: '销退退货成本', xichechengben: '洗车成本', fuwuchengben: '服务业务成本',
  qitashouru: '其他收入', caituisunshi: '本期采购退货损失', qita: '其他',
  mianshousunshi: '本期免收损失', quanbao: '劵包优惠', mianfushouyi: '本期免付收益',
  integralasmoney: '积分抵扣额', pandianjine: '本期盘点盘盈盘亏金额合计', sanbaosuopeijine: '三包索赔金额',
  chengbentiaozheng: '本期成本调整盈亏金额合计', sanbaosuopeichengben: '三包索赔成本', yikujine: '本期移库合计差额',
  baoxianlipeijine: '保险理赔金额', maolirun: '本期毛利润',
}

const CASH = 'benqixiankuanshishou'
const TURNOVER_PARTS = partsByGroup({
  benqiyingyezonge: 'xiaoshoujine xiaoshoutuihuijine fuwuyewujine xicheyewujine sanbaosuopeijine baoxianlipeijine',
  chengbenzonge: `xiaoshouchengben xiaotuichengben fuwuchengben xichechengben sanbaosuopeichengben
    baoxianlipeichengben neibulingliaochengben`,
  [CASH]: 'xiankuan shouyukuantuihui qitashouru',
  kaquanshishou: 'huiyuanka quanbao integralasmoney',
})

export function turnoverStatement(sent: ReportLine[]) {
  const placeOf = (code: string) => sent.findIndex(({ Item }) => Item === code)
  const [expenses, profit] = [placeOf('feiyong'), placeOf('chunlirun')]
  const lines = sent.map((line) => {
    const ExportTitle = TITLES[line.Item] ?? line.ExportTitle
    return { ...line, ExportTitle, Item: ExportTitle === '本期卡券实收' ? 'kaquanshishou' : line.Item }
  })
  return nested(lines, [...TURNOVER_PARTS.values(), 'feiyong'], ({ Item, Align }, place) => {
    const group = TURNOVER_PARTS.get(Item)
    if (group && (group !== CASH || Align === 'center')) return group
    return place > expenses && place < profit && 'feiyong'
  })
}
