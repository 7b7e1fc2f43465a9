import type { Screen } from '../screens'
import type { RelayReply } from '../server/stewardServers'
import type { BackOffice, OwnerSearch, Paged, Paging } from './backOffice'
import type { Adviser, ArchivedMessage, CarOwnerRow, StewardKey } from './records'
import type { RelayApi } from './weiXinSupportApi'

/** All that the steward's screens need to know about the app they run in. */
export interface StewardProfile {
  /** The logged-in steward and their company. */
  key(): StewardKey
  /** Their account at the message service, known also while that cannot be reached. */
  account(): string | undefined
  /** Opens the chat with a car owner of a list. */
  openChat(account: string, name?: string): unknown
  relay: RelayApi
  api: Pick<
    BackOffice,
    'getCarOwner' | 'getMyCarOwnerLabelList' | 'setMyCarOwnerRemark' | 'setMyCarOwnerStick' | 'submitReport'
  > & {
    getMyCarOwnersPage(search: OwnerSearch): Promise<Paged<CarOwnerRow>>
    getMessageHistory(page: Paging & { to: string }): Promise<Paged<ArchivedMessage>>
    /** The advisers that the user may choose from. */
    getAdvisers(): Promise<Adviser[]>
    updateRelation(move: { operatorId: string; carOwnerId: string }): Promise<unknown>
  }
  screens: {
    /** The customers of another adviser. */
    customers: Screen<{ id: string; yxId: string; adviserName: string }>
    couponHolders: Screen<{ id: string; name: string }>
    couponDetail?: Screen<{ id: string }>
  }
  advisers: { searchable?: true; withDepartment?: true; movedText: string; stepsBack: number }
  writeOff: {
    operator(): { openid?: string; name?: string }
    /** Where they differ from those of the coupon's own page. */
    couponTerms?: string
    /** Tells how it went; `close` leaves the write-off screen. */
    report(reply: RelayReply, close: () => Promise<void>): Promise<unknown>
  }
}

export let steward: StewardProfile

export function setStewardProfile(next: StewardProfile) {
  steward = next
}
