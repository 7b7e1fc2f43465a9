// The picture of each menu entry, by its label.

export { default as '全部应用' } from '~icons/tabler/apps'

// 基础信息
export { default as '车辆管理' } from '~icons/tabler/car'
export { default as '商品管理' } from '~icons/tabler/box'
export { default as '项目管理' } from '~icons/tabler/list-details'
export { default as '客户管理' } from '~icons/tabler/users'
export { default as '供应商管理' } from '~icons/tabler/building-store'

// 服务工单
export { default as '车牌识别' } from '~icons/tabler/scan'
export { default as '服务单' } from '~icons/tabler/clipboard-text'
export { default as '接待单' } from '~icons/tabler/clipboard-plus'
export { default as '洗车单' } from '~icons/tabler/droplets'
export { default as '洗车查询' } from '~icons/tabler/droplet-search'
export { default as '预约单' } from '~icons/tabler/calendar-plus'
export { default as '体检单' } from '~icons/tabler/stethoscope'
export { default as '服务查询' } from '~icons/tabler/clipboard-search'
export { default as '预约查询' } from '~icons/tabler/calendar-search'
export { default as '体检查询' } from '~icons/tabler/heart-rate-monitor'
export { default as '服务调整单' } from '~icons/tabler/adjustments-horizontal'
export { default as '服务调整单查询' } from '~icons/tabler/adjustments-search'
export { default as '我的外派单' } from '~icons/tabler/car-crane'
export { default as '正在洗车' } from '~icons/tabler/spray'
export { default as '服务退单' } from '~icons/tabler/clipboard-x'
export { default as '估价单' } from '~icons/tabler/calculator'
export { default as '估价查询' } from '~icons/tabler/file-search'
export { default as '查保养' } from '~icons/tabler/calendar-clock'

// 车间管理
export { default as '未派工' } from '~icons/tabler/clipboard-list'
export { default as '已派工' } from '~icons/tabler/user-check'
export { default as '维修中' } from '~icons/tabler/tool'
export { default as '待结算' } from '~icons/tabler/cash-register'
export { default as '暂停维修' } from '~icons/tabler/player-pause'
export { default as '维修完毕' } from '~icons/tabler/circle-check'
export { default as '领料单' } from '~icons/tabler/basket-up'
export { default as '退料单' } from '~icons/tabler/basket-down'
export { default as '内部领料' } from '~icons/tabler/basket-cog'
export { default as '领料查询' } from '~icons/tabler/basket-search'
export { default as '内部领料查询' } from '~icons/tabler/file-search'
export { default as '待认领项目' } from '~icons/tabler/hand-click'
export { default as '技师看板' } from '~icons/tabler/layout-kanban'
export { default as '追加查询' } from '~icons/tabler/list-search'
export { default as '追加单' } from '~icons/tabler/playlist-add'
export { default as '车间管理' } from '~icons/tabler/car-lifter'

// 会员
export { default as '开卡单' } from '~icons/tabler/credit-card'
export { default as '会员充值' } from '~icons/tabler/wallet'
export { default as '会员管理' } from '~icons/tabler/crown'
export { default as '开卡充值查询' } from '~icons/tabler/report-search'
export { default as '消费历程' } from '~icons/tabler/history'

// 采购
export { default as '采购单' } from '~icons/tabler/shopping-cart'
export { default as '采退单' } from '~icons/tabler/truck-return'
export { default as '集采订单' } from '~icons/tabler/shopping-cart-star'
export { default as '集采查询' } from '~icons/tabler/list-search'
export { default as '采购查询' } from '~icons/tabler/shopping-cart-search'
export { default as '采退查询' } from '~icons/tabler/file-search'
export { default as '专采未使用' } from '~icons/tabler/shopping-cart-pause'
export { default as '商城列表' } from '~icons/tabler/building-warehouse'
export { default as '商城收货' } from '~icons/tabler/truck-delivery'
export { default as '采购订单' } from '~icons/tabler/shopping-cart-plus'
export { default as '采购订单查询' } from '~icons/tabler/clipboard-search'

// 销售
export { default as '销售单' } from '~icons/tabler/tag'
export { default as '销退单' } from '~icons/tabler/receipt-refund'
export { default as '代客下单' } from '~icons/tabler/shopping-bag-plus'
export { default as '销售查询' } from '~icons/tabler/shopping-bag-search'
export { default as '销退查询' } from '~icons/tabler/file-search'
export { default as '销售订单' } from '~icons/tabler/shopping-bag'
export { default as '销售订单查询' } from '~icons/tabler/clipboard-search'

// 库房
export { default as '盘点单' } from '~icons/tabler/checklist'
export { default as '请调单' } from '~icons/tabler/packages'
export { default as '调出单' } from '~icons/tabler/arrow-bar-right'
export { default as '调入单' } from '~icons/tabler/arrow-bar-to-left'
export { default as '出库单' } from '~icons/tabler/package-export'
export { default as '入库单' } from '~icons/tabler/package-import'
export { default as '盘点查询' } from '~icons/tabler/list-search'
export { default as '出库查询' } from '~icons/tabler/file-export'
export { default as '入库查询' } from '~icons/tabler/file-import'
export { default as '调拨查询' } from '~icons/tabler/arrows-exchange'
export { default as '库存查询' } from '~icons/tabler/building-warehouse'
export { default as '共享库存' } from '~icons/tabler/share'

// 费用
export { default as '费用申报' } from '~icons/tabler/receipt-yuan'
export { default as '费用申报查询' } from '~icons/tabler/file-search'
export { default as '费用明细查询' } from '~icons/tabler/list-details'
export { default as '费用统计' } from '~icons/tabler/chart-bar'

// 应付款
export { default as '付款单' } from '~icons/tabler/credit-card-pay'
export { default as '付款查询' } from '~icons/tabler/cash-search'
export { default as '应付款录入' } from '~icons/tabler/file-pencil'
export { default as '应付款总账查询' } from '~icons/tabler/book-2'
export { default as '应付款明细查询' } from '~icons/tabler/list-details'
export { default as '供应商对账单' } from '~icons/tabler/scale'
export { default as '应收票录入' } from '~icons/tabler/file-invoice'
export { default as '应收票总账查询' } from '~icons/tabler/notebook'
export { default as '应收票明细查询' } from '~icons/tabler/receipt'

// 应收款
export { default as '收款单' } from '~icons/tabler/cash-plus'
export { default as '收款查询' } from '~icons/tabler/cash-search'
export { default as '应收款录入' } from '~icons/tabler/file-pencil'
export { default as '应收款总账查询' } from '~icons/tabler/book-2'
export { default as '应收款明细查询' } from '~icons/tabler/list-details'
export { default as '客户对账单' } from '~icons/tabler/scale'
export { default as '应开票录入' } from '~icons/tabler/file-invoice'
export { default as '应开票总账查询' } from '~icons/tabler/notebook'
export { default as '应开票明细查询' } from '~icons/tabler/receipt'

// 审核中心
export { default as '付款单审核' } from '~icons/tabler/cash-banknote-check'
export { default as '收款单审核' } from '~icons/tabler/cash-check'
export { default as '采购单审核' } from '~icons/tabler/shopping-cart-check'
export { default as '采退单审核' } from '~icons/tabler/basket-check'
export { default as '费用申报单审核' } from '~icons/tabler/rubber-stamp'
export { default as '采购订单审核' } from '~icons/tabler/file-check'

// 现金银行
export { default as '现金银行查询' } from '~icons/tabler/building-bank'
export { default as '现金银行账录入' } from '~icons/tabler/cash-edit'
export { default as '现金银行转账' } from '~icons/tabler/transfer'

// 管理报表
export { default as '经营报表(新)' } from '~icons/tabler/presentation-analytics'
export { default as '经营报表' } from '~icons/tabler/report-analytics'
export { default as '营业额报表' } from '~icons/tabler/chart-line'
export { default as '服务报表' } from '~icons/tabler/chart-bar'
export { default as '库存报表' } from '~icons/tabler/chart-pie'
export { default as '台次产值' } from '~icons/tabler/gauge'
export { default as '顾问业绩' } from '~icons/tabler/user-star'
export { default as '技师业绩' } from '~icons/tabler/medal'
export { default as '提成业绩' } from '~icons/tabler/percentage'
export { default as '收款统计' } from '~icons/tabler/report-money'
export { default as '业务员报表' } from '~icons/tabler/chart-histogram'
export { default as '维修技师佣金统计' } from '~icons/tabler/coins'
export { default as '业务类别统计' } from '~icons/tabler/category'

// 客户管家
export { default as '我的客户' } from '~icons/tabler/user-heart'
export { default as '我的二维码' } from '~icons/tabler/qrcode'
export { default as '顾问查询' } from '~icons/tabler/user-search'
export { default as '优惠券核销' } from '~icons/tabler/ticket'
export { default as '管家分析' } from '~icons/tabler/chart-donut'
export { default as '优惠券分析' } from '~icons/tabler/discount'

// 我的
export { default as '签到' } from '~icons/tabler/map-pin-check'
export { default as '拜访' } from '~icons/tabler/briefcase'
export { default as '我的接待' } from '~icons/tabler/headset'
export { default as '我的业绩' } from '~icons/tabler/trophy'
export { default as '签到查询' } from '~icons/tabler/map-pin-search'
export { default as '拜访查询' } from '~icons/tabler/map-search'
export { default as '我的项目' } from '~icons/tabler/list-check'
export { default as '我的主修任务' } from '~icons/tabler/car-garage'

// 其它
export { default as '微信订单' } from '~icons/tabler/brand-wechat'
export { default as '车辆数字化' } from '~icons/tabler/report-analytics'
export { default as 'AutoX3检测' } from '~icons/tabler/engine'
export { default as '综合提醒' } from '~icons/tabler/bell'
export { default as '商机管理' } from '~icons/tabler/target-arrow'
export { default as '数据迁移' } from '~icons/tabler/database-import'

// 代办
export { default as '代办项目定义' } from '~icons/tabler/file-settings'
export { default as '保险公司' } from '~icons/tabler/umbrella'
export { default as '保险项目处理单' } from '~icons/tabler/shield-check'
export { default as '保险质保' } from '~icons/tabler/certificate'
export { default as '处理单查询' } from '~icons/tabler/shield-search'

// 工具
export { default as '工具领用' } from '~icons/tabler/tools'
export { default as '工具归还' } from '~icons/tabler/arrow-back-up'
export { default as '工具变动查询' } from '~icons/tabler/list-search'
