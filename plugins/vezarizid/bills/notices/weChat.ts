import { clone } from '@shared/helpers/records'
import { reportUncaught } from '@shared/server/failure'
import { toast } from '@shared/ui/toast'
import { memberCardApi } from '@shop/cards/memberCardApi'
import { clientApi } from '@shop/customers/clientApi'
import { noticeApi } from './noticeApi'
import type { NoticeBill, WxTemplateNotice } from './records'
import * as texts from './weChatTexts'

/** "tui" is a sales return. */
type Kind = '' | 'wash' | 'saleOut' | 'tui'

interface Notice extends Pick<WxTemplateNotice, 'strwhere1' | 'strwhere2'> {
  body: texts.Body
  /** The recipient, if it is not the bill's customer. */
  clientid?: string
}

type Post = (notice: Notice) => Promise<void>

/** By template id. */
const TEMPLATES = {
  4: (post, bill) => post({ body: texts.carRepaired(bill) }),
  5: (post, bill, kind) => post({ body: texts.billSettled(bill), strwhere1: kind === 'wash' ? '洗车' : undefined }),
  6: (post, bill) => post({ body: texts.cardOpened(bill) }),
  7: (post, bill) => post({ body: texts.cardRecharged(bill) }),
  8: (post, bill) =>
    Promise.all(
      texts.cardsUsed(bill).map(async (ID) => {
        const held = await memberCardApi.getCardData({ ID })
        const body = held?.card?.ClientOpenID && texts.cardUsed(bill, ID, held)
        if (body) await post({ body, clientid: held.card.ClientID })
      }),
    ),
  async 11(post, bill) {
    await post({ body: texts.workAdded(bill), strwhere1: bill.master.BillNo ?? '', strwhere2: bill.master.ID ?? '' })
    toast.succeed('发送成功!')
  },
  async 14(post, bill, kind) {
    const account = await clientApi.getMoneyInfo({ ClientID: bill.master.ClientID ?? '' })
    if (account)
      await post({ body: texts.saleSettled(bill, account, kind === 'tui'), strwhere1: bill.master.SaleOutUrl ?? '' })
  },
  21: (post, bill) => post({ body: texts.goodsShipped(bill), strwhere1: bill.master.SaleOutUrl ?? '' }),
} satisfies Record<number, (post: Post, bill: NoticeBill, kind: Kind) => Promise<unknown>>

export type WeChatTemplate = keyof typeof TEMPLATES

/** Bills that have no business category of their own. */
const CATEGORIES: Partial<Record<Kind, string>> = { wash: '洗车', saleOut: '到店购物' }

/** Tells the customer about a bill. Nobody need wait: a failure is told to the user, and goes no further. */
export async function sendWXInfo(given: NoticeBill, tid: WeChatTemplate, kind: Kind = '', main: '' | 'main' = '') {
  // A copy, since the screen goes on to its next bill while cards and balances are still being asked for.
  const bill = clone(given)
  bill.master.BusinessCategory = CATEGORIES[kind] ?? bill.master.BusinessCategory

  const post: Post = async ({ body, clientid = bill.master.ClientID ?? '', ...links }) => {
    const template = Object.fromEntries(
      Object.entries(body).map(([key, value]) => [key, { value: String(value ?? '') }]),
    )
    const msgtype = String(tid).padStart(3, '0')
    await noticeApi.sendWXInfo({ tid, msgtype, clientid, template, hasmainwx: main ? '1' : undefined, ...links })
  }
  await TEMPLATES[tid](post, bill, kind).catch(reportUncaught)
}

interface Bindings {
  ClientOpenID?: string | null
  /** At the head office's account. */
  ClientMainOpenID?: string | null
}

/** Once for each WeChat account that the customer has bound. */
export function sendToBoundAccounts(client: Bindings | undefined, bill: NoticeBill, tid: WeChatTemplate, kind?: Kind) {
  if (client?.ClientOpenID) void sendWXInfo(bill, tid, kind)
  if (client?.ClientMainOpenID) void sendWXInfo(bill, tid, kind, 'main')
}
