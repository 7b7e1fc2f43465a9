import { type Named, screenRoute } from '@shared/screens'
import type { Failure } from '@shop/service/records'
import type { BillCar } from '@shop/ui/bills/billCar'
import type { AdviceQuery, ChosenAdvice } from './advice/usage'
import type { DetectedCar } from './autoX3/autox3'
import type { InspectionQuery } from './bill/useInspection'
import type { RepairFindings } from './findings'
import type { Inspection, Suggestion } from './records'

export const inspectionScreens = {
  inspectionEditor: screenRoute<
    Partial<InspectionQuery> & { paramName?: 'service_select_examination' },
    { item: RepairFindings }
  >('/examination', () => import('./bill/InspectionEditor.vue')),
  inspectionSuccess: screenRoute<
    RepairFindings & {
      ID: string
      opBillNo: string
      TotalScore: number
      carInfo: Partial<BillCar>
      info: Inspection
    }
  >('/examinationSuccess', () => import('./bill/InspectionSuccess.vue')),
  inspectionDrafts: screenRoute('/examTemp', () => import('./bill/InspectionDrafts.vue')),
  inspectionList: screenRoute<{ carCode?: string; ClientCode?: string }>(
    '/examInquiry',
    () => import('./bill/InspectionList.vue'),
  ),
  inspectionReport: screenRoute<{ ID: string }>('/examReport', () => import('./report/InspectionReport.vue')),

  faultLibrary: screenRoute<{
    billType: string
    CarInfo: Partial<BillCar>
    Failure: Pick<Failure, 'ID' | 'FailureID'>[]
  }>('/errorList', () => import('./faults/FaultLibrary.vue')),
  faultSolutions: screenRoute<{ ID: string; billType?: string }>(
    '/solutionList',
    () => import('./faults/FaultSolutions.vue'),
  ),
  fittingModels: screenRoute<{ ID: string }>('/allCarType', () => import('./faults/FittingModels.vue')),

  mileageAdvice: screenRoute<Partial<AdviceQuery>>('/othersindex', () => import('./advice/MileageAdvice.vue')),
  localGoods: screenRoute<{ selectlist: Suggestion[]; paramName: 'service_select_others' }, { item: ChosenAdvice }>(
    '/othersgoods',
    () => import('./advice/LocalGoods.vue'),
  ),
  modelAdvice: screenRoute<Partial<AdviceQuery>, Named<{ service_select_others: ChosenAdvice }>>(
    '/liYangIndex',
    () => import('./advice/ModelAdvice.vue'),
  ),

  carDetections: screenRoute('/autoX3', () => import('./autoX3/CarDetections.vue')),
  detectionItems: screenRoute<{ code?: string; carInfo?: DetectedCar }>(
    '/autoX3Item',
    () => import('./autoX3/DetectionItems.vue'),
  ),
  reportList: screenRoute('/autoX3Report', () => import('./autoX3/ReportList.vue')),
}
