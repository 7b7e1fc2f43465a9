// The fault library. Nobody changes it from a phone.
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { daysAgo } from '../../../core/time'
import { treeOf } from '../../../core/tree'
import { models } from '../customers/catalogue'
import { itemOf, partOf, partRow } from '../parts/catalogue'
import { shopActions } from '../server'
import { toolLine } from '../tools/toolStore'

/**
 * A code begins with the code of the system above it, as 0101 does under 01. JC21004 depends on
 * this to find faults by prefix.
 */
const SYSTEMS: Record<string, string> = {
  '01': '发动机',
  '0101': '点火系统',
  '0102': '冷却系统',
  '02': '底盘',
  '0201': '制动系统',
  '0202': '悬挂系统',
  '03': '电器',
  '0301': '空调系统',
}

/**
 * The numbers are short forms that solutionsOf completes to `item-`, `part-` and `tool-` IDs.
 * Steps are separated by line breaks.
 */
type Solution = [name: string, reason: string, steps: string, items: number[], parts: number[], tools: number[]]
/**
 * `brand` is the brand shown with the fault; `onlyFor` is a car brand that limits which models it
 * fits. Without `onlyFor` it fits every model.
 */
type Sample = [code: string, content: string, system: string, brand: string, solutions: Solution[], onlyFor?: string]

// prettier-ignore
const SAMPLES: Sample[] = [
  ['P0301', '一缸失火，怠速抖动', '0101', '博世', [
    ['更换火花塞', '电极烧蚀，间隙过大', '读取各缸失火计数\n拆检火花塞，按规定扭矩装回新件\n清除故障码后路试', [17, 8], [38], [7, 1]],
    ['更换点火线圈', '线圈次级漏电', '与相邻气缸对调线圈\n失火随线圈转移的，更换该线圈', [17], [40], [7]],
  ]],
  ['P0217', '发动机水温过高', '0102', '马勒', [['更换水泵和节温器', '叶轮损坏或节温器卡滞', '冷车放净冷却液\n换件后加注并排气', [11, 6], [43, 44, 11], [2]]]],
  ['C1101', '低速制动异响', '0201', '博世', [['更换前刹车片', '磨损至报警片', '测量片厚与盘厚\n清洁导向销，换片后磨合', [12], [27], [1]]]],
  ['C1210', '制动踏板偏软', '0201', '天合', [['更换制动液', '含水量超标', '由远及近逐轮排气', [5], [10], []]]],
  ['C2305', '过减速带时前部异响', '0202', '萨克斯', [['更换前减震器', '减震器漏油', '成对更换后做四轮定位', [14, 21], [33], [4]]], '大众'],
  ['B1422', '空调不制冷', '0301', '电装', [['检漏并加注制冷剂', '制冷剂不足', '保压检漏\n抽真空后定量加注', [18], [15], []]]],
  ['B1000', '启动无力，仪表闪烁', '03', '瓦尔塔', [['更换蓄电池', '内阻过大', '测量静态电压与启动压降', [16], [45], [8]]]],
  ['P0AA6', '高压系统绝缘故障', '03', '比亚迪', [], '比亚迪'],
]

/**
 * IDs come from the place in SAMPLES, so inserting a sample in the middle renumbers those after
 * it. Dates move forward with the place: the first is 200 days old, the second 183.
 */
export const faults = SAMPLES.map(([FailureCode, FailureContent, system, Brand], index) => ({
  ID: `fault-${index + 1}`,
  FailureCode,
  FailureContent,
  Brand,
  FailureTypeInnerCode: system,
  FailureTypeName: SYSTEMS[system],
  CreateDate: daysAgo(200 - index * 17),
}))

/**
 * Works because `faults` and SAMPLES have the same order and length. An unknown ID gives index -1,
 * which finds nothing and is refused.
 */
const sampleOf = (id: unknown) => SAMPLES[faults.findIndex(({ ID }) => ID === id)] ?? refuse('该故障不存在')

function fittingModels(id: unknown) {
  const onlyFor = sampleOf(id)[5]
  return models
    .filter(({ Brand }) => !onlyFor || Brand === onlyFor)
    .map(({ SaleName, Serial, LevelID, Brand, Volume, CarYear }) => ({
      CarType: SaleName,
      Serial,
      LevelID,
      Brand,
      Volume,
      CarYear,
    }))
}

/**
 * Returns flat lists that are joined by SolutionID instead of nested rows: the second solution of
 * fault-1 is fault-1-2, and its items, parts and tools repeat that ID. A fault without solutions,
 * such as the last sample, gets empty lists, while an unknown fault is refused.
 */
function solutionsOf(faultID: string) {
  const found: Record<string, Fields[]> = { solutions: [], itemdetails: [], partdetails: [], tooldetails: [], imgs: [] }
  for (const [place, [SolutionName, Reason, Content, items, parts, tools]] of sampleOf(faultID)[4].entries()) {
    const SolutionID = `${faultID}-${place + 1}`
    const add = (list: string, row: Fields) => found[list]!.push({ SolutionID, ...row })
    found.solutions!.push({ ID: SolutionID, SolutionName, Reason, Content })
    for (const { ID, ItemCode, ItemName } of items.map((number) => itemOf(`item-${number}`)))
      add('itemdetails', { DetailID: ID, ItemCode, ItemName })
    for (const { PartID, PartCode, PartName, Unit, MainPic } of parts.map((number) =>
      partRow(partOf(`part-${number}`)),
    )) {
      // The samples hold no quantities, so each part counts as one. A part with a picture also
      // adds a row to `imgs`.
      add('partdetails', { DetailID: PartID, PartCode, PartName, Unit, Amount: 1 })
      if (MainPic) add('imgs', { ImgType: 1, ImgPath: MainPic })
    }
    for (const { ToolID, ToolCode, ToolName } of tools.map((number) => toolLine(`tool-${number}`, 1)))
      add('tooldetails', { DetailID: ToolID, ToolCode, ToolName })
  }
  return found
}

shopActions({
  JC21003: () => treeOf(SYSTEMS),
  // A parent code takes in its subsystems: 01 finds the faults filed under 0101 and 0102. Texts
  // come first with FlagType 0, then brands with FlagType 1. The Set keeps a brand shared by
  // several faults from being offered twice.
  JC21004({ InnerCode }) {
    const within = faults.filter(({ FailureTypeInnerCode }) => FailureTypeInnerCode.startsWith(InnerCode))
    const entries = (FlagType: number, texts: string[]) => [...new Set(texts)].map((Content) => ({ FlagType, Content }))
    return [
      ...entries(
        0,
        within.map((fault) => fault.FailureContent),
      ),
      ...entries(
        1,
        within.map((fault) => fault.Brand),
      ),
    ]
  },
  JC21005: ({ ID }) => solutionsOf(ID),
  // A fault row has no CarType of its own, so that condition is answered through the models the
  // fault fits.
  JC21008: (query) =>
    listPage(faults, query, { CarType: ({ ID }, type) => fittingModels(ID).some(({ CarType }) => CarType === type) }),
  // The fault's ID arrives as the value of the first condition. `param` is taken out of the query
  // so that listPage does not also filter the models by it. A missing ID is refused by sampleOf.
  JC21010: ({ param, ...paging }) => listPage(fittingModels(param?.[0]?.v), paging),
})
