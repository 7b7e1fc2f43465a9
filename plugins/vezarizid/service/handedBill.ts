import { useHanded, useScreen } from '@shared/screens'
import type { CardInfo } from '@shop/cards/records'
import { newServiceBill, type ServiceBill } from './records'

/** The query of a screen that edits a piece of its opener's bill. A reload has lost the bill, and steps back. */
export function useHandedBill<More extends object = object>() {
  const screen = useScreen<{ billInfo: ServiceBill; cardInfo: CardInfo } & More>()
  return { screen, billInfo: useHanded<ServiceBill>('billInfo') ?? newServiceBill() }
}
