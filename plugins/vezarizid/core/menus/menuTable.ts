/*
 * Turns the compact tuples of ROWS into the launcher's catalogue once, when the module loads, and
 * supplies the groups and default arrangements that go with it. The edition sets come first
 * because the rows refer to them, and the final map derives the search keys, fills in a default
 * path and state and then lays the row's traits over both. The launcher rule reads the result to
 * decide what a session sees, by edition, right, group and state, while the route builder reads
 * path and funCode to attach rights to screens. The default arrangements point at entries by
 * label, so a label has to change in both places.
 */
import type { Edition } from '@shared/session/records'
import { EXPENSE_CLAIM, PAYMENT_BILL, PURCHASE, PURCHASE_ORDER, PURCHASE_RETURN, RECEIPT_BILL } from '../billTypes'

/**
 * A group doubles as a context for getRightNew, which tells it from 'home' and 'mine' by being an
 * object. In that context only the parent id is compared and state is ignored, so an entry with
 * state 0, such as 收款单, still appears under its group although the two arrangement contexts reject
 * it.
 */
export interface MenuGroup {
  /**
   * Compared with an entry's parentid by strict string equality, so the leading zeros count. An
   * entry whose parentid matches no group here would appear in no section of the catalogue.
   */
  id: string
  /**
   * More than a heading: menuSections drops groups by comparing this text with its lists per
   * edition, and drops 客户管家 for trial accounts the same way. Renaming a group here alone would
   * bring it back where it is left out.
   */
  name: string
}

/** What an entry does and needs. */
interface Traits {
  /** Empty for entries that act instead of navigating. */
  path: string
  /** The bill behind a picker, a workshop state, or 0 (take) and 1 (return) for parts. */
  type?: string | number
  /**
   * The code that getUserRight checks for opening. Without one, isAvailable asks for no right and
   * only the edition and the special rules decide; a 0 would count as absent too. Entries may
   * share a code, as 领料单 and 退料单 share 1592. For routes, one entry without a code empties the
   * address list of its whole screen: AutoX3检测 has none, so a route at /carQuery gets an empty
   * addressFunCodes unless its own meta sets one.
   */
  funCode?: number
  /** 1: on the operator's arrangement. */
  state: number
  /** A workshop counter. */
  gd?: 1
  /** Plate recognition. */
  carcode?: 1
  /** The coupon write-off scan. */
  hxm?: 1
  /** A function of the customer steward. */
  gj?: 1
  /** The steward's own QR code. */
  ewm?: 1
  /**
   * Set on AutoX3检测 alone. It does not decide whether the entry shows: the rule that hides it on
   * iOS is keyed by the label, so a second entry with this flag would not inherit that rule.
   */
  autox?: 1
  // These carry a count: reminders, work items, outbound orders, expense claims, a bill type's approvals.
  warn?: 1
  /**
   * Set on 我的项目 alone. Like the other flags it is either 1 or missing, so a test for 0 would never
   * match.
   */
  myitem?: 1
  /**
   * Set on 我的外派单 alone, whose edition set is FIELD, so the flag has an effect only where the
   * session's edition is garviomrev.
   */
  waipai?: 1
  /**
   * Belongs to the query entry 费用申报查询, not to 费用申报, which creates a claim. Approvals of claims are
   * marked separately, through BillType on 费用申报单审核.
   */
  FeeNum?: 1
  /**
   * Holds a bill type constant rather than a 1. The approval entries all have the path /CheckList,
   * so the path cannot tell them apart; this value, together with the label and the right, does.
   */
  BillType?: number
}

/**
 * The expanded form of a Row. Traits are optional in a row but path and state are required here,
 * so the map starts from path '' and state 1 and spreads the traits last, letting them win. 车牌识别
 * gives only carcode and ends up with path '' and state 1; 未派工 gives state 0 and keeps the empty
 * path.
 */
export interface MenuEntry extends Traits {
  /**
   * Carries no order and has gaps, for example between 00155 and 00158, so it cannot be worked out
   * from a row's place. The launcher rule, the icons and the default arrangements go by name
   * instead.
   */
  id: string
  /**
   * The id of a MenuGroup, taken from the first column of the row: '003' puts 未派工 under 车间管理. It
   * matters only when a group is the context; 'home' and 'mine' do not look at it.
   */
  parentid: string
  /** The label; unique, and the key of the default arrangements, the icons and the special rules. */
  name: string
  /**
   * The syllables joined without spaces: 'fu wu dan' becomes 'fuwudan'. matchesSearch looks for
   * the typed text anywhere in it, ignoring case but keeping typed spaces, so 'fuwu' finds 服务单
   * through this key and 'fu wu' does not.
   */
  fullPin: string
  /**
   * The first letter of each syllable: 'fu wu dan' becomes 'fwd'. A text without spaces is kept
   * whole, otherwise 'AutoX3jc' would shrink to 'A'. The search trims the typed text for this key
   * only, so a blank text becomes empty and matches every entry here.
   */
  simplPin: string
  /**
   * The session's stored edition must be in this list; with no edition stored, isAvailable refuses
   * every entry. Rows that name the same set share one array object, so changing it through one
   * entry would change the others, and read-only typing guards against that.
   */
  version: readonly Edition[]
  /** Position inside its group. */
  order: number
  /** Position on the operator's arrangement. */
  ind: number
}

/**
 * The position in this array is the order on screen, because menuSections filters and maps it
 * without sorting. That is why '018' can stand between '010' and '011'. A group whose entries are
 * all refused disappears: every entry of 工具 is limited to FULL_CARS, so delmora gets no such
 * section.
 */
export const menuList: readonly MenuGroup[] = [
  { id: '001', name: '基础信息' },
  { id: '002', name: '服务工单' },
  { id: '003', name: '车间管理' },
  { id: '004', name: '会员' },
  { id: '005', name: '采购' },
  { id: '006', name: '销售' },
  { id: '007', name: '库房' },
  { id: '008', name: '费用' },
  { id: '009', name: '应付款' },
  { id: '010', name: '应收款' },
  { id: '018', name: '审核中心' },
  { id: '011', name: '现金银行' },
  { id: '012', name: '管理报表' },
  { id: '013', name: '客户管家' },
  { id: '014', name: '我的' },
  { id: '015', name: '其它' },
  { id: '016', name: '代办' },
  { id: '017', name: '工具' },
]

// Sets of editions. FULL leaves out the light edition, CARS the parts dealers'.
const FIELD: Edition[] = ['garviomrev']
/**
 * Used directly by 集采订单, 集采查询 and 代客下单, which also have to pass the supply chain conditions in the
 * launcher rule. Being in this edition is therefore necessary for them but not enough.
 */
const PARTS: Edition[] = ['delmora']
/**
 * Spreading copies the members at load time, so the sets have to be declared from small to large:
 * using one before its declaration would throw. An edition added to FIELD's literal reaches this
 * set and those built on it.
 */
const REPAIR: Edition[] = ['garviomr', ...FIELD]
/**
 * garviomr, garviomrev and delmora. It serves the four entries for storing goods in and out and
 * their queries; the other car editions still get stock entries marked ALL, such as 库存查询.
 */
const STOCK: Edition[] = [...REPAIR, ...PARTS]
/**
 * garvioqs, garviomr and garviomrev. The difference from REPAIR is garvioqs alone: 预约单 shows
 * there, while 接待单, marked REPAIR, does not.
 */
const FULL_CARS: Edition[] = ['garvioqs', ...REPAIR]
/**
 * Adds garviolt to the three above. Choosing between this set and FULL_CARS decides whether
 * garviolt has the entry: it gets 服务单 but not 预约单.
 */
const CARS: Edition[] = [...FULL_CARS, 'garviolt']
/**
 * Four editions: the three of FULL_CARS and delmora. An entry marked with it, such as 销售单, is
 * refused on garviolt before any right is looked at.
 */
const FULL: Edition[] = [...FULL_CARS, ...PARTS]
/**
 * Five editions. delmoraent is not among them, so an entry marked ALL does not show there.
 */
const ALL: Edition[] = [...CARS, ...PARTS]
/**
 * The only set that contains delmoraent. It is used by 销售订单 and 销售订单查询, so these two are the whole
 * catalogue for that edition, and each still needs its right.
 */
const ORDERS: Edition[] = [...FULL, 'delmoraent']

/**
 * The map reads the columns by position, and the labels are only for the reader. order and ind are
 * neighbours of the same type, so swapping them compiles and quietly misplaces the entry: 付款单审核
 * has 3 and 403, third place among its group's numbers but far down an arrangement. Equal numbers
 * are allowed; the sort is stable, so 经营报表(新) stays ahead of 经营报表, both with order 1, because its
 * row comes first. A new row also needs a unique label and, to have a picture, an icon exported
 * under that label.
 */
type Row = [
  group: string,
  id: string,
  name: string,
  pinyin: string,
  version: Edition[],
  order: number,
  ind: number,
  traits: Partial<Traits>,
]

// prettier-ignore
const ROWS: Row[] = [
  ['003', '00126', '未派工', 'wei pai gong', REPAIR, 1, 1, { type: 1, gd: 1, state: 0 }],
  ['003', '00127', '已派工', 'yi pai gong', REPAIR, 2, 2, { type: 2, gd: 1, state: 0 }],
  ['003', '00128', '维修中', 'wei xiu zhong', REPAIR, 3, 3, { type: 3, gd: 1, state: 0 }],
  ['003', '00129', '待结算', 'dai jie suan', REPAIR, 6, 6, { type: 6, gd: 1, state: 0 }],
  ['003', '00054', '暂停维修', 'zan ting wei xiu', REPAIR, 4, 4, { type: 3, gd: 1, state: 0 }],
  ['003', '00055', '维修完毕', 'wei xiu wan bi', REPAIR, 5, 5, { type: 6, gd: 1, state: 0 }],
  ['002', '00001', '车牌识别', 'che pai shi bie', CARS, 1, 1, { carcode: 1 }],
  ['002', '00002', '服务单', 'fu wu dan', CARS, 5, 2, { path: '/carQuery', type: 'service', funCode: 1615 }],
  ['002', '00003', '接待单', 'jie dai dan', REPAIR, 6, 4, { path: '/carQuery', type: 'majorService', funCode: 1580 }],
  ['003', '00004', '领料单', 'ling liao dan', FULL_CARS, 7, 7, { path: '/majorinquiries', type: 0, funCode: 1592 }],
  ['003', '00071', '退料单', 'tui liao dan', FULL_CARS, 8, 8, { path: '/majorinquiries', type: 1, funCode: 1592 }],
  ['006', '00006', '销售单', 'xiao shou dan', FULL, 2, 1, { path: '/clientQuery', type: 'sale', funCode: 1415 }],
  ['006', '00007', '销退单', 'xiao tui dan', FULL, 3, 2, { path: '/clientQuery', type: 'refund', funCode: 1460 }],
  ['007', '00008', '盘点单', 'pan dian dan', ALL, 5, 5, { path: '/createQuery', funCode: 1235 }],
  ['005', '00009', '采购单', 'cai gou dan', ALL, 1, 1, { path: '/supplierSelector', type: 'purchaseIn', funCode: 1115 }],
  ['005', '00010', '采退单', 'cai tui dan', ALL, 2, 2, { path: '/supplierSelector', type: 'purchaseOut', funCode: 1135 }],
  ['002', '00011', '洗车单', 'xi che dan', CARS, 9, 6, { path: '/washIndex', type: 'washCar', funCode: 1617 }],
  ['007', '00103', '请调单', 'qing diao dan', FULL, 6, 6, { path: '/pleasebill', funCode: 1280 }],
  ['007', '00104', '调出单', 'diao chu dan', FULL, 7, 7, { path: '/outBill', funCode: 1282 }],
  ['007', '00105', '调入单', 'diao ru dan', FULL, 8, 8, { path: '/inBill', funCode: 1285 }],
  ['007', '00080', '出库单', 'chu ku dan', STOCK, 4, 4, { path: '/clientQuery', type: 'outStorage', funCode: 1290 }],
  ['007', '00081', '入库单', 'ru ku dan', STOCK, 3, 3, { path: '/supplierSelector', type: 'inStorage', funCode: 1300 }],
  ['004', '00069', '开卡单', 'kai ka dan', FULL, 2, 2, { path: '/clientQuery', funCode: 2610 }],
  ['004', '00107', '会员充值', 'hui yuan chong zhi', FULL, 3, 3, { path: '/CardSelector', type: 'vipRecharge', funCode: 2615 }],
  ['005', '00074', '集采订单', 'ji cai ding dan', PARTS, 3, 3, { path: '/centralizedIndex', funCode: 1113 }],
  ['006', '00075', '代客下单', 'dai ke xia dan', PARTS, 3, 3, { path: '/orderClient', type: 'orderIndex' }],
  ['015', '00084', '微信订单', 'wei xin ding dan', FULL, 1, 1, { path: '/wxSale', type: 'wxSale', funCode: 1417 }],
  ['014', '00085', '签到', 'qian dao', FULL, 2, 2, { path: '/signIndex' }],
  ['014', '00087', '拜访', 'bai fang', FULL, 1, 1, { path: '/xunDian' }],
  ['005', '00077', '集采查询', 'ji cai cha xun', PARTS, 6, 6, { path: '/centralizedSearch', funCode: 1113 }],
  ['002', '00079', '洗车查询', 'xi che cha xun', CARS, 15, 10, { path: '/washSearch', type: 'washCar', funCode: 1617 }],
  ['002', '00016', '预约单', 'yu yue dan', FULL_CARS, 3, 3, { path: '/carQuery', type: 'reserve', funCode: 1605 }],
  ['003', '00017', '内部领料', 'nei bu ling liao', FULL_CARS, 10, 10, { path: '/innerTakePart', funCode: 1606 }],
  ['002', '00065', '体检单', 'ti jian dan', FULL_CARS, 11, 5, { path: '/carQuery', type: 'examination', funCode: 1667 }],
  ['015', '00108', 'AutoX3检测', 'AutoX3jc', FULL_CARS, 5, 5, { path: '/carQuery', type: 'autoX3', autox: 1 }],
  ['001', '00019', '车辆管理', 'che liang guan li', CARS, 3, 3, { path: '/carList', funCode: 2070 }],
  ['004', '00020', '会员管理', 'hui yuan guan li', FULL, 3, 3, { path: '/cardList', funCode: 2608 }],
  ['001', '00021', '商品管理', 'shang pin guan li', ALL, 4, 4, { path: '/PartList', funCode: 2040 }],
  ['001', '00022', '项目管理', 'xiang mu guan li', CARS, 5, 5, { path: '/ItemList', funCode: 2095 }],
  ['001', '00023', '客户管理', 'ke hu guan li', ALL, 1, 1, { path: '/clientList', funCode: 2025 }],
  ['001', '00078', '供应商管理', 'gong ying shang guan li', ALL, 2, 2, { path: '/supplierList', funCode: 2015 }],
  ['002', '00024', '服务查询', 'fu wu cha xun', CARS, 13, 7, { path: '/serviceInquiry', funCode: 1625 }],
  ['003', '00070', '领料查询', 'ling liao cha xun', FULL_CARS, 11, 11, { path: '/takePartInquiry', funCode: 1593 }],
  ['003', '00072', '内部领料查询', 'nei bu ling liao cha xun', FULL_CARS, 12, 12, { path: '/innerTakePartList', funCode: 1609 }],
  ['005', '00026', '采购查询', 'cai gou cha xun', ALL, 4, 4, { path: '/purchaselist', funCode: 1125 }],
  ['005', '00027', '采退查询', 'cai tui cha xun', ALL, 5, 5, { path: '/purchaselistOut', funCode: 1145 }],
  ['007', '00028', '盘点查询', 'pan dian cha xun', ALL, 11, 11, { path: '/inventorySearch', funCode: 1240 }],
  ['006', '00029', '销售查询', 'xiao shou cha xun', FULL, 5, 4, { path: '/salelist', funCode: 1450 }],
  ['006', '00030', '销退查询', 'xiao tui cha xun', FULL, 6, 5, { path: '/refundSearch', funCode: 1465 }],
  ['007', '00082', '出库查询', 'chu ku cha xun', STOCK, 10, 10, { path: '/outStorageList', funCode: 1292 }],
  ['007', '00083', '入库查询', 'ru ku cha xun', STOCK, 9, 9, { path: '/inStorageList', funCode: 1302 }],
  ['003', '00102', '待认领项目', 'dai ren ling xiang mu', FULL_CARS, 15, 15, { path: '/NoDispatchItem' }],
  ['007', '00032', '调拨查询', 'diao bo cha xun', FULL, 12, 12, { path: '/AllocationSearchList', funCode: 1286 }],
  ['014', '00101', '我的接待', 'wo de jie dai', REPAIR, 4, 4, { path: '/MyReception' }],
  ['015', '00034', '综合提醒', 'zong he ti xing', ALL, 3, 3, { path: '/warnIndex', warn: 1 }],
  ['002', '00035', '预约查询', 'yu yue cha xun', FULL_CARS, 12, 8, { path: '/reserveSearch', funCode: 1607 }],
  ['015', '00100', '商机管理', 'shang ji guan li', FULL_CARS, 12, 2, { path: '/collectClient', funCode: 2656 }],
  ['003', '00057', '技师看板', 'ji shi kan ban', FULL_CARS, 14, 14, { path: '/BoardList', funCode: 1652 }],
  ['014', '00099', '我的业绩', 'wo de ye ji', FULL_CARS, 3, 3, { path: '/MyAchievement' }],
  ['007', '00059', '库存查询', 'ku cun cha xun', ALL, 1, 1, { path: '/stockInfo', funCode: 1200 }],
  ['003', '00106', '追加查询', 'zhui jia cha xun', REPAIR, 13, 13, { path: '/ZhuiJiaSearch', funCode: 1656 }],
  ['014', '00086', '签到查询', 'qian dao cha xun', FULL, 17, 7, { path: '/signHistory', funCode: 2562 }],
  ['014', '00088', '拜访查询', 'bai fang cha xun', FULL, 6, 6, { path: '/xunDianList', funCode: 3037 }],
  ['007', '00064', '共享库存', 'gong xiang ku cun', FULL, 2, 2, { path: '/shareStock', funCode: 1288 }],
  ['002', '00066', '体检查询', 'ti jian cha xun', FULL_CARS, 17, 9, { path: '/examInquiry', funCode: 1668 }],
  ['014', '00092', '我的项目', 'wo de xiang mu', FULL_CARS, 5, 5, { path: '/MyItem', myitem: 1 }],
  ['012', '00139', '经营报表(新)', 'jing ying bao biao xin', FULL, 1, 1, { path: '/ManagementListNew', funCode: 2701 }],
  ['012', '00037', '经营报表', 'jing ying bao biao', FULL, 1, 1, { path: '/ManagementList', funCode: 2701 }],
  ['012', '00038', '营业额报表', 'ying ye e bao biao', ALL, 2, 2, { path: '/turnoverList', funCode: 2702 }],
  ['012', '00039', '服务报表', 'fu wu bao biao', FULL_CARS, 3, 3, { path: '/serviceReport', funCode: 2703 }],
  ['012', '00040', '库存报表', 'ku cun bao biao', FULL, 4, 4, { path: '/StockList', funCode: 2705 }],
  ['012', '00041', '台次产值', 'tai ci chan zhi', CARS, 5, 5, { path: '/valueList', funCode: 2706 }],
  ['012', '00042', '顾问业绩', 'gu wen ye ji', FULL_CARS, 6, 6, { path: '/adviserList', funCode: 2707 }],
  ['012', '00043', '技师业绩', 'ji shi ye ji', FULL_CARS, 7, 7, { path: '/artificerList', funCode: 2708 }],
  ['012', '00062', '提成业绩', 'ti cheng ye ji', FULL_CARS, 8, 8, { path: '/achievementList', funCode: 2715 }],
  ['012', '00063', '收款统计', 'shou kuan tong ji', FULL, 9, 9, { path: '/receivables', funCode: 2711 }],
  ['012', '00067', '业务员报表', 'ye wu yuan bao biao', FULL, 10, 10, { path: '/saleman', funCode: 2716 }],
  ['015', '00068', '数据迁移', 'shu ju qian yi', FULL_CARS, 4, 4, { path: '/dataImport', funCode: 1654 }],
  ['008', '00093', '费用申报', 'fei yong shen bao', ALL, 1, 1, { path: '/feeApply', funCode: 1800 }],
  ['008', '00089', '费用申报查询', 'fei yong shen bao cha xun', ALL, 2, 2, { path: '/feeList', funCode: 1801, FeeNum: 1 }],
  ['008', '00090', '费用明细查询', 'fei yong ming xi cha xun', ALL, 3, 3, { path: '/feeDetailList', funCode: 1807 }],
  ['013', '00094', '我的客户', 'wo de ke hu', FULL, 2, 2, { path: '/myClient', gj: 1 }],
  ['013', '00095', '我的二维码', 'wo de er wei ma', FULL, 1, 1, { path: '/myQRCode', gj: 1, ewm: 1 }],
  ['013', '00096', '顾问查询', 'gu wen cha xun', FULL, 6, 6, { path: '/adviser', gj: 1 }],
  ['013', '00048', '优惠券核销', 'you hui quan he xiao', FULL, 3, 3, { hxm: 1, gj: 1 }],
  ['013', '00097', '管家分析', 'guan jia fen xi', FULL, 4, 4, { path: '/clientManage', gj: 1 }],
  ['013', '00098', '优惠券分析', 'you hui quan fen xi', FULL, 5, 5, { path: '/couponManage', gj: 1 }],
  ['011', '00109', '现金银行查询', 'xian jin yin hang cha xun', FULL, 3, 3, { path: '/cashBankSearch', funCode: 1855 }],
  ['011', '00110', '现金银行账录入', 'xian jin yin hang zhang lu ru', FULL, 1, 1, { path: '/cashBankInput', funCode: 1840 }],
  ['011', '00111', '现金银行转账', 'xian jin yin hang zhuan zhang', FULL, 2, 2, { path: '/cashBankTrans', funCode: 1845 }],
  ['003', '00112', '追加单', 'zhui jia dan', REPAIR, 9, 9, { path: '/billQuery', type: 'ZhuiJiaBill', funCode: 1655, state: 0 }],
  ['010', '00113', '收款单', 'shou kuan dan', ALL, 1, 1, { path: '/clientQuery', type: 'receivable', funCode: 1745, state: 0 }],
  ['010', '00114', '收款查询', 'shou kuan cha xun', ALL, 2, 2, { path: '/receList', funCode: 1750, state: 0 }],
  ['004', '00115', '开卡充值查询', 'kai ka chong zhi cha xun', FULL, 4, 4, { path: '/openRechargeCardQuery', funCode: 2595, state: 0 }],
  ['009', '00116', '付款单', 'fu kuan dan', ALL, 1, 1, { path: '/supplierSelector', type: 'payable', funCode: 1705, state: 0 }],
  ['009', '00117', '付款查询', 'fu kuan cha xun', ALL, 2, 2, { path: '/payList', funCode: 1710, state: 0 }],
  ['010', '00118', '应收款录入', 'ying shou kuan lu ru', ALL, 3, 3, { path: '/clientQuery', type: 'occurRecvAccIndex', funCode: 1760, state: 0 }],
  ['009', '00119', '应付款录入', 'ying fu kuan lu ru', ALL, 3, 3, { path: '/supplierSelector', type: 'occurPayAccIndex', funCode: 1720, state: 0 }],
  ['010', '00120', '应收款总账查询', 'ying shou kuan zong zhang cha xun', ALL, 4, 4, { path: '/ocurRecvAccTotal', funCode: 1770, state: 0 }],
  ['010', '00121', '应收款明细查询', 'ying shou kuan ming xi cha xun', ALL, 5, 5, { path: '/occurRecvAccList', funCode: 1775, state: 0 }],
  ['009', '00122', '应付款总账查询', 'ying fu kuan zong zhang cha xun', ALL, 4, 4, { path: '/ocurPayAccTotal', funCode: 1730, state: 0 }],
  ['009', '00123', '应付款明细查询', 'ying fu kuan ming xi cha xun', ALL, 5, 5, { path: '/occurPayAccList', funCode: 1735, state: 0 }],
  ['010', '00124', '客户对账单', 'ke hu dui zhang dan', FULL, 6, 6, { path: '/clientAccountCheck', funCode: 1740, state: 0 }],
  ['009', '00125', '供应商对账单', 'gong ying shang dui zhang dan', FULL, 6, 6, { path: '/supplierAccountCheck', funCode: 1700, state: 0 }],
  ['005', '00130', '专采未使用', 'zhuan cai wei shi yong', FULL_CARS, 7, 7, { path: '/buyNoUsed', funCode: 1159 }],
  ['004', '00131', '消费历程', 'xiao fei li cheng', FULL, 5, 5, { path: '/historyInquiry', funCode: 2625, state: 0 }],
  ['016', '00132', '代办项目定义', 'dai ban xiang mu ding yi', FULL_CARS, 2, 2, { path: '/daibanlist', funCode: 2680 }],
  ['016', '00076', '保险公司', 'bao xian gong si', FULL_CARS, 3, 3, { path: '/insurer', funCode: 2681 }],
  ['016', '00133', '保险项目处理单', 'bao xian xiang mu chu li dan', FULL_CARS, 0, 0, { path: '/carQuery', type: 'insuranceBill', funCode: 2683 }],
  ['016', '00134', '处理单查询', 'chu li dan cha xun', FULL_CARS, 1, 1, { path: '/insuranceBillList', funCode: 2684 }],
  ['002', '00135', '服务调整单', 'fu wu tiao zheng dan', CARS, 8, 10, { path: '/carQuery', type: 'fakeService', funCode: 1635 }],
  ['002', '00136', '服务调整单查询', 'fu wu tiao zheng dan cha xun', CARS, 14, 11, { path: '/fakeServiceList', funCode: 1640 }],
  ['012', '00137', '维修技师佣金统计', 'wei xiu ji shi yong jin tong ji', FULL_CARS, 11, 11, { path: '/commissionList', funCode: 2735 }],
  ['005', '00138', '商城收货', 'shang cheng shou huo', ALL, 8, 2, { path: '/receGoodList', funCode: 1115 }],
  ['002', '00140', '我的外派单', 'wo de wai pai dan', FIELD, 18, 2, { path: '/myWaipai', funCode: 1682, waipai: 1 }],
  ['017', '00141', '工具领用', 'gong ju ling yong', FULL_CARS, 1, 1, { path: '/toolBorrow', funCode: 2804 }],
  ['017', '00142', '工具归还', 'gong ju gui huan', FULL_CARS, 2, 2, { path: '/toolBack', funCode: 2805 }],
  ['002', '00143', '正在洗车', 'zheng zai xi che', CARS, 8, 6, { path: '/washQueryTemp', type: 'washCar', funCode: 1617 }],
  ['014', '00144', '我的主修任务', 'wo de zhu xiu ren wu', FULL_CARS, 16, 16, { path: '/myMajor' }],
  ['017', '00145', '工具变动查询', 'gong ju bian dong cha xun', FULL_CARS, 3, 3, { path: '/toolList', funCode: 2807 }],
  ['012', '00146', '业务类别统计', 'ye wu lei bie tong ji', CARS, 12, 12, { path: '/maintainOperateReport', funCode: 2709 }],
  ['002', '00147', '服务退单', 'fu wu tui dan', CARS, 7, 15, { path: '/carQuery', type: 'serviceChargebackIndex', funCode: 1618 }],
  ['009', '00148', '应收票录入', 'ying shou piao lu ru', FULL_CARS, 6, 6, { path: '/supplierSelector', type: 'occurRecvInvoiceIndex', funCode: 1790, state: 0 }],
  ['010', '00149', '应开票录入', 'ying kai piao lu ru', FULL_CARS, 6, 6, { path: '/clientQuery', type: 'occurPayInvoiceIndex', funCode: 1788, state: 0 }],
  ['009', '00150', '应收票总账查询', 'ying shou piao zong zhang cha xun', FULL, 7, 7, { path: '/ocurRecvInvoiceTotal', funCode: 1779, state: 0 }],
  ['009', '00151', '应收票明细查询', 'ying shou piao ming xi cha xun', FULL, 8, 8, { path: '/occurRecvInvoiceList', funCode: 1787, state: 0 }],
  ['010', '00152', '应开票总账查询', 'ying kai piao zong zhang cha xun', FULL, 7, 7, { path: '/ocurPayInvoiceTotal', funCode: 1777, state: 0 }],
  ['010', '00153', '应开票明细查询', 'ying kai piao ming xi cha xun', FULL, 8, 9, { path: '/occurPayInvoiceList', funCode: 1786, state: 0 }],
  ['018', '00154', '付款单审核', 'fu kuan dan shen he', ALL, 3, 403, { path: '/CheckList', funCode: 1019, BillType: PAYMENT_BILL }],
  ['018', '00155', '收款单审核', 'shou kuan dan shen he', ALL, 4, 404, { path: '/CheckList', funCode: 1020, BillType: RECEIPT_BILL }],
  ['018', '00158', '采购单审核', 'cai gou dan shen he', ALL, 1, 401, { path: '/CheckList', funCode: 1017, BillType: PURCHASE }],
  ['018', '00159', '采退单审核', 'cai tui dan shen he', ALL, 2, 402, { path: '/CheckList', funCode: 1018, BillType: PURCHASE_RETURN }],
  ['018', '00160', '费用申报单审核', 'fei yong shen bao dan shen he', ALL, 5, 405, { path: '/CheckList', funCode: 1021, BillType: EXPENSE_CLAIM }],
  ['005', '00161', '采购订单', 'cai gou ding dan', FULL, 3, 3, { path: '/supplierSelector', type: 'purchaseOrder', funCode: 1100 }],
  ['018', '00162', '采购订单审核', 'cai gou ding dan shen he', FULL, 0, 400, { path: '/CheckList', funCode: 1016, BillType: PURCHASE_ORDER }],
  ['005', '00163', '采购订单查询', 'cai gou ding dan cha xun', FULL, 6, 6, { path: '/purchaselistOrder', funCode: 1110 }],
  ['006', '00164', '销售订单', 'xiao shou ding dan', ORDERS, 1, 3, { path: '/clientQuery', type: 'saleOrderIndex', funCode: 1413 }],
  ['006', '00165', '销售订单查询', 'xiao shou ding dan cha xun', ORDERS, 4, 5, { path: '/saleOrderlist', funCode: 1414 }],
  ['003', '00167', '车间管理', 'che jian guan li', FULL_CARS, 6, 999, { path: '/workShop' }],
  ['002', '00168', '查保养', 'cha bao yang', CARS, 1, 1, { path: '/baoyangSearch', state: 0 }],
  ['016', '00169', '保险质保', 'bao xian zhi bao', FULL_CARS, 4, 4, { path: '/warrantyList', funCode: 2683 }],
  ['008', '00170', '费用统计', 'fei yong tong ji', ALL, 4, 4, { path: '/feeStatistics', funCode: 1807, state: 0 }],
  ['002', '00211', '估价单', 'gu jia dan', FULL_CARS, 19, 19, { path: '/carQuery', type: 'assess', funCode: 1685, state: 0 }],
  ['002', '00212', '估价查询', 'gu jia cha xun', FULL_CARS, 20, 20, { path: '/assessList', funCode: 1687, state: 0 }],
  ['015', '00213', '车辆数字化', 'che liang shu zi hua', FULL_CARS, 6, 6, { path: '/autoX3Report', state: 0 }],
  ['005', '00223', '商城列表', 'shang cheng lie biao', ALL, 9, 9, { path: '/mallList', state: 0 }],
]

/** The catalogue. It never changes: an arrangement is a list of copies. */
export const menuDetailList: readonly MenuEntry[] = ROWS.map(
  ([parentid, id, name, pinyin, version, order, ind, traits]) => ({
    id,
    parentid,
    name,
    version,
    order,
    ind,
    fullPin: pinyin.replace(/ /g, ''),
    // A text without syllables stands for itself.
    simplPin: pinyin.includes(' ') ? pinyin.replace(/(\w)\w* ?/g, '$1') : pinyin,
    path: '',
    state: 1,
    ...traits,
  }),
)

/** What a new operator's launcher holds. */
// prettier-ignore
export const showIndex = [
  '商品管理', '项目管理', '车辆管理', '供应商管理',
  '服务单', '服务查询', '洗车单', '洗车查询',
  '采购单', '采购查询', '库存查询', '盘点单',
  '采退单', '采退查询', '销售单', '销售查询',
  '会员管理', '开卡单', '会员充值', '消费历程',
  '费用申报', '现金银行查询', '收款单', '付款单',
  '经营报表(新)', '营业额报表', '服务报表', '库存报表',
]

/** A new operator's top shortcuts, by edition suffix. */
export const topIndex = {
  '': ['服务单', '车间管理', '车辆管理', '车牌识别'],
  delmora: ['销售单', '采购单', '库存查询', '客户管理'],
  garviolt: ['服务单', '采购单', '车辆管理', '车牌识别'],
}
