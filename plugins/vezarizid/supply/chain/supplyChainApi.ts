import { action, actions } from '@shared/server/actions'
import { Refusal, TransportFailure, untold } from '@shared/server/failure'
import { supplyServer } from '@shared/server/supplyServer'
import type { TreeNode } from '@shared/ui/tree/tree'
import type * as chain from './records'

const SAVE_ORDER = 'YW003'

/** A soft refusal comes as a text in place of the result. Only the saving of an order judges that text itself. */
const server: typeof supplyServer = {
  ...supplyServer,
  read(reply, call) {
    const result = supplyServer.read(reply, call)
    if (typeof result !== 'string' || reply.code === 0 || call.action === SAVE_ORDER) return result
    throw untold(new Refusal(result, reply))
  },
  onFailure: (failure) => failure instanceof TransportFailure && untold(failure),
}

/** Rows come as `rows`, under `data` when the reply has a second payload, or as a bare list. */
type Rows<Found> = { rows?: Found; data?: { rows?: Found } }
export const rowsOf = <Found>(reply: Rows<Found>) =>
  Array.isArray(reply) ? (reply as Found) : (reply.data?.rows ?? reply.rows)

type GoodsQuery = chain.ChainQuery & chain.GoodsFilter
type OrderQuery = Omit<chain.ChainQuery, 'PageNumber'> & { pageNumber: number; BillState: string }

export const supplyChainApi = actions(server, {
  getClient: action.page<chain.ChainQuery, chain.Partner>('TY002', {
    fixed: { TypeInnerCode: '', clientBnsType: 'CD', ClientKind: '1', ClientID: '', level: 1, OrderBy: 'ClientCode' },
  }),
  getAddress: action<{ ClientID: string }, Rows<chain.PartnerAddress[]>>('TY011'),
  getPartType: action<{ level?: 3 }, TreeNode | TreeNode[]>('TR103'),
  getPart: action.page<GoodsQuery, chain.Goods>('TY004'),
  getBillInfo: action<chain.PriceQuestion[], chain.Pricing>('YW023'),
  /** Answers the order's number, or a refusal. */
  saveBill: action<chain.ChainOrder>(SAVE_ORDER),
  getBillList: action<{ shopID: string }, Rows<chain.Draft[]>>('YW001_1'),
  getBillDetail: action<{ ID: string }, Rows<chain.CustomerLine[]>>('YW001_2'),

  getTypeByVIN: action.list<{ VIN: string }, { CarTypeNameAll: string; LevelID: string }>('TY030'),
  getCarBrands: action.list<void, chain.BrandGroup>('MD120'),
  getTypeByHandle: action.list<{ brand: string }, chain.MakerGroup>('MD120'),
  getCarTypeInfo: action<{ LevelID: string }, chain.CarTypeDetails>('MD530'),

  // No screen sends this.
  getClientType: action.list<void, TreeNode>('TR004'),
})

export const centralPurchaseApi = actions(server, {
  getGoodsList: action.page<GoodsQuery, chain.Goods>('SC014'),
  getBrandList: action<chain.ChainQuery, Rows<{ SimpleName: string }[]>>('MD500'),
  getGoodsDetail: action<{ PartID: string }, Rows<chain.Goods & chain.GoodsTexts> & { outData?: { Pic: string }[] }>(
    'SC017',
    { fixed: { PriceType: 0, includeVideo: false } },
  ),
  /** Takes the new total of the goods in the cart, and answers "成功". */
  AddGoods: action<{ PartID: string; Amount: number }>('SC002'),
  getShopList: action<void, Rows<chain.GoodsLine[]>>('SC015', { fixed: { ids: '' } }),
  DeleteShop: action<{ ids: string }>('SC003'),
  getBillShow: action<{ ids: string }, Rows<chain.PromotionGroup[]>>('SC018'),
  getAddress: action<chain.ChainQuery, Rows<chain.ShopAddress[]>>('SY001'),
  getBill: action.page<OrderQuery, chain.CentralOrderRow>('YW028'),
  getBillDetail: action<chain.ChainQuery & { BillNo: string; ID?: string }, Rows<chain.OrderedLine[]>>('YW106'),
})
