import { blanks, put } from '@shared/helpers/records'
import { makerFields, shopDefaults } from '@shop/bills/defaults'
import { describeBill, draftsOf } from '@shop/bills/describeBill'
import { INSPECTION } from '@shop/core/billTypes'
import type { BillCar } from '@shop/ui/bills/billCar'
import { examinationApi } from '../examinationApi'
import { type ExamHead, type Inspection, newInspection } from '../records'

export const inspectionBill = describeBill<Inspection>({
  type: INSPECTION,
  right: 1667,
  blank() {
    const { OperatorID, OperatorName } = makerFields()
    const blank = newInspection()
    put(blank.master, { OperatorID, OperatorName }, shopDefaults('PersonID'))
    return blank
  },
  load: (key) => examinationApi.getExaminationInfo({ flag: 0, ...key }),
  save: examinationApi.saveExamination,
  drafts: (query) => draftsOf(INSPECTION)({ ...query, pageNumber: undefined }),
})

const AS_ON_THE_CAR = ['CarID', 'CarVolume', 'CarYear', 'CarEngineerNo', 'ClientID', 'ClientName'] as const

/** The server fills in the plate, the VIN and the type. */
export function setCarInfo(head: ExamHead, car: Partial<BillCar>) {
  put(head, blanks('CarCode', 'CarVIN', 'CarType'))
  for (const field of AS_ON_THE_CAR) head[field] = car[field] || ''
  head.CarBrand = car.Brand || ''
}
