import { imStore } from '@shared/chat/imStore'
import { latest } from '@shared/helpers/async'
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { IsIOS } from '@shared/host/platform'
import { topEntry } from '@shared/screens/stack'
import { reportUnexpected } from '@shared/server/failure'
import type { PrintRecord } from '@shared/server/shopApi'
import { getUserRight, Right } from '@shared/session/rights'
import { stored } from '@shared/session/stored'
import { appStore } from '@shared/store/appStore'
import { showPopup } from '@shared/ui/frame/showPopup'
import { toast } from '@shared/ui/toast'
import OtRemotePrint from '@shop/ui/choosers/OtRemotePrint.vue'
import { billKind } from '../kinds'
import { getPrintModuleList } from './templates'

interface PrintedBill {
  ID: string
  BillNo: string
  BillType?: number | string
}

/** By print type: a bill type, or "see" and a bill type for a settled bill that is printed again. */
function formOf(printType: number | string) {
  const [, again, type] = /^(see)?(\d+)$/.exec(String(printType)) ?? []
  return billKind(type)?.[again ? 'reprint' : 'print']
}

const PRINT_BEFORE_SETTLING = 2545

/** True when a right is **missing**, which the user is then told. */
export function judgePrintRight(printType: number | string, beforeSettle = false) {
  const right = formOf(printType)?.right
  const missing = [
    right && !getUserRight(right, Right.print) && '打印的权限',
    beforeSettle && !getUserRight(PRINT_BEFORE_SETTLING, Right.open) && '结算前允许打印的权限',
  ].filter(Boolean)
  if (missing.length) toast.info(`您没有${missing.join('、')}！`)
  return missing.length > 0
}

function printRecord({ ID, BillNo }: PrintedBill, BillType: number): PrintRecord | null {
  const company = stored.operatorbaseinfo.get()
  if (!company || !billKind(BillType)?.printsRecorded) return null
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
  await imStore.sendMsg({ type: 'custom', scene: 'p2p', to, content })
}

/** Of two quick taps only the second prints. */
const askTemplates = latest(getPrintModuleList)

interface PrintTerms {
  /** In the form for a settled bill. */
  again?: boolean
  settled?: boolean
}

/** Prints a saved bill, with the template that the user picks where there are several. */
export async function printBill(type: number, bill: PrintedBill, { again, settled = again }: PrintTerms = {}) {
  const printType = again ? `see${type}` : type
  if (judgePrintRight(printType, !settled)) return
  if (!imStore.isConnect) return toast.info('您未连接远程打印')

  const form = formOf(printType)!
  const masterType = form.masterType ?? Number(bill.BillType)
  const print = (moduleID?: string) => sendPrintOrder(printType, bill, { masterType, moduleID })
  if (IsIOS()) return print()

  const screen = topEntry()
  const list = (await askTemplates(form).catch(reportUnexpected)) ?? []
  if (list.length === 1) await print(list[0]!.value)
  else if (list.length && topEntry() === screen) showPopup(OtRemotePrint, { list, onPrint: print })
}
