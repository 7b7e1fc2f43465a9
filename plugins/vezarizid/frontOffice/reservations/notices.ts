// What the customer hears of a confirmed reservation. Nobody waits for it.
import { words } from '@shared/helpers/words'
import { reportUncaught } from '@shared/server/failure'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { noticeApi } from '@shop/bills/notices/noticeApi'
import { sendMessage } from '@shop/bills/notices/sms'
import type { BillCar } from '@shop/ui/bills/billCar'
import type { Reservation } from './records'

export const SMS_TEMPLATE = 'yuyue'

export function tellByWeChat({ master, Item }: Reservation, owner: Partial<BillCar>) {
  const template = {
    first: { value: words`${master.ClientName} 您好,车牌号 ${master.CarCode} 的预约服务已经生效` },
    keyword1: { value: stored.loginMess.get()?.EntName ?? '' },
    keyword2: { value: Item.map(({ ItemName }) => ItemName).join(',') },
    keyword3: { value: master.OrderDate },
    remark: { value: '祝您生活愉快！' },
  }
  const send = (hasmainwx?: '1') =>
    noticeApi
      .sendWXInfo({ clientid: master.ClientID, tid: 3, msgtype: '003', hasmainwx, template })
      .then(() => toast.info('发送成功'), reportUncaught)

  if (owner.ClientOpenID) void send()
  if (owner.ClientMainOpenID) void send('1')
}

export const tellBySms = ({ master }: Reservation) =>
  void sendMessage(SMS_TEMPLATE, [
    { ...master, TiXingTime1: master.OrderDate, TiXingTime2: master.OrderFlexMinute, BillID: master.ID },
  ])
