import type { CarOwner } from '../steward/records'
import type { Card, CardLayout } from './bubbles/cards'

export interface OwnerScreen {
  open(): unknown
  /** How many it lists. */
  count?: number
}

/** What can be looked up about a car owner. `detail` is there for those who are customers of the shop too. */
export type OwnerScreens = Partial<Record<'cars' | 'cards' | 'reminder' | 'detail' | 'coupons', OwnerScreen>>

/** All that the chat screens need to know about the app they run in. */
export interface ChatProfile {
  /** By kind; any other is a car card. */
  cardLayouts: Map<string, CardLayout>
  openCard(card: Card): unknown
  /** Reminders to approve a bill are cards too. */
  approvalCards?: true
  /** A car card without a plate keeps its car's row. */
  emptyCarRows?: true
  ownerScreens(owner: CarOwner): OwnerScreens | Promise<OwnerScreens>
  /** In the archive, also voice messages of less than a second are played. */
  archivePlaysAll?: true
  /** A line above the messages says whether there are older ones. */
  topLine?: true
  /** The screen that a sender's picture leads to, followed by the account. */
  nameCardPath?: string
}

export let chatProfile: ChatProfile

export function setChatProfile(next: ChatProfile) {
  chatProfile = next
}
