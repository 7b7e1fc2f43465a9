import { formatDate } from '@shared/helpers/date'
import { useDraft } from '@shared/helpers/draft'
import { firstOf } from '@shared/helpers/merge'
import { existing, Refusal } from '@shared/server/failure'
import type { PartsReply } from '../../core/server/clients'
import type { Inquiry, InquiryLine, Published } from '../records'
import { xbjApi } from '../xbjApi'
import { asSent, InquiryState, storedLine } from './inquiry'
import { unquotedState } from './newest'

/** An inquiry that the server may have already. Colleagues then change it at the same time. */
export function useSavedInquiry(blank: Inquiry, billNo?: string) {
  let wantedType: Inquiry['saveType']
  /** Its states at the first reading and at the last. */
  let openedIn: number | undefined
  let foundIn: number | undefined

  async function fetch(): Promise<Inquiry> {
    const [reply, staus] = await Promise.all([xbjApi.getInquiry({ billNo }), unquotedState(billNo)])
    const data = existing(reply.data)
    openedIn ??= staus
    foundIn = staus
    const expectTime = data.expectTime && formatDate(data.expectTime)
    const supplierList = data.supplierType === '指定' ? (data.supplierList ?? []) : []
    const xunJiaPartParams = (data.xunJiaPartParams ?? []).map(storedLine)
    return { ...data, billNo, expectTime, supplierList, xunJiaPartParams }
  }

  /** What a colleague has published meanwhile stays published. */
  const saveType = () => (openedIn === InquiryState.unpublished && foundIn === InquiryState.waiting ? 1 : wantedType)

  const draft = useDraft<Inquiry, PartsReply<Published>>(blank, {
    fetch,
    async store(inquiry) {
      const reply = await xbjApi.updateInquiry(asSent(inquiry, saveType()))
      if (reply.code !== 200) throw new Refusal(reply.msg, reply)
      return reply
    },
    rowKey: firstOf('partName', 'partCode'),
    rowName: ({ partName }: InquiryLine) => partName,
    // As it is sent: each part is wished in the qualities of the whole.
    sum: ({ xunJiaPartParams, expectKind }) => xunJiaPartParams.forEach((line) => (line.expectType = expectKind)),
  })

  async function save(type: Inquiry['saveType']) {
    wantedType = type
    try {
      return await draft.save()
    } catch (error) {
      const { reply } = error as Refusal<PartsReply<Published>>
      if (reply?.code === 402) return reply
      throw error
    }
  }
  return { draft, save }
}
