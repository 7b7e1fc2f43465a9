import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { guardUnsaved } from '@shared/ui/form/guardUnsaved'
import type { BarAction } from '@shared/ui/frame/OtActionBar.vue'
import { toast } from '@shared/ui/toast'
import { computed, reactive, ref } from 'vue'
import { useLostAnswer } from '../forms/lostAnswer'
import type { Audit } from './records'

interface Auditing {
  audit(): Audit | undefined
  /** The auditor has changed what was handed in. */
  isCorrected?(): boolean
  /** `status` 1 passes, 0 refuses. */
  check(status: 0 | 1, remark: string): Promise<unknown>
  sendBack(remark: string): Promise<unknown>
}

/** The auditor's side of a detail screen, which the query's `optType` "examine" turns on. */
export function useDecision({ audit, isCorrected = () => false, check, sendBack }: Auditing) {
  const screen = useScreen<{ optType: string }>()
  const orUnknown = useLostAnswer()
  const isAuditor = screen.query.optType === 'examine'
  const remark = ref('')
  const isDue = computed(() => isAuditor && isOn(audit()?.IsCheck))
  guardUnsaved(() => isDue.value && (!!remark.value || isCorrected()))

  const decision = (text: string, type: BarAction['type'], send: () => Promise<unknown>): BarAction => ({
    text,
    type,
    async onClick() {
      if (!(await dialog.confirm(`您确定要${text}吗？`, { title: '提示' }))) return
      await orUnknown(send())
      toast.info('操作成功！')
      await screen.handBack({ reload: true })
    },
  })
  const refuse = decision('拒绝', 'warning', () => check(0, remark.value))
  const pass = decision('通过', 'primary', () => check(1, remark.value))
  const reject = decision('驳回', 'warning', () => sendBack(remark.value))

  const actions = computed(() => [...(isDue.value ? [refuse, pass] : []), ...(isOn(audit()?.IsReject) ? [reject] : [])])
  return reactive({ isAuditor, isDue, remark, actions })
}
