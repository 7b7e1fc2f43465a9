/*
 * Sets what the item and part lines of adjustments and returns offer: links, batch commands, menus
 * and rows. Each kind starts from a general one and overrides it by spreading, so a setting not
 * named here follows the general kind.
 */
import { ANY_ITEMS, type ItemKind, PROGRESS } from '@shop/lines/items/itemKinds'
import { ANY_PARTS, AT_SERVICE_PRICES, SHORT_MENU, USED_BEFORE } from '@shop/lines/parts/partKinds'
import { type LineKinds, without } from '@shop/lines/serviceLines'

/**
 * Shared by both kinds below; a change here reaches adjustments and returns alike.
 */
const SETTLED_ITEMS: ItemKind = {
  ...ANY_ITEMS,
  menu: without(ANY_ITEMS.menu, '折扣授权'),
  limitsDiscounts: false,
  addItemKind: true,
  showsCommission: true,
}

/**
 * `batch` and `rows` replace the general lists whole, so an entry added there does not appear here
 * by itself.
 */
export const adjustmentLines: LineKinds = {
  items: {
    ...SETTLED_ITEMS,
    batch: [...PROGRESS, '工位', '批量设置折扣'],
    rows: without(ANY_ITEMS.rows, 'state'),
    repricesAll: true,
    callsNobody: true,
  },
  parts: {
    ...ANY_PARTS,
    batch: ['批量设置领料人', '批量设置折扣'],
    menu: SHORT_MENU,
    rows: ['amount', 'discount', 'category', 'unitName', 'prices', 'listPrices', 'remark'],
    limitsDiscounts: false,
    selector: AT_SERVICE_PRICES,
    repricesAll: true,
  },
}

/**
 * Offers no discount row, for items or for parts.
 */
export const returnLines: LineKinds = {
  items: {
    ...SETTLED_ITEMS,
    links: ['整体派工'],
    batch: [...PROGRESS, '工位', '批量设置销售人', '批量调整业务类别'],
    rows: without(ANY_ITEMS.rows, 'discount', 'state', 'listPrices'),
    isReturn: true,
    repeats: true,
  },
  parts: {
    ...ANY_PARTS,
    links: [],
    batch: ['追溯码', '适用配件', '批量设置销售人', '批量调整业务类别'],
    menu: ['替换件', '修改商品', '参考价格', '商品详情'],
    rows: ['amount', 'category', 'prices', 'remark'],
    limitsDiscounts: false,
    selector: { ...USED_BEFORE, billType: 'serviceChargeback' },
    isReturn: true,
  },
}
