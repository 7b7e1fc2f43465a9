import { isOn } from '@shared/helpers/records'
import { stored } from '@shared/session/stored'
import type { NoticeBill } from '@shop/bills/notices/records'
import { sendCardDX, sendDX, useMessageTemplate } from '@shop/bills/notices/sms'
import { sendToBoundAccounts } from '@shop/bills/notices/weChat'
import type { BillCar } from '@shop/ui/bills/billCar'
import { reactive } from 'vue'

export type Owner = Pick<Partial<BillCar>, 'ClientOpenID' | 'ClientMainOpenID' | 'FlagWXHideService'>

/** The words in which one kind of bill is announced. */
interface Voice {
  smsCode: string
  sendSms(bill: NoticeBill, code: string): Promise<unknown>
  weChatKind?: 'wash'
  billType?: number
}

/** How the owner hears that a bill is settled. `SettledNotices` lets the cashier choose. */
export function useSettledNotices(owner?: Owner, voice: Voice = { smsCode: 'jiesuan', sendSms: sendDX }) {
  const sends = reactive({ weChat: !isOn(owner?.FlagWXHideService), sms: true })
  const sendsAny = stored.ProductVersion.get() !== 'delmora'
  const templates = reactive({
    jiesuan: useMessageTemplate(sendsAny && voice.smsCode),
    xiaofei: useMessageTemplate(sendsAny && 'xiaofei'),
  })

  function send(bill: NoticeBill) {
    if (sends.weChat) sendToBoundAccounts(owner, bill, 5, voice.weChatKind)
    if (sends.sms && templates.jiesuan) void voice.sendSms(bill, voice.smsCode)
    if (templates.xiaofei) void sendCardDX(bill, voice.billType)
  }

  return { owner, sends, templates, send }
}
