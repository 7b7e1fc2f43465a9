/** By an item's `Process`. */
export const WORK_BADGES = ['未派工', '已派工', '正在维修', '维修暂停', '修理完毕'].map((text) => ({ text }))
