import { useScreen } from '@shared/screens'
import { where } from '@shared/server/listQuery'
import { reactive, ref, shallowRef } from 'vue'
import { carApi } from '../carApi'
import type { CarDraft } from '../carDraft'
import type { CarRow } from '../records'
import { demandCarOf } from '@shop/ui/customers/rights'

/** Keeps a plate from being filed twice. Both checks resolve with true when another car has it, and offer that car. */
export function useCarOnFile(draft: CarDraft) {
  const screen = useScreen()
  const car = shallowRef<CarRow>()
  const isOffered = ref(false)

  async function othersUnder(plate: string, loading?: boolean) {
    const param = [where('ComCon', '=', plate), where('saoma', '=', 'saoma')]
    const { rows } = await carApi.getCarList({ pageNumber: 1, pageIndex: 1, pageSize: 10, orderby: '', param }, loading)
    return rows.filter(({ ID }) => ID !== draft.record.master.ID)
  }

  function offer(found?: CarRow) {
    if (!found) return false
    car.value = found
    isOffered.value = screen.isTop() && demandCarOf(found.EmpID)
    return true
  }

  const checkScanned = async (plate: string) => offer((await othersUnder(plate))[0])

  async function checkEntered(loading?: boolean) {
    const entered = () => draft.record.master.CarCode.toUpperCase()
    const others = await othersUnder(entered(), loading)
    return offer(others.find(({ CarCode }) => CarCode.toUpperCase() === entered()))
  }

  return reactive({ car, isOffered, checkScanned, checkEntered })
}
