import { showPopup } from '@shared/ui/frame/showPopup'
import ExamineRecords from './ExamineRecords.vue'
import type { ApprovedHead } from './records'
import { isApprovalOn } from './standing'

/** The action "审核记录", to be spread into a bar or a menu: none where the bill's type needs no approval. */
export const approvalRecords = (head?: Pick<ApprovedHead, 'ID'> & Partial<ApprovedHead>, type = head?.BillType) =>
  head && isApprovalOn(type)
    ? [{ text: '审核记录', plain: true, onClick: () => showPopup(ExamineRecords, { billId: head.ID }) }]
    : []
