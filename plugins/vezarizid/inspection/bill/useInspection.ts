import { onPicked, onShown, useScreen } from '@shared/screens'
import { Refusal } from '@shared/server/failure'
import type { BillCar } from '@shop/ui/bills/billCar'
import { loadCar, recallCar } from '@shop/bills/carHead'
import { nameSalesman } from '@shop/bills/defaults'
import { useDroppedPictures } from '@shop/bills/pictures/useDroppedPictures'
import type { BillKey } from '@shop/bills/records'
import { useBill } from '@shop/bills/useBill'
import { shallowRef } from 'vue'
import { examinationApi } from '../examinationApi'
import { newLine, repairLines } from '../findings'
import { inspectionBill, setCarInfo } from './inspectionBill'

interface Opening extends BillKey {
  paramName: string
  // From a service bill.
  repairID: string
  repairBillNo: string
  repairBillType: number
  CarInfo: Partial<BillCar>
  // From a dispatch order.
  fromPage: string
  CarID: string
  OpBillID: string
  OpBillNo: string
  OpBillType: number
}

/** An inspection under edit, begun or loaded as its opener wants it. */
export function useInspection() {
  const screen = useScreen<Opening>()
  const { query } = screen
  const bill = useBill(inspectionBill)
  const dropped = useDroppedPictures(() => bill.record)
  const car = shallowRef<Partial<BillCar>>({})

  /** As the server holds them: what was changed since reaches no service bill. */
  let findings = repairLines([])
  const servesBill = query.paramName === 'service_select_examination'
  if (servesBill) screen.onLeaveHandBack(() => ({ item: findings }))

  function takeCar(chosen: Partial<BillCar>) {
    car.value = chosen
    setCarInfo(bill.record.master, chosen)
  }

  async function load(key: BillKey) {
    await bill.open(key)
    findings = repairLines(bill.record.detail)
  }

  async function reopen(key: BillKey) {
    await load(key)
    await recallCar(car, bill.record.master)
  }

  async function recordedFor(BillID: string) {
    try {
      return (await examinationApi.getExamByBillId({ BillID }))?.master
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
    }
  }

  async function begin() {
    const { master } = bill.record
    const { ID, BillNo = '', CarID, CarInfo, repairID } = query
    if (ID) return reopen({ ID, BillNo })
    if (query.fromPage === 'waipaiDetail') {
      Object.assign(master, { OpBillID: query.OpBillID, OpBillNo: query.OpBillNo, OpBillType: query.OpBillType })
      if (CarID) takeCar((await loadCar(CarID)) ?? { CarID })
    }
    if (CarInfo) takeCar(CarInfo)
    if (repairID)
      Object.assign(master, { OpID: repairID, OpBillNo: query.repairBillNo, OpBillType: query.repairBillType })
    const recorded = repairID ? await recordedFor(repairID) : undefined
    await (recorded?.ID ? reopen(recorded) : nameSalesman(master))
  }

  onShown(({ first }) => first && bill.fill(begin))
  onPicked<BillKey>('linshi', (row) => bill.fill(() => reopen(row)))

  return {
    bill,
    car,
    servesBill,
    takeCar,
    dropPicture: dropped.drop,
    findings: () => findings,

    /** The head names a template only together with its lines. */
    takeTemplate: (ExamTemplateID: string, ExamTemplateName: string) =>
      bill.fill(async () => {
        const { details } = await examinationApi.getTemplateDetail({ ID: ExamTemplateID })
        Object.assign(bill.record.master, { ExamTemplateID, ExamTemplateName })
        bill.record.detail = (details ?? []).map(newLine)
      }),

    async save() {
      await bill.store()
      dropped.deleteAll()
      await load(bill.record.master)
    },
  }
}
