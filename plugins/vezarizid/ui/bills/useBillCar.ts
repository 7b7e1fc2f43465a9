import { latest } from '@shared/helpers/async'
import { nativeBridge } from '@shared/host/nativeBridge'
import { onShown, openScreen, useScreen } from '@shared/screens'
import { Overtaken } from '@shared/server/failure'
import { where } from '@shared/server/listQuery'
import { customerScreens } from '@shop/customers/routes'
import { computed, nextTick, onScopeDispose, shallowRef } from 'vue'
import { carLookups, clientLookups } from '../customers/lookups'
import type { CarInfo } from '../customers/records'
import { type Arrival, arrivalOf, type BillCar, type CarHost } from './billCar'
import { CHECKING_BILLS } from './carChecks'
import { useCarChecks } from './useCarChecks'
import { useFill } from './useFill'

async function carOnFile({ carID, plate }: Arrival): Promise<CarInfo | undefined> {
  const paging = { nototal: 1, pageNumber: 1, pageIndex: 1, pageSize: 10, orderby: '' } as const
  const param = [carID ? where('CarID', '=', carID) : where('CarCode', '=', plate)]
  return (await carLookups.getCarListSelector({ ...paging, param }, true)).rows[0]
}

export const addCar = (carCode = '') => openScreen(customerScreens.carEditor, { paramName: 'repairAddCar', carCode })

/** Brings cars into a bill: picked, handed over, scanned or edited. Only the newest one ever arrives. */
export function useBillCar(host: CarHost, handOver: (car: BillCar) => void) {
  const screen = useScreen()
  const checks = useCarChecks(host)
  const fill = useFill()

  /** The car on its way into the bill. It shows while its owner loads; if that fails, the bill's own car shows again. */
  const coming = shallowRef<CarInfo>()
  const car = computed<Partial<BillCar>>(() => coming.value ?? host.carInfo ?? {})

  const lookUp = latest(carOnFile)
  const loadOwner = latest(async (ID: string) => (ID ? clientLookups.getClientInfoByID({ ID }) : undefined))

  function dropComing() {
    coming.value = undefined
    for (const work of [lookUp, loadOwner, checks]) work.cancel()
  }
  onScopeDispose(dropComing)

  async function joinOwner(row: CarInfo, isEdit = false) {
    handOver({ ...row, ...(await loadOwner(row.ClientID)), selected: true, isEdit })
    await nextTick()
  }

  async function bring(arrival: Arrival) {
    dropComing()
    try {
      const row = arrival.row ?? (await lookUp(arrival))
      if (!row) return false
      coming.value = row
      const isTaken = joinOwner(row, arrival.isEdit)
      if (arrival.checked && CHECKING_BILLS.includes(host.billType ?? ''))
        checks.run(row.CarCode, row.ClientID, isTaken)
      await isTaken
      coming.value = undefined
      return true
    } catch (error) {
      if (!(error instanceof Overtaken)) dropComing()
      throw error
    }
  }

  /** Brings a car into the bill, which takes no input meanwhile. False when no car has the plate. */
  const take = (arrival: Arrival) => fill(() => bring(arrival))

  onShown(({ handed }) => {
    const arrival = arrivalOf(handed, car.value)
    return arrival && take(arrival)
  })

  return {
    car,
    takePlate: (plate: string) => take({ plate }),
    async scan() {
      const plate = await nativeBridge.CarCode()
      if (plate && !(await take({ plate })) && screen.isTop()) await addCar(plate)
    },
    async checkCarIsInner(plate: string) {
      // The bill may bind its car only at the end of this tick.
      await nextTick()
      await checks.run(plate, car.value.ClientID)
    },
  }
}
