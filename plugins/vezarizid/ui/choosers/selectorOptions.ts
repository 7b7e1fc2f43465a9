import { useLoad } from '@shared/helpers/async'
import { billOptionApi } from '@shared/server/shopApi'
import type { CodedEntry, CodedListName } from '@shared/session/records'
import { stored } from '@shared/session/stored'
import { type Option, textOptions } from '@shared/ui/choosers/option'

/** Options whose values count from "1". */
const numbered = (texts: string[]): Option<string>[] => texts.map((text, index) => ({ text, value: String(index + 1) }))

export const HOUR_CLASSES = numbered(['一类工时', '二类工时', '三类工时', '四类工时', '五类工时', '六类工时'])

/** Empty for a number that is no man-hour class. */
export const hourClassName = (level: unknown) => HOUR_CLASSES.find(({ value }) => value === String(level))?.text ?? ''

export const PRICE_KINDS = numbered([
  '进价一',
  '进价二',
  '进价三',
  '销价一',
  '销价二',
  '销价三',
  '库存均价',
  '最近进价',
  '最近销价',
  '该单位上次结算价',
])

export const ACCOUNT_KINDS: Option<number>[] = [
  { value: 0, text: '现金' },
  { value: 1, text: '银行' },
]

export const ENGINE_LISTS = {
  EnergyType: { title: '车辆类型', texts: ['燃油车', '纯电车', '油电混合'] },
  InletForm: {
    title: '进气方式',
    texts: ['自然吸气', '涡轮增压', '机械增压', '双涡轮增压', '涡轮增压+电动增压', '机械+涡轮增压'],
  },
  OilSupplyMode: {
    title: '供油方式',
    texts: ['直喷', '电喷', '多点电喷', '单点电喷', '混合喷射', '高压共轨', '电喷+直喷', '化油器'],
  },
}

const LIST_NICKNAMES: Record<string, CodedListName> = {
  business: 'BusinessCategory',
  oilname: 'OilName',
  oillevel: 'EngineOilLevel',
  color: 'Color',
}

function codedEntries(name: string): CodedEntry[] {
  const entries = stored.otherInfo.get()?.[LIST_NICKNAMES[name] ?? (name as CodedListName)] ?? []
  return name === 'ItemKindList' ? entries.sort((a, b) => (a.RowWeight ?? 0) - (b.RowWeight ?? 0)) : entries
}

/** One of the company's reference lists, as it is stored now. */
export const codedOptions = (name: string) => textOptions(codedEntries(name).map(({ SimpleName }) => SimpleName))

/** For a row that chooses from such a list. */
export const codedChoice = (list: string, title: string, props?: object) => ({
  options: () => codedOptions(list),
  props: { describe: `请选择${title}`, ...props },
})

export const carLevelOptions = () =>
  codedEntries('CarLevel').map(({ SimpleName, NumValue, NumValue2, Remark }) => ({
    text: SimpleName,
    value: SimpleName,
    brief: `价格设定:${NumValue ?? ''}~${NumValue2 ?? ''}`,
    level: Remark ?? '',
  }))

export const useSettleTypes = () =>
  useLoad(async () => textOptions((await billOptionApi.getSettleType(undefined, true)).map((row) => row.SettleName)))
