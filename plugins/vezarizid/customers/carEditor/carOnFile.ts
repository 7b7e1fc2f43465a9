/*
 * Looks up a plate among the cars on file and keeps the match in reactive state, for the editor to
 * offer in place of a second record.
 */
import { useScreen } from '@shared/screens'
import { where } from '@shared/server/listQuery'
import { reactive, ref, shallowRef } from 'vue'
import { carApi } from '../carApi'
import type { CarDraft } from '../carDraft'
import type { CarRow } from '../records'
import { demandCarOf } from '@shop/ui/customers/rights'

/** Keeps a scanned plate from being filed twice. */
export function useCarOnFile(draft: CarDraft) {
  const screen = useScreen()
  const car = shallowRef<CarRow>()
  const isOffered = ref(false)

  /** Whether another car has the plate. That car is then offered. */
  async function isKnown(plate: string) {
    const param = [where('ComCon', '=', plate), where('saoma', '=', 'saoma')]
    const { rows } = await carApi.getCarList({ pageNumber: 1, pageIndex: 1, pageSize: 10, orderby: '', param })
    // The car being edited finds itself by its own plate, so its id is left out.
    const found = rows.find(({ ID }) => ID !== draft.record.master.ID)
    if (!found) return false
    car.value = found
    // The result stays true even when nothing is offered, because another screen lies on top or
    // `demandCarOf` declines. The right is asked for only while this screen is on top.
    isOffered.value = screen.isTop() && demandCarOf(found.EmpID)
    return true
  }

  return reactive({ car, isOffered, isKnown })
}
