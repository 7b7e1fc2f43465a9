import type { AddressParts } from '@shared/map/service'
import type { Id } from '../core/records'

export interface Named {
  id: Id
  name: string
}

export interface Organization {
  id: Id
  clientName: string
}

export interface JoinApplication {
  clientId: Id
  userId?: Id
  realName: string
  applyReason: string
}

/** One store of one organisation. */
export interface StoreKey {
  clientId?: Id
  companyId?: Id
}

export interface Contact extends Named {
  logo?: string
  tel?: string
  /** The account at the message service. */
  yxId?: string
}

/** The organisation or the store that a list is about; `value` is its name. */
export interface Heading {
  id: Id
  value: string
}

export interface AddressBook {
  headList: [organization: Heading, store: Heading]
  depts: (Named & { operators: Contact[] | null })[] | null
}

export interface StoreRow extends Named {
  clientId: Id
  logo?: string
  userCount: number
}

/** The address book lists people without a department under this one. */
export const NO_DEPARTMENT = { id: '-1', name: '#' }

export interface Store {
  id?: Id
  companyLogo: string
  pics: { url: string }[]
  name: string
  companyCode: string
  parentId: Id
  parentName?: string
  master: string
  /** The number of the person in charge. The store's own number is `tel`. */
  phone: string
  tel: string
  companyTime: string
  /** The floor area, in the server's spelling. */
  compnayArea: string
  province: string
  city: string
  county: string
  address: string
  lng: string | number
  lat: string | number
  companyDesc: string
  companyType: string
  /** Brand names joined by commas; an empty list until some are chosen. */
  mainCarType: string | []
  businessType: unknown[]
}

/** It holds the stored password, and so never goes into storage, an address or a log. */
export interface Operator {
  id?: Id
  headPic: string
  companyId: Id
  companyName?: string
  name: string
  sex: string
  loginCode: string
  password: string
  phone: string
  deptId: Id
  deptName: string
  parentId?: string
}

/** What the point picker hands back. The address is missing when the map service has not given it. */
export interface PickedLocation extends Partial<AddressParts> {
  lng: string
  lat: string
  address?: string
}
