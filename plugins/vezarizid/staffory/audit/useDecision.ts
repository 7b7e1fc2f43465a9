import type { Loaded } from '@shared/helpers/async'
import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import type { BarAction } from '@shared/ui/frame/OtActionBar.vue'
import { toast } from '@shared/ui/toast'
import { computed, reactive, ref } from 'vue'
import type { Audit } from './records'

interface Auditing {
  record: Loaded<Audit>
  /** `status` 1 passes, 0 refuses. */
  check(status: 0 | 1, remark: string): Promise<unknown>
  sendBack(remark: string): Promise<unknown>
}

/** The auditor's side of a detail screen, which the query's `optType` "examine" turns on. */
export function useDecision({ record, check, sendBack }: Auditing) {
  const screen = useScreen<{ optType: string }>()
  const isAuditor = screen.query.optType === 'examine'
  const remark = ref('')
  const isDue = computed(() => isAuditor && isOn(record.data?.IsCheck))

  const decision = (text: string, type: BarAction['type'], send: () => Promise<unknown>): BarAction => ({
    text,
    type,
    async onClick() {
      if (!(await dialog.confirm(`您确定要${text}吗？`, { title: '提示' }))) return
      await send()
      toast.info('操作成功！')
      await screen.handBack({ reload: true })
    },
  })
  const refuse = decision('拒绝', 'warning', () => check(0, remark.value))
  const pass = decision('通过', 'primary', () => check(1, remark.value))
  const reject = decision('驳回', 'warning', () => sendBack(remark.value))

  const actions = computed(() => [
    ...(isDue.value ? [refuse, pass] : []),
    ...(isOn(record.data?.IsReject) ? [reject] : []),
  ])
  return reactive({ isAuditor, isDue, remark, actions })
}
