import { screenRoute } from '@shared/screens'

export default [
  screenRoute('/examination', () => import('./bill/InspectionEditor.vue')),
  screenRoute('/examinationSuccess', () => import('./bill/InspectionSuccess.vue')),
  screenRoute('/examTemp', () => import('./bill/InspectionDrafts.vue')),
  screenRoute('/examInquiry', () => import('./bill/InspectionList.vue')),
  screenRoute('/examReport', () => import('./report/InspectionReport.vue')),

  screenRoute('/errorList', () => import('./faults/FaultLibrary.vue')),
  screenRoute('/solutionList', () => import('./faults/FaultSolutions.vue')),
  screenRoute('/allCarType', () => import('./faults/FittingModels.vue')),

  screenRoute('/othersindex', () => import('./advice/MileageAdvice.vue')),
  screenRoute('/othersgoods', () => import('./advice/LocalGoods.vue')),
  screenRoute('/liYangIndex', () => import('./advice/ModelAdvice.vue')),

  screenRoute('/autoX3', () => import('./autoX3/CarDetections.vue')),
  screenRoute('/autoX3Item', () => import('./autoX3/DetectionItems.vue')),
  screenRoute('/autoX3Report', () => import('./autoX3/ReportList.vue')),
]
