import { delay } from '../helpers/async'
import { reportUnexpected } from '../server/failure'
import { withLoading } from '../server/request'
import { appStore } from '../store/appStore'
import { toast } from '../ui/toast'
import type { Message, Recipient } from './records'
import type { Draft, ImClient } from './service'

const CHECKS = 5
const CHECK_PAUSE = 500

async function getsRead(nim: ImClient, msg: Message) {
  for (let check = 1; !nim.isMsgRemoteRead(msg); check++) {
    if (check === CHECKS) return false
    await delay(CHECK_PAUSE)
  }
  return true
}

/** The print station confirms an instruction by reading it. One that could not be sent is simply never read. */
export async function sendPrintInstruction(nim: ImClient, instruction: Draft & Recipient) {
  const confirmed = await withLoading(async () => getsRead(nim, (await nim.send(instruction)).msg))
  toast.info(confirmed ? '已成功发送打印指令' : '打印服务器未回应')
  if (confirmed) await appStore.savePrintRecord().catch(reportUnexpected)
}
