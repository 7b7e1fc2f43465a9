/*
 * Finds the icon for a maintenance item by its Chinese name, through a table that has one row for
 * each icon.
 */
import IconAir from '~icons/tabler/air-conditioning'
import IconBattery from '~icons/tabler/battery-automotive'
import IconSpark from '~icons/tabler/bolt'
import IconPad from '~icons/tabler/circle-dashed'
import IconDisc from '~icons/tabler/disc'
import IconOil from '~icons/tabler/droplet'
import IconFilter from '~icons/tabler/filter'
import IconFuel from '~icons/tabler/gas-station'
import IconBelt from '~icons/tabler/infinity'
import IconGearbox from '~icons/tabler/manual-gearbox'
import IconCold from '~icons/tabler/snowflake'
import IconSteering from '~icons/tabler/steering-wheel'
import IconTool from '~icons/tabler/tool'
import IconTyre from '~icons/tabler/wheel'
import IconWiper from '~icons/tabler/wiper'
import type { Component } from 'vue'

/**
 * The names are compared whole, so 机油 does not catch 机油滤清器, which stands in the filter row. A new
 * spelling needs its own entry. Should a name stand in two rows, the upper one wins.
 */
const ICONS: [icon: Component, ...items: string[]][] = [
  [IconGearbox, '变速箱', '变速箱油'],
  [IconOil, '机油', '齿轮油', '分动器油', '制动液'],
  [IconBelt, '发电机皮带', '发动机皮带', '正时皮带'],
  [IconCold, '防冻液', '空调制冷剂'],
  [IconDisc, '前制动鼓', '前制动盘', '后制动鼓', '后制动盘'],
  [IconPad, '前制动片', '前制动蹄', '后制动片', '后制动蹄'],
  [IconFilter, '机油滤清器', '空气滤清器', '燃油滤清器'],
  [IconAir, '空调滤清器'],
  [IconSpark, '火花塞'],
  [IconTyre, '轮胎'],
  [IconFuel, '燃油添加剂'],
  [IconBattery, '蓄电池'],
  [IconWiper, '雨刮'],
  [IconSteering, '助力转向油'],
]

/**
 * For 轮胎 this gives the wheel; a name that no row holds gets the tool, so there is an icon for any
 * text.
 */
export const iconOf = (item: string) => ICONS.find((row) => row.includes(item))?.[0] ?? IconTool
