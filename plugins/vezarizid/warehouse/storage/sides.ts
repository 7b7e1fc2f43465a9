// Stock-out and stock-in bills are twins. This is all that tells them apart.
import { currDate } from '@shared/helpers/date'
import { newGuid } from '@shared/helpers/ids'
import { blanks } from '@shared/helpers/records'
import type { ListQuery, Page } from '@shared/server/listQuery'
import { stored } from '@shared/session/stored'
import type { Objection } from '@shared/ui/form/refusal'
import { makerFields } from '@shop/bills/defaults'
import { type BillDescription, describeBill } from '@shop/bills/describeBill'
import { STOCK_IN, STOCK_OUT } from '@shop/core/billTypes'
import type { StockBill, StockHead, StockLine, StockSource, StockSourceLine } from '../records'
import { storageApi as api } from '../storageApi'
import { type Movement, overdrawnLine, sumStock } from './stockLines'

type List<Row> = (query: ListQuery) => Promise<Page<Row>>

/** One kind of a side, with the bills that it follows. */
interface StockKind extends Movement {
  value: 1 | 2
  text: string
  color: string
  source: string
  openLabel: string
  bills: List<StockSource>
  lines: List<StockSourceLine>
}

interface Side {
  bill: BillDescription<StockBill>
  verb: string
  party: { noun: string; paramName: string; billType?: string }
  kindField: 'OutType' | 'InType'
  kinds: [trade: StockKind, itsReturn: StockKind]
  objection?(lines: StockLine[]): Objection
  list: List<StockHead>
  /** The rows of a card in the list. */
  card: { [Field in keyof StockHead]?: string }
  detailRight: number
  fieldTable: string
}

type Wire = Pick<BillDescription<StockBill>, 'type' | 'right' | 'load' | 'save' | 'void' | 'settle'>

const stockBill = (kindField: Side['kindField'], wire: Wire) =>
  describeBill<StockBill>({
    ...wire,
    sum: sumStock,
    blank() {
      const { EntInnerCode, EntCode, EntName } = stored.loginMess.get() ?? {}
      const master = {
        ID: newGuid(),
        BillType: wire.type,
        BillState: 0,
        BillDate: currDate(),
        [kindField]: 1,
        ...blanks('BillNo', 'ClientID', 'StorageID', 'StorageName', 'PersonID', 'PersonName'),
        ...makerFields(),
        EntInnerCode,
        EntCode,
        EntName,
      }
      return { flag: 1, master, details: [] }
    },
  })

const TRADE = { value: 1, color: '9', due: 'Amount', moved: 'FinishAmount', sign: 1 } as const
const RETURN = { value: 2, color: '10', openLabel: '未出库数量', sign: -1 } as const

export const SIDES: Record<'out' | 'in', Side> = {
  out: {
    bill: stockBill('OutType', {
      type: STOCK_OUT,
      right: 1290,
      load: api.getBill,
      save: api.saveBill,
      void: api.delBill,
      settle: api.settleBill,
    }),
    verb: '出库',
    party: { noun: '客户', paramName: 'clientQuery' },
    kindField: 'OutType',
    kinds: [
      {
        ...TRADE,
        text: '销售出库',
        source: '销售单',
        openLabel: '未出库数量',
        bills: api.getSaleBill,
        lines: api.getSalePart,
      },
      {
        ...RETURN,
        text: '销退出库',
        source: '销退单',
        due: 'ShouldOutAmount',
        moved: 'StorageOutAmount',
        bills: api.getSaleBillTui,
        lines: api.getSalePartTui,
      },
    ],
    objection: overdrawnLine,
    list: api.getSettleBill,
    card: { BillNo: '单号', PersonName: '业务员', StorageName: '仓库' },
    detailRight: 1295,
    fieldTable: 'storage-out',
  },
  in: {
    bill: stockBill('InType', {
      type: STOCK_IN,
      right: 1300,
      load: api.getInBill,
      save: api.saveInBill,
      void: api.delInBill,
      settle: api.settleInBill,
    }),
    verb: '入库',
    party: { noun: '供应商', paramName: 'supplerQuery', billType: 'purchase' },
    kindField: 'InType',
    kinds: [
      {
        ...TRADE,
        text: '采购入库',
        source: '采购单',
        openLabel: '未入库数量',
        bills: api.getInSaleBill,
        lines: api.getInSalePart,
      },
      {
        ...RETURN,
        text: '采退入库',
        source: '采退单',
        due: 'ShouldInAmount',
        moved: 'StorageInAmount',
        bills: api.getInSaleBillTui,
        lines: api.getInSalePartTui,
      },
    ],
    list: api.getInSettleBill,
    card: { BillNo: '单号', StorageName: '仓库', OperatorName: '制单人' },
    detailRight: 1305,
    fieldTable: 'storage-in',
  },
}

export type Direction = keyof typeof SIDES

export const kindBy = ({ kinds }: Side, value: unknown) => kinds[Number(value) === 1 ? 0 : 1]
export const kindOf = (side: Side, head: StockHead) => kindBy(side, head[side.kindField])
