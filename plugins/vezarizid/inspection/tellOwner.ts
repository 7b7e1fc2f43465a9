import { formatTime } from '@shared/helpers/date'
import { words } from '@shared/helpers/words'
import { stored } from '@shared/session/stored'
import { toast } from '@shared/ui/toast'
import { noticeApi } from '@shop/bills/notices/noticeApi'
import type { BillCar } from '@shop/ui/bills/billCar'
import type { Inspection } from './records'

/** Tells the car's owner that the report is there. */
export async function sendNotice({ master, detail }: Inspection, car: Partial<BillCar>) {
  if (!car.ClientOpenID) return toast.info('该客户没有关联微信信息')
  const now = formatTime('yyyy年MM月dd日 hh:mm')
  const texts = {
    first: words`尊敬的${car.ClientName},您的爱车${car.CarCode}车辆体检已完成`,
    keynote1: stored.loginMess.get()?.EntName ?? '',
    keynote2: now,
    keyword1: master.CarCode,
    keyword2: detail.map(({ ExamName }) => ExamName).join(','),
    keyword3: now,
    keyword4: master.BillNo,
    remark: '车辆体检已完成，请点击查看详情',
  }
  const template = Object.fromEntries(Object.entries(texts).map(([key, value]) => [key, { value }]))
  const link = { strwhere1: master.ID, strwhere2: 'WX02006' }
  const answer = await noticeApi.sendWXInfo(
    { tid: 23, msgtype: '023', clientid: car.ClientID ?? '', template, ...link },
    true,
  )
  if (answer === '') toast.succeed('微信消息发送成功')
}
