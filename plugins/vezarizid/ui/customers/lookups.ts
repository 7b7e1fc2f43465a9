// The rows of `carApi` and `clientApi` that the bill blocks need as well.
import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { CarInfo, ClientRecord } from './records'

type ByPlate = { CarCode: string }

export const carLookups = actions(shopServer, {
  getCarListSelector: action.page<ListQuery, CarInfo>('TY04001'),
  getClientLevel: action<ByPlate, { CustomLevel: string }>('JC22010'),
  /** The address of the picture by which a contact binds the shop's WeChat account. */
  getCode: action<ByPlate & { LinkMan: string; Mobile: string }, string>('WGV01009'),
})

export const clientLookups = actions(shopServer, {
  getClientInfoByID: action<{ ID: string; flag?: 0 }, ClientRecord>('JC06028', {
    lists: ['emps', 'links', 'banks', 'tips', 'shared'],
  }),
})
