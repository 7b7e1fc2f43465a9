import type { Numeric } from '@shared/helpers/numbers'
import { put } from '@shared/helpers/records'
import { onShown, useScreen } from '@shared/screens'
import { Refusal } from '@shared/server/failure'
import { loadCar, recallCar } from '@shop/bills/carHead'
import { nameSalesman } from '@shop/bills/defaults'
import { useDroppedPictures } from '@shop/bills/pictures/useDroppedPictures'
import type { BillKey } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { useEditor } from '@shop/bills/useEditor'
import { figure } from '@shop/pricing/rounding'
import type { BillCar } from '@shop/ui/bills/billCar'
import { shallowRef, watch } from 'vue'
import { examinationApi } from '../examinationApi'
import { newLine, repairLines } from '../findings'
import { inspectionScreens } from '../routes'
import { inspectionBill, setCarInfo } from './inspectionBill'

export interface InspectionQuery extends BillKey {
  // Given by a service bill.
  repairID: string
  repairBillNo: string
  repairBillType: number
  CarInfo: Partial<BillCar>
  // Given by a dispatch order.
  fromPage: string
  CarID: string
  OpBillID: string
  OpBillNo: string
  OpBillType: Numeric
}

/** An inspection under edit, begun or loaded as its opener wants it. */
export function useInspection() {
  const screen = useScreen(inspectionScreens.inspectionEditor)
  const { query } = screen
  const bill = useBill(inspectionBill)
  const dropped = useDroppedPictures(() => bill.record)
  const car = shallowRef<Partial<BillCar>>({})

  /** The findings as last saved. A service bill gets these, never unsaved changes. */
  let findings = repairLines([])
  watch(
    () => bill.loaded,
    () => (findings = repairLines(bill.record.detail)),
    { flush: 'sync' },
  )
  const servesBill = query.paramName === 'service_select_examination'

  const { reopen } = useEditor(bill, { opened: ({ master }) => recallCar(car, master) })
  if (servesBill) {
    screen.guardLeaving(undefined)
    screen.onLeaveHandBack(() => ({ item: findings }))
  }

  function setCar(chosen: Partial<BillCar>) {
    car.value = chosen
    setCarInfo(bill.record.master, chosen)
  }

  async function recordedFor(BillID: string) {
    try {
      return (await examinationApi.getExamByBillId({ BillID }))?.master
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
    }
  }

  /**
   * Fills a new inspection from its opener. Gives the inspection that the service bill has already, if there is one.
   */
  async function begin() {
    const { master } = bill.record
    const { CarID, CarInfo, repairID } = query
    if (query.fromPage === 'waipaiDetail') {
      put(master, { OpBillID: query.OpBillID, OpBillNo: query.OpBillNo, OpBillType: figure(query.OpBillType) })
      if (CarID) setCar((await loadCar(CarID)) ?? { CarID })
    }
    if (CarInfo) setCar(CarInfo)
    if (repairID) put(master, { OpID: repairID, OpBillNo: query.repairBillNo, OpBillType: query.repairBillType })
    const recorded = repairID ? await recordedFor(repairID) : undefined
    if (!recorded?.ID) await nameSalesman(master)
    return recorded
  }

  async function start() {
    const saved: Partial<BillKey> | undefined = query.ID ? query : await bill.begin(begin)
    if (saved?.ID) await reopen({ ID: saved.ID, BillNo: saved.BillNo ?? '' })
  }
  onShown(({ first }) => first && start())

  return {
    bill,
    car,
    servesBill,
    takeCar: (chosen: BillCar) => bill.fill(() => setCar(chosen)),
    dropPicture: dropped.drop,
    findings: () => findings,

    /** The head names a template only together with its lines. */
    takeTemplate: (ExamTemplateID: string, ExamTemplateName: string) =>
      bill.fill(async () => {
        const { details } = await examinationApi.getTemplateDetail({ ID: ExamTemplateID })
        put(bill.record.master, { ExamTemplateID, ExamTemplateName })
        bill.record.detail = details.map(newLine)
      }),

    save: () => bill.save(dropped.deleteAll),
  }
}
