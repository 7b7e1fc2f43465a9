import type { Numeric } from '@shared/helpers/numbers'
import { action, actions, type Operation } from '@shared/server/actions'
import { type ListQuery, type Page, where } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { ShopOption } from '@shared/session/records'
import { clientLookups } from '@shop/ui/customers/lookups'
import type { ClientRecord, ClientRow } from '@shop/ui/customers/records'
import { treeApi } from '@shop/ui/tree/treeApi'
import type { ClientOffer } from './records'

interface Consumption {
  ConsumeCnt: number
  ShouldMoneySum: number
  AverageMoney: number
  AverageIntervaldays: number
  /** By business category. */
  ItemConsume: { ItemName: string; ItemValue: number }[]
}

export interface Balances {
  Credit: number
  RecvAccLeftMoney: number
  PreRecvAccMoney: number
  PayAccLeftMoney: number
  PrePayAccMoney: number
  /** Invoices still to be issued. */
  PayInvoiceLeftMoney: number
}

const clientActions = actions(shopServer, {
  /** Partners of every kind. */
  getEntityList: action.page<ListQuery, ClientRow>('JC06008'),
  getClientList: action.page<ListQuery, ClientRow>('JC06025'),
  getClientInfoByIDNew: action<{ ID: string }, ClientRecord>('JC06028'),
  saveEntity: action<ClientRecord>('JC06029'),
  saveEntityNew: action<ClientRecord>('JC06029'),

  getClientCode: action<{ ClientKind: Numeric; TypeInnerCode: string }, { InnerCode: string }>('JC06009'),
  getSpell: action<{ str: string }, string>('JC02017'),

  checkMobile: action<object>('JC06024'),
  /** Refused, without a toast, when others use one of the mobiles (joined by ","); the reply's `data` lists them. */
  checkLinkMobile: action<{ ClientID: string; Mobile: string }>('JC06036'),
  /** What the head office's WeChat platform knows under a mobile. */
  checkClientInfo: action<{ Mobile: string }, ClientOffer | '' | null>('JC06050'),

  closeTips: action<{ ID: string; Flag: 1 }>('JC06023'),
  getMoneyInfo: action<{ ClientID: string }, Balances>('ZJ03001'),
  carInfoPrint: action<Pick<ListQuery, 'Param'>, Consumption>('JC16012', { lists: ['ItemConsume'] }),
  setWashClient: action<(ShopOption & { OptionValue2: string; OptionValue3: string })[]>('JC16010'),

  getTags: action<object>('JC06032'),
  addTags: action<object>('JC06030'),
  deleteTags: action<object>('JC06031'),
})

/** Servers name a partner by either id. A row that is chosen here goes to forms that ask for one or the other. */
const withBothIds =
  (list: Operation<ListQuery, Page<ClientRow>>): typeof list =>
  async (query, loading) => {
    const page = await list(query, loading)
    return {
      ...page,
      rows: page.rows.map((row) => ({ ...row, ID: row.ID || row.ClientID, ClientID: row.ClientID || row.ID })),
    }
  }

export const clientApi = {
  ...clientLookups,
  ...treeApi,
  ...clientActions,
  getEntityList: withBothIds(clientActions.getEntityList),
  getClientList: withBothIds(clientActions.getClientList),
}

/** A partner as the lists have it; nothing for one who is no longer on file. The server goes by `pageIndex`. */
export async function partnerRow(ClientID: string) {
  const query = { pageNumber: 10, pageIndex: 1, pageSize: 10, param: [where('ClientID', '=', ClientID)] }
  return (await clientApi.getClientList(query)).rows[0]
}

/** A car owner on WeChat and a customer of the shop are the same person when their numbers are. */
export async function customerWith(mobile?: string, more: ListQuery = { nototal: 1 }) {
  if (!mobile) return
  const param = [where('ClientKind', '=', '1', 'int'), where('Tel', '=', mobile)]
  const page = { pageSize: 1, pageNumber: 1, pageIndex: 1, orderby: '' }
  return (await clientApi.getEntityList({ ...page, ...more, param })).rows[0]
}
