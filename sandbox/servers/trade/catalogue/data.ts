// A small catalogue. Every model has the same parts, under its maker's numbers.
const MODEL_ROWS: [
  tid: string,
  brand: string,
  series: string,
  year: string,
  litres: string,
  gearbox: string,
  trim: string,
  vin: string,
][] = [
  ['T1001', '大众', '朗逸', '2014', '1.6L', '自动', '舒适版', 'LSVNV2182E2100001'],
  ['T1002', '大众', '朗逸', '2014', '1.4T', '双离合', '豪华版', 'LSVNV2182E2100001'],
  ['T1003', '大众', '帕萨特', '2019', '2.0T', '双离合', '精英版', 'LSVCZ6A45KN100338'],
  ['T2001', '丰田', '卡罗拉', '2021', '1.2T', 'CVT', '精英版', 'LFMAP86C2E2100520'],
  ['T3001', '本田', '雅阁', '2020', '1.5T', 'CVT', '豪华版', 'LHGCV1640L8100706'],
]

/**
 * Each brand in MODEL_ROWS needs an entry here. The ! below silences the compiler, and a missing
 * entry would leave letter and maker out of the model without an error.
 */
const MAKERS: Record<string, { letter: string; maker: string }> = {
  大众: { letter: 'D', maker: '上汽大众' },
  丰田: { letter: 'F', maker: '一汽丰田' },
  本田: { letter: 'B', maker: '广汽本田' },
}

export const MODELS = MODEL_ROWS.map(([tid, brand, series, year, litres, gearbox, trim, vin]) => {
  // The trim is kept only as part of this name; the model has no field for it.
  const name = `${series} ${year}款 ${litres} ${gearbox}${trim}`
  return { tid, brand, series, year, litres, gearbox, vin, name, ...MAKERS[brand]! }
})

/** Each part with its outline in the drawing (a path in a box of 80 × 80). */
type PartRow = [name: string, price: number, outline: string, perCar?: number]

/**
 * Draws a circle around the middle of the box, (40, 40), as two half arcs, because a single arc
 * cannot end where it starts. ring(9) begins at x = 31, goes 18 to the right and 18 back. A radius
 * above 40 would leave the box.
 */
const ring = (r: number) => `M${40 - r} 40a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0`
const PLEATED = 'M6 22h68v36H6zM16 26v28M28 26v28M40 26v28M52 26v28M64 26v28'

/**
 * Order matters: the place of a row gives the sub-assembly its id, and the place of a part gives
 * its sequence, and both go into the part number. A row put in the middle renumbers everything
 * after it, so add new ones at the end.
 */
const DRAWINGS: [category: string, assembly: string, name: string, parts: PartRow[]][] = [
  [
    '车身外部结构',
    '前部车身',
    '前保险杠及格栅',
    [
      ['前保险杠', 1280, 'M2 28q38-10 76 0v20l-8 8H10l-8-8zM22 42h36v8H22z'],
      ['中网', 420, 'M6 28h68l-8 24H14zM10 36h60M12 44h56'],
    ],
  ],
  [
    '车身外部结构',
    '前部车身',
    '前照灯及雨刮',
    [
      ['左前大灯', 1650, `M4 26q50-6 72 14l-4 16H12z${ring(9)}`],
      ['雨刮片', 68, 'M4 52q36-22 72 0M40 41V30l26-12', 2],
    ],
  ],
  [
    '车身内部结构',
    '空调',
    '暖风及通风',
    [
      ['空调滤清器', 86, PLEATED],
      ['鼓风机', 560, `${ring(28)}${ring(8)}M40 12v20M40 48v20M12 40h20M48 40h20`],
    ],
  ],
  [
    '动力总成及组件',
    '发动机',
    '润滑及进气',
    [
      ['机油', 298, 'M20 30l12-12h28v52H20zM34 18v-8h12v8M28 42h24v18H28z'],
      ['机油滤清器', 45, 'M22 24q18-12 36 0v38H22zM19 62h42v6H19z'],
      ['空气滤清器', 78, PLEATED],
    ],
  ],
  [
    '动力总成及组件',
    '发动机',
    '点火系统',
    [
      ['火花塞', 62, 'M37 6h6v10h3v22h5v10h-6v20H35V48h-6V38h5V16h3zM35 54h10M35 60h10M40 68v6h5', 4],
      ['点火线圈', 235, 'M24 8h32v18H24zM56 12h10v10H56M34 26h12v46H34z', 4],
    ],
  ],
  [
    '底盘',
    '制动及悬架',
    '前制动器及减震',
    [
      ['前制动盘', 390, ring(34) + ring(16) + ring(5), 2],
      ['前制动片', 360, 'M6 36q34-24 68 0l-6 18q-28-14-56 0zM40 25v22'],
      ['前减震器', 520, 'M38 4h4v32h6v40H32V36h6zM24 12l32 6-32 6 32 6-32 6', 2],
    ],
  ],
  [
    '变速机构',
    '变速箱',
    '离合器',
    [
      ['离合器压盘', 680, ring(34) + ring(24) + ring(7)],
      ['分离轴承', 160, ring(20) + ring(12)],
    ],
  ],
  [
    '电器',
    '电源',
    '蓄电池及发电机',
    [
      ['蓄电池', 720, 'M8 26h64v40H8zM16 26v-7h10v7M54 26v-7h10v7M16 40h10M54 40h10M59 35v10'],
      ['发电机', 1890, 'M20 18h44l8 10v24l-8 10H20zM8 30h12v20H8zM32 24v32M44 24v32M56 24v32'],
    ],
  ],
  ['其它', '随车工具', '随车工具', [['千斤顶', 180, 'M40 18L10 40l30 22 30-22zM4 40h72M30 14h20M26 66h28']]],
]

/**
 * Ids count from 101, so the fourth row, 润滑及进气, is 104.
 */
export const SUB_ASSEMBLIES = DRAWINGS.map(([category, assembly, name], place) => ({
  id: `${101 + place}`,
  category,
  assembly,
  name,
}))

/**
 * The lookup by place works because SUB_ASSEMBLIES is mapped from the same rows in the same order.
 * SERVICES refers to these parts by name, so a part renamed here must be renamed there too, or
 * entriesOf finds nothing for it.
 */
export const PARTS = DRAWINGS.flatMap(([, , , parts], place) =>
  parts.map(([name, price, outline, perCar = 1], index) => {
    // Numbers start again at 1 in each sub-assembly, so a part is identified by of.id and sequence
    // together.
    return { name, price, outline, perCar, sequence: index + 1, of: SUB_ASSEMBLIES[place]! }
  }),
)

export type Model = (typeof MODELS)[number]
export type Part = (typeof PARTS)[number]

/**
 * The second part of sub-assembly 104 becomes '18D 104 222', '51042-02B40' or '71042-TVA-H00',
 * depending on the brand. The last form is the fallback: a further brand without its own case
 * would share those numbers, and fitting would then find the models of both brands.
 */
export function partCode({ brand }: Model, { of, sequence }: Part) {
  if (brand === '大众') return `18D ${of.id} 22${sequence}`
  return brand === '丰田' ? `5${of.id}${sequence}-02B40` : `7${of.id}${sequence}-TVA-H00`
}

/** What is changed, and after how many kilometres and months. */
export const SERVICES = [
  { group: '常规保养', item: '机油', parts: ['机油', '机油滤清器'], km: 5000, months: 6 },
  { group: '常规保养', item: '空气滤清器', parts: ['空气滤清器'], km: 10_000, months: 12 },
  { group: '常规保养', item: '空调滤清器', parts: ['空调滤清器'], km: 10_000, months: 12 },
  { group: '常规保养', item: '火花塞', parts: ['火花塞'], km: 30_000 },
  { group: '制动系统', item: '前制动片', parts: ['前制动片'], km: 30_000 },
  { group: '制动系统', item: '前制动盘', parts: ['前制动盘'], km: 60_000 },
  { group: '易损件', item: '雨刮', parts: ['雨刮片'], km: 20_000, months: 12 },
  { group: '易损件', item: '蓄电池', parts: ['蓄电池'], km: 60_000, months: 36 },
]
