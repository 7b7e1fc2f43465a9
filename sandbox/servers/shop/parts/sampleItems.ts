/*
 * Builds the sample service items of the shop from a compact table. Each group shares a category,
 * a kind and a business; the groups are flattened into one list, and an item's place in it becomes
 * the number behind its id and code. Hours, prices and commission are then derived and laid over a
 * blank record.
 */
import { blankItem } from '../../../../plugins/vezarizid/parts/blanks'
import { HOUR_CLASSES, type ServiceItemRecord } from '../../../../plugins/vezarizid/parts/items/records'
import { spell } from '../customers/spelling'
import { categoryNamed, ITEM_TYPES } from './categories'

const HOURLY_RATE = 100
/** The first items bear the codes by which the vehicle database advises them. */
const ADVISED = 6

/** With `money`, an item costs that whatever time it takes. */
type Sample = [name: string, hours: number, money?: number]

/**
 * Order matters: the position, counted from 1 across all groups, is the item's number. A row put
 * in the middle shifts the id and code of each later item and changes which six fall within
 * `ADVISED`.
 */
const SAMPLES: [category: string, kind: string, business: string, items: Sample[]][] = [
  [
    '保养',
    '常规保养',
    '保养',
    [
      ['更换机油机滤', 0.8],
      ['更换空气滤清器', 0.2],
      ['更换空调滤清器', 0.3],
      ['更换变速箱油', 1.5],
      ['更换制动液', 0.8],
      ['更换防冻液', 0.6],
      ['全车安全检查', 0.5, 50],
    ],
  ],
  [
    '发动机',
    '常规保养',
    '机修',
    [
      ['更换火花塞', 0.6],
      ['清洗节气门', 0.8],
      ['更换正时皮带', 4],
      ['更换水泵', 2.5],
    ],
  ],
  [
    '底盘',
    '底盘',
    '机修',
    [
      ['更换前刹车片', 0.8],
      ['更换刹车盘', 1.2],
      ['更换减震器', 1.5],
      ['更换下摆臂', 1.5],
    ],
  ],
  [
    '电器空调',
    '电器',
    '机修',
    [
      ['更换蓄电池', 0.4],
      ['电脑故障诊断', 0.5, 80],
      ['空调加注制冷剂', 1],
      ['清洗空调系统', 1, 168],
    ],
  ],
  [
    '轮胎',
    '底盘',
    '机修',
    [
      ['更换轮胎', 0.3],
      ['四轮定位', 1, 160],
      ['轮胎动平衡', 0.3, 30],
      ['补胎', 0.4, 50],
    ],
  ],
  [
    '钣喷',
    '',
    '钣喷',
    [
      ['前保险杠喷漆', 3, 450],
      ['车门钣金修复', 3],
    ],
  ],
  [
    '洗车',
    '洗车',
    '美容',
    [
      ['标准洗车', 0.4, 35],
      ['精致洗车', 1, 88],
    ],
  ],
  [
    '美容',
    '',
    '美容',
    [
      ['内饰深度清洁', 2.5, 380],
      ['漆面打蜡', 1, 180],
      ['漆面镀晶', 5, 1280],
    ],
  ],
]

function item(
  category: string,
  ItemKind: string,
  BusinessCategory: string,
  [name, hours, money]: Sample,
  number: number,
): ServiceItemRecord {
  const blank = blankItem(`item-${number}`)
  const { id, commission } = categoryNamed(ITEM_TYPES, category)
  // The factor is 1 at level 1 and grows by 0.2 a level, rounded to a tenth of an hour: 0.8 hours
  // at level 2 give round(9.6) / 10 = 1. An item with a fixed sum of 50 gets `ItemPrice` 0 and
  // `ItemCost` 10.
  const rates = {
    // Dearer cars take longer.
    ...Object.fromEntries(HOUR_CLASSES.map((level) => [`ManHour${level}`, Math.round(hours * (8 + 2 * level)) / 10])),
    ItemPrice: money ? 0 : HOURLY_RATE,
    ItemMoney: money ?? 0,
    ItemCost: Math.round((money ?? 0) * 0.2),
  }
  // The rates stand both in the record and in its `itemEnt`, so one object feeds the two and they
  // can't differ.
  return {
    ...blank,
    ...rates,
    ItemCode: `${number <= ADVISED ? 'OT' : 'X'}${String(number).padStart(4, '0')}`,
    ItemName: name,
    ItemNameSpell: spell(name),
    ItemTypeName: category,
    ItemTypeCode: id,
    ItemTypeInnerCode: id,
    ItemKind,
    BusinessCategory,
    RecvMoneyType: money ? 1 : 0,
    MainTain: category === '保养' ? 180 : 0,
    FlagWashDefault: Number(name === '标准洗车'),
    FlagShare: 3,
    Sort: ['更换机油机滤', '标准洗车'].includes(name) ? 1 : '',
    itemEnt: { ...blank.itemEnt, ...rates, ...commission },
  }
}

export const sampleItems = () =>
  SAMPLES.flatMap(([category, kind, business, items]) =>
    items.map((sample) => [category, kind, business, sample] as const),
  ).map((sample, index) => item(...sample, index + 1))
