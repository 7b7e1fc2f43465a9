import { type Screen, useScreen } from '@shared/screens'
import { newServiceBill, type ServiceBill } from './records'

/** The query of a screen that edits a piece of its opener's bill. A reload has lost the bill, and steps back. */
export function useHandedBill<Given extends { billInfo: object }, Answer extends object>(row: Screen<Given, Answer>) {
  const screen = useScreen(row)
  return { screen, billInfo: (screen.needed('billInfo') as ServiceBill | undefined) ?? newServiceBill() }
}
