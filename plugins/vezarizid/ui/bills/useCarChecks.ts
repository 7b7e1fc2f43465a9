import { put } from '@shared/helpers/records'
import { openScreen, useScreen } from '@shared/screens'
import { reportUnexpected } from '@shared/server/failure'
import { toast } from '@shared/ui/toast'
import { serviceScreens } from '@shop/service/routes'
import type { CarHost } from './billCar'
import { checkCar } from './carChecks'

/** Checks the newest car. Findings about an earlier one are dropped. */
export function useCarChecks(host: CarHost) {
  const screen = useScreen()
  let newest = 0

  async function offerReservation(carCode: string) {
    if (await screen.ask('该车辆有预约记录，是否选择导入?'))
      await openScreen(serviceScreens.serviceDrafts, {
        paramName: 'linshi',
        carCode,
        type: 'importYuyue',
        clearYuyueDate: true,
      })
  }

  /** The suggestions go into the head that the bill has once the car `isTaken`: taking it may begin a new one. */
  async function run(CarCode: string, ClientID?: string, isTaken?: Promise<unknown>) {
    if (!CarCode) return
    const turn = ++newest
    // A bill that was made from an order must not offer to import a reservation.
    const mayImport = !!isTaken || !host.billInfo?.master?.OpBillID
    const findings = checkCar({ CarCode, ClientID }, host.billType ?? '', {
      onReservation: () => mayImport && turn === newest && offerReservation(CarCode),
      onNotice: (text) => turn === newest && toast.atTop(text),
    })
    try {
      const [suggestions, head] = await Promise.all([
        findings,
        Promise.resolve(isTaken).then(() => host.billInfo?.master),
      ])
      if (turn === newest && head) put(head, suggestions)
    } catch (error) {
      reportUnexpected(error)
    }
  }

  return { run, cancel: () => void newest++ }
}
