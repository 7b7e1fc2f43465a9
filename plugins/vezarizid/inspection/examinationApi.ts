import { action, actions } from '@shared/server/actions'
import type { ListQuery } from '@shared/server/listQuery'
import { shopServer } from '@shared/server/shopServer'
import type { BillKey } from '@shop/bills/records'
import type { CheckItem, DetectionReport, ExamRow, Inspection } from './records'

interface DetectionNotice {
  carCode: string
  createTime: string
  h5Url: string
  /** A fraction, as AutoX3 gives it. */
  detectionPercentage: number | null
}

export const examinationApi = actions(shopServer, {
  getTemplate: action.page<ListQuery, { ID: string; TemplateName: string }>('FW02073'),
  getTemplateDetail: action<{ ID: string }, { details: CheckItem[] }>('FW02072', { lists: ['details'] }),
  saveExamination: action<Inspection, BillKey>('FW02022', { loading: true }),
  getExaminationInfo: action<{ ID: string; BillNo?: string; flag?: 0 }, Inspection>('FW02051', {
    lists: ['detail', 'imgList'],
  }),
  getExamList: action.page<ListQuery, ExamRow>('FW02052'),
  getExamListBydetail: action.page<ListQuery, ExamRow>('FW02053'),
  /** Refused, without a word to the user, for a bill that has no inspection. */
  getExamByBillId: action<{ BillID: string }, Inspection | null>('FW02021'),
  sendAutox3Info: action<DetectionNotice>('FW20007'),
})

export const autoX3ReportApi = actions(shopServer, {
  getAutoX3ReportList: action.page<ListQuery, DetectionReport>('JC23001'),
  /** The server fetches new reports in the background. */
  getReportListAsync: action<void>('JC23002'),
  sendMsg: action<{ ID: string }>('JC23003'),
})
