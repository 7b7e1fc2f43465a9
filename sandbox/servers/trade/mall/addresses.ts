/*
 * Keeps the delivery addresses of each organisation and the requests that read and change them.
 * Access goes through addressesOf, which filters by the caller's organisation, so an id from
 * another one is refused like an unknown id. New and changed records both pass accepted, which
 * checks them and settles the default mark before they are stored.
 */
import type { Address } from '../../../../plugins/master/mall/records'
import { type Fields, refuse } from '../../../core/http'
import { collection, removeWhere } from '../../../core/world'
import { DEALER, newId, REPAIR_SHOP } from '../people'
import { type Caller, requireOrganisation, tradeActions } from '../server'

export const addresses = collection<Address & { id: string; clientId: string }>(() =>
  [
    {
      clientId: REPAIR_SHOP,
      name: '陈远',
      mobile: '13805710001',
      county: '滨江区',
      address: '江南大道588号',
      flagDefault: 1,
    },
    {
      clientId: REPAIR_SHOP,
      name: '林晓雯',
      mobile: '13805710002',
      county: '西湖区',
      address: '文三西路216号',
      flagDefault: 0,
    },
    {
      clientId: DEALER,
      name: '沈国栋',
      mobile: '13805710004',
      county: '拱墅区',
      address: '石祥路575号',
      flagDefault: 1,
    },
  ].map((one, index) => ({ id: `address-${index + 1}`, sex: 0, province: '浙江省', city: '杭州市', ...one })),
)

const addressesOf = (caller: Caller) => addresses.filter(({ clientId }) => clientId === requireOrganisation(caller).id)

export const addressOf = (id: unknown, caller: Caller) =>
  addressesOf(caller).find((one) => one.id === id) ?? refuse('无法找到该收货地址')

/** A new default takes the mark from the old one. */
function accepted({ name, mobile, province, city, county, address, flagDefault }: Fields, caller: Caller): Address {
  // Comes before the marks are cleared, so an incomplete form leaves the old default in place.
  if (!name || !mobile || !province || !address) refuse('收货地址不完整')
  // The flag may come as text: Number('0') is 0, while '0' itself would count as true.
  if (Number(flagDefault)) for (const other of addressesOf(caller)) other.flagDefault = 0
  // Leaves out id and clientId, so an update cannot change either through the request.
  return { name, sex: 0, mobile, province, city, county, address, flagDefault: Number(flagDefault) }
}

// In update, addressOf is evaluated before accepted, so an unknown id is refused before any
// default mark is cleared.
tradeActions({
  'v1/client/address/selectAll': (_data, caller) => addressesOf(caller),
  'v1/client/address/selectById': ({ id }, caller) => addressOf(id, caller),
  'v1/client/address/insert'(record, caller) {
    addresses.push({ ...accepted(record, caller), id: newId('address'), clientId: requireOrganisation(caller).id })
  },
  'v1/client/address/update': (record, caller) =>
    void Object.assign(addressOf(record.id, caller), accepted(record, caller)),
  'v1/client/address/delete'({ id }, caller) {
    const address = addressOf(id, caller)
    removeWhere(addresses, (one) => one === address)
  },
})
