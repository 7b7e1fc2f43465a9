// The parts master and the service-item master.
import type { ServiceItemRecord } from '../../../../plugins/vezarizid/parts/items/records'
import type { PartRecord } from '../../../../plugins/vezarizid/parts/records'
import { type Fields, refuse } from '../../../core/http'
import { listPage } from '../../../core/listQuery'
import { now } from '../../../core/time'
import { upsert } from '../../../core/world'
import { cars } from '../customers/cars'
import { type Caller, requireRight, Right, shopActions } from '../server'
import { itemOf, itemRow, items, partOf, partRow, parts } from './catalogue'
import { ITEM_TYPES, PART_TYPES } from './categories'

/**
 * The rights under which parts and service items are saved.
 */
const [PARTS, ITEMS] = [2040, 2095]

/** The chain keeps one catalogue, which every company sees. */
const ofAnyCompany = { EntInnerCode: () => true }

/**
 * A condition on BarCode has to find a part by the code of either unit, so it replaces the plain
 * comparison of one field. The selector of the bills uses it too.
 */
export const byBarCode = {
  BarCode: (row: Fields, code: string) => [row.Unit1BarCode, row.Unit2BarCode].includes(code),
}

/**
 * Takes the highest number in use plus one and leaves gaps alone: P0007 and P0012 give P0013. A
 * code with no number after the prefix counts as 0, and without any codes the first is P0001.
 * Padding sets only a least width, so P9999 is followed by P10000.
 */
function nextCode(prefix: string, codes: string[], digits = 4) {
  const highest = Math.max(
    0,
    ...codes.filter((code) => code.startsWith(prefix)).map((code) => Number(code.slice(prefix.length)) || 0),
  )
  return prefix + String(highest + 1).padStart(digits, '0')
}

/**
 * Empty codes are dropped, or two parts without a bar code would count as duplicates.
 */
const barCodesOf = ({ master }: PartRecord) => [master.Unit1BarCode, master.Unit2BarCode].filter(Boolean)

function savePart(data: Fields, caller: Caller) {
  requireRight(caller, PARTS, Right.add)
  const record = data as PartRecord
  const { master } = record
  if (!master?.PartCode || !master.PartName) refuse('商品编码和商品名称不能为空')
  // The part itself is left out, so that it can be saved again under its own codes.
  const others = parts.filter((other) => other.master.ID !== master.ID)
  if (others.some((other) => other.master.PartCode === master.PartCode)) refuse('商品编码已存在')
  if (others.flatMap(barCodesOf).some((code) => barCodesOf(record).includes(code))) refuse('商品条码已存在')
  // Reached only when every check has passed. A creation time that came with the data is kept; the
  // edit time is always new.
  Object.assign(master, { CreateTime: master.CreateTime || now(), EditTime: now() })
  upsert(parts, record, (part) => part.master.ID)
}

function saveItem(data: Fields, caller: Caller) {
  requireRight(caller, ITEMS, Right.add)
  const item = data as ServiceItemRecord
  if (!item.ItemCode || !item.ItemName) refuse('项目编码和项目名称不能为空')
  if (items.some(({ ID, ItemCode }) => ID !== item.ID && ItemCode === item.ItemCode)) refuse('项目编码已存在')
  // At most one item is the default for a wash. The others are cleared before this one is stored,
  // so its own flag survives.
  if (Number(item.FlagWashDefault)) for (const other of items) other.FlagWashDefault = 0
  upsert(items, item, ({ ID }) => ID)
}

const listItems = (query: Fields) =>
  listPage(
    items.map((item) => ({ ...itemRow(item), Disabled: 0 })),
    query,
    {
      ...ofAnyCompany,
      // The rows have no CarID, so the condition is answered from the car's own list of items. An
      // unknown car gives no rows.
      CarID: ({ ID }, carId) =>
        cars.find(({ master }) => master.ID === carId)?.caritem.some(({ ItemID }) => ItemID === ID),
    },
  )

/**
 * Takes one id or several joined by commas. The result follows the order of the catalogue, not
 * that of the ids, and unknown ids are left out.
 */
const partsNamed = (ids: unknown) => parts.filter(({ master }) => String(ids).split(',').includes(master.ID))

shopActions({
  JC08003: () => PART_TYPES,
  JC08007: (query) =>
    listPage(parts.map(partRow), query, {
      ...ofAnyCompany,
      ...byBarCode,
      // Both ends are included. Without a begin date there is no match; without an end date the
      // warning stays open.
      WarnBillDate: ({ WarnBeginDate, WarnEndDate }, day) =>
        WarnBeginDate && WarnBeginDate <= day && (!WarnEndDate || day <= WarnEndDate),
    }),
  JC08044: ({ ID }) => partOf(ID),
  JC08045: savePart,
  JC08008: () => ({
    InnerCode: nextCode(
      'P',
      parts.map(({ master }) => master.PartCode),
    ),
  }),
  // Eight digits of prefix and five of number make thirteen in all, starting from 6901234500001.
  JC08039: () => ({ BarCode: nextCode('69012345', parts.flatMap(barCodesOf), 5) }),

  TY01006: ({ PartID }) => partsNamed(PartID).flatMap(({ PartPics }) => PartPics),
  TY01019: (asked) =>
    partsNamed((asked as Fields[]).map(({ PartID }) => PartID)).map(({ master, AttrList }) => ({
      PartID: master.ID,
      AttrList,
    })),
  TY01032: ({ PartID }) =>
    partsNamed(PartID).map(({ master, AttrList, PartPics }) => ({
      PartID: master.ID,
      AttrVal: AttrList.map(({ AttrVal }) => AttrVal).join(),
      Pic: PartPics[0]?.Pic ?? '',
    })),
  // Parts of one category can stand in for each other, where they are made for the same car.
  TY01003({ PartCode }) {
    const rows = parts.map(partRow)
    // The part is taken from the same rows that are filtered next, so comparing by identity is
    // enough to leave it out.
    const part = rows.find((row) => row.PartCode === PartCode)
    return rows.filter(
      (row) => row !== part && row.PartTypeInnerCode === part?.PartTypeInnerCode && row.CarType === part.CarType,
    )
  },
  // The ids arrive as the value of the query's first condition, whatever field it names.
  JX01013: ({ param }) =>
    partsNamed(param?.[0]?.v).map(({ master }) => ({ PartID: master.ID, TraceCode: `ZS${master.Unit1BarCode}` })),

  JC11003: () => ITEM_TYPES,
  JC11006: listItems,
  TY04002: listItems,
  TY04057: listItems,
  JC11008: ({ ID }) => itemOf(ID),
  JC11004: saveItem,
  JC11009: () => ({
    InnerCode: nextCode(
      'X',
      items.map(({ ItemCode }) => ItemCode),
    ),
  }),
})
