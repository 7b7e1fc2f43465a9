import { put } from '@shared/helpers/records'
import { serviceScreens } from '@shop/service/routes'
import { onScopeDispose, shallowRef, watch } from 'vue'
import { openScreen, useScreen } from '@shared/screens'
import { reportUnexpected } from '@shared/server/failure'
import { dialog } from '@shared/ui/dialog'
import { toast } from '@shared/ui/toast'
import type { CarHost } from './billCar'
import { checkCar } from './carChecks'

/** Checks the newest car. Findings about an earlier one are dropped. */
export function useCarChecks(host: CarHost) {
  const screen = useScreen()
  const reservedPlate = shallowRef('')
  let newest = 0
  let checkedPlate = ''

  function cancel() {
    reservedPlate.value = ''
    return ++newest
  }
  onScopeDispose(cancel)

  /**
   * The suggestions are written after `isTaken`: taking a car may clear the head, and they must not get into another
   * car's bill.
   */
  async function run(CarCode: string, ClientID?: string, isTaken?: Promise<unknown>) {
    if (!CarCode) return
    const turn = cancel()
    checkedPlate = CarCode
    // A bill that was made from an order must not offer to import a reservation.
    const mayImport = !!isTaken || !host.billInfo?.master?.OpBillID
    try {
      const suggestions = await checkCar({ CarCode, ClientID }, host.billType ?? '', {
        onReservation: () => mayImport && turn === newest && (reservedPlate.value = CarCode),
        onNotice: (text) => turn === newest && toast.atTop(text),
      })
      await isTaken
      if (turn === newest && host.billInfo?.master) put(host.billInfo.master, suggestions)
    } catch (error) {
      reportUnexpected(error)
    }
  }

  // The bill has another car now, or none.
  watch(
    () => host.carInfo?.CarCode,
    (plate, before) => (plate ? plate !== checkedPlate : before === checkedPlate) && cancel(),
  )

  // The question waits while another screen covers the bill.
  watch([reservedPlate, screen.isTop], async ([carCode, isTop]) => {
    if (!carCode || !isTop) return
    reservedPlate.value = ''
    if (await dialog.confirm('该车辆有预约记录，是否选择导入?'))
      await openScreen(serviceScreens.serviceDrafts, {
        paramName: 'linshi',
        carCode,
        type: 'importYuyue',
        clearYuyueDate: true,
      })
  })

  return { run, cancel }
}
