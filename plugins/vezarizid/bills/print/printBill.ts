import { imStore } from '@shared/chat/imStore'
import { latest } from '@shared/helpers/async'
import { IsIOS, newGuid } from '@shared/helpers/common'
import { currDate } from '@shared/helpers/date'
import { topEntry } from '@shared/screens/stack'
import { reportUnexpected } from '@shared/server/failure'
import type { PrintRecord } from '@shared/server/shopApi'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { appStore } from '@shared/store/appStore'
import OtRemotePrint from '@shop/ui/choosers/OtRemotePrint.vue'
import { showPopup } from '@shared/ui/frame/showPopup'
import { toast } from '@shared/ui/toast'
import { getPrintModuleList, type Report } from './templates'

interface PrintedBill {
  ID: string
  BillNo: string
  BillType?: number | string
}

interface Printable extends Report {
  right: number
  /** The bill type in the print's record, where that is not the bill's own. */
  masterType?: number
}

/** By print type: a bill type, or "see" and a bill type for a settled bill that is printed again. */
const PRINTABLE = {
  30101: { Module: 'quickService', FileName: '服务单', right: 1615 },
  see30101: { Module: 'serviceStatement', FileName: '服务单再现', right: 1630 },
  3010101: { Module: 'requestBill', FileName: '接待单', right: 1580, masterType: 3010101 },
  3010103: { Module: 'settlementBill', FileName: '结算单', right: 1595, masterType: 3010103 },
  10306: { Module: 'getPart', FileName: '领料单', right: 1592 },
  30103: { Module: 'Wash', FileName: '洗车单', right: 1617 },
  see30103: { Module: 'seeWash', FileName: '洗车单再现', right: 1631 },
  10202: { Module: 'SaleOut', FileName: '销售单', right: 1415 },
  see10202: { Module: 'seeSaleOut', FileName: '销售单再现', right: 1455 },
  10102: { Module: 'BuyIn', FileName: '采购单', right: 1115 },
  see10102: { Module: 'seeBuyIn', FileName: '采购单再现', right: 1130 },
  31001: { Module: 'openCardBill', FileName: '会员开卡', right: 2610 },
  see31001: { Module: 'SeeOpenCardBill', FileName: '开卡单再现', right: 2595 },
} satisfies Record<string, Printable>

export type PrintKind = keyof typeof PRINTABLE

const PRINT_BEFORE_SETTLING = 2545
/** Only the prints of these go into the print history. */
const RECORDED_TYPES = [30101, 10202, 10102, 3010103]

/** True when a right is **missing**, which the user is then told. */
export function judgePrintRight(printType: number | string, beforeSettle = false) {
  const right = (PRINTABLE as Record<string, Printable>)[printType]?.right
  const missing = [
    right && !getUserRight(right, Right.print) && '打印的权限',
    beforeSettle && !getUserRight(PRINT_BEFORE_SETTLING, Right.open) && '结算前允许打印的权限',
  ].filter(Boolean)
  if (missing.length) toast.info(`您没有${missing.join('、')}！`)
  return missing.length > 0
}

function printRecord({ ID, BillNo }: PrintedBill, BillType: number): PrintRecord | null {
  const company = stored.operatorbaseinfo.get()
  if (!company || !RECORDED_TYPES.includes(BillType)) return null
  const { EntInnerCode, EntCode, EntName, OperationID, OperatorName } = company
  return {
    ID: newGuid(),
    PrintDate: currDate(),
    BillID: ID,
    BillNo,
    BillType,
    EntInnerCode,
    EntCode,
    EntName,
    OperatorID: OperationID,
    OperatorName,
    Remark: '',
    authorizerID: '',
    authorizerName: '',
  }
}

interface PrintOrder {
  masterType?: number
  /** The template's index; without it the station takes its default. */
  moduleID?: number | string
}

/** Tells the shop's print station to print. It asks for no right. */
export async function sendPrintOrder(BillType: number | string, bill: PrintedBill, order: PrintOrder = {}) {
  const to = stored.printUser.get()
  if (!to) return toast.info('请配置相关打印信息')
  appStore.setPrintBillInfo(printRecord(bill, order.masterType ?? 0))
  const content = {
    msgType: 'print',
    msgTitle: '远程打印',
    msgBody: '执行远程打印',
    msgFooter: `来自：${stored.loginUserinfo.get()?.EmpName ?? ''}`,
    msgData: { BillType, BillNo: bill.BillNo, ID: bill.ID, moduleID: order.moduleID ?? '' },
    sendTime: Date.now(),
  }
  await imStore.sendMsg({ type: 'custom', scene: 'p2p', to, pushContent: '', content })
}

/** Of two quick taps only the second prints. */
const askTemplates = latest(getPrintModuleList)

/** Prints a saved bill, with the template that the user picks where there are several. */
export async function printBill(kind: PrintKind, bill: PrintedBill, { settled = typeof kind === 'string' } = {}) {
  if (judgePrintRight(kind, !settled)) return
  if (!imStore.isConnect) return toast.info('您未连接远程打印')

  const printable: Printable = PRINTABLE[kind]
  const masterType = printable.masterType ?? Number(bill.BillType)
  const print = (moduleID?: string) => sendPrintOrder(kind, bill, { masterType, moduleID })
  if (IsIOS()) return print()

  const screen = topEntry()
  const list = (await askTemplates(printable).catch(reportUnexpected)) ?? []
  if (list.length === 1) await print(list[0]!.value)
  else if (list.length && topEntry() === screen) showPopup(OtRemotePrint, { list, onPrint: print })
}
