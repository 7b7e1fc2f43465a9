import { ANY_ITEMS, CLIENT_NOTICES, PLAIN_ITEMS, PROGRESS, SERVICE_ITEMS } from '@shop/lines/items/itemKinds'
import {
  ANY_PARTS,
  AT_SERVICE_PRICES,
  type PartKind,
  PLAIN_PARTS,
  SERVICE_PARTS,
  SHORT_MENU,
} from '@shop/lines/parts/partKinds'
import type { LineKinds } from '@shop/lines/serviceLines'

/** A repair may come back from the workshop when the store has handed out parts for it. */
export const receptionLines: LineKinds = {
  items: {
    ...SERVICE_ITEMS,
    links: ['卡项目'],
    batch: ['批量设置折扣', '批量设置状态', '批量调整业务类别'],
    menu: ['修改项目', '项目详情'],
    dispatches: false,
    repeats: true,
    callsNobody: true,
  },
  parts: {
    ...SERVICE_PARTS,
    links: ['专采', '卡商品'],
    batch: ['批量设置折扣', '批量设置状态', '批量调整业务类别'],
    menu: SHORT_MENU,
    taker: undefined,
    holdsOutLines: true,
  },
}

/** The reception on its way to the workshop. */
export const entryLines: LineKinds = {
  items: { ...ANY_ITEMS, menu: [] },
  parts: { ...ANY_PARTS, holdsOutLines: true },
}

/** Parts that are only looked at: they were taken by bills of their own. */
const SHOWN_PARTS: PartKind = { ...PLAIN_PARTS, menu: ['商品详情'], rows: [], adds: false, tags: true }

export const dispatchLines: LineKinds = {
  items: {
    ...SERVICE_ITEMS,
    links: ['整体派工'],
    batch: [...PROGRESS, '工位', '批量设置状态', '提醒派工人员', '批量调整业务类别', ...CLIENT_NOTICES],
    menu: ['修改项目', '单项派工', '项目详情'],
    isDispatchBill: true,
  },
  parts: { ...SHOWN_PARTS, total: false },
}
export const takenLines = {
  parts: { ...SHOWN_PARTS, batch: ['批量调整业务类别'], taker: 'PersonName' } satisfies PartKind,
}

export const settlementLines: LineKinds = {
  items: {
    ...SERVICE_ITEMS,
    links: [],
    batch: ['批量设置折扣', '批量设置销售人', '批量调整业务类别'],
    menu: ['修改项目', '折扣授权', '项目详情'],
    adds: false,
    showsCommission: true,
    isSettling: true,
  },
  parts: {
    ...SERVICE_PARTS,
    links: [],
    batch: ['批量设置折扣', '批量设置销售人', '批量调整业务类别'],
    adds: false,
    marksOut: false,
    isServiceBill: true,
    isSettling: true,
  },
}

export const addOnLines: LineKinds = {
  items: {
    ...PLAIN_ITEMS,
    rows: ['hours', 'name', 'category', 'prices', 'cost', 'confirmed', 'remark'],
    guardsPrices: true,
    isAddOn: true,
  },
  parts: {
    ...PLAIN_PARTS,
    rows: ['amount', 'category', 'unit', 'prices', 'supplier', 'confirmed', 'remark'],
    guardsPrices: true,
    limitsDiscounts: false,
    selector: AT_SERVICE_PRICES,
    isAddOn: true,
  },
}
