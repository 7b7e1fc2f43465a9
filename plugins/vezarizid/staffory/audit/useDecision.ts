import { isOn } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { guardUnsaved } from '@shared/ui/form/guardUnsaved'
import type { BarAction } from '@shared/ui/frame/OtActionBar.vue'
import { toast } from '@shared/ui/toast'
import { computed, reactive, ref } from 'vue'
import { useLostAnswer } from '../forms/lostAnswer'
import type { StoredRecord } from '../forms/storedRecord'
import type { Audit } from './records'

interface Auditing<Whole> {
  record: StoredRecord<Whole>
  /** What the auditor decides upon, as the screen names and words it. Lists are sorted: a server may give any order. */
  seenIn(record: Whole): Record<string, string>
  /** The auditor has changed what was handed in. */
  isCorrected?(): boolean
  /** `status` 1 passes, 0 refuses. */
  check(status: 0 | 1, remark: string): Promise<unknown>
  sendBack(remark: string): Promise<unknown>
}

/** Longer texts are for the screen to show. */
const MOST_LETTERS = 20

function differencesOf(before: Record<string, string>, now: Record<string, string>) {
  const changed = Object.keys(now).filter((name) => now[name] !== before[name])
  return changed.map((name) => {
    const texts = [before[name] || '无', now[name] || '无']
    return texts.some(({ length }) => length > MOST_LETTERS) ? `${name}已修改` : `${name}：${texts.join(' → ')}`
  })
}

/** The auditor's side of a detail screen, which the query's `optType` "examine" turns on. */
export function useDecision<Whole extends Audit>(auditing: Auditing<Whole>) {
  const { record, seenIn, isCorrected = () => false, check, sendBack } = auditing
  const screen = useScreen<{ optType: string }>()
  const orUnknown = useLostAnswer()
  const isAuditor = screen.query.optType === 'examine'
  const remark = ref('')
  const isDue = computed(() => isAuditor && isOn(record.data?.IsCheck))
  guardUnsaved(() => isDue.value && (!!remark.value || isCorrected()))

  /** A decision names the record by its id alone. When it is no longer what the auditor saw, he decides again. */
  async function isAsSeen(leave: 'IsCheck' | 'IsReject') {
    const now = await record.read()
    const differences = differencesOf(seenIn(record.data!), seenIn(now))
    if (!differences.length && isOn(now[leave])) return true
    record.data = now
    // Who passed a report with corrections, and got no answer, must not read them as somebody else's.
    const news = isOn(now[leave])
      ? ['内容刚刚被修改，请核对后再操作。', ...differences]
      : ['审核进度已变化，请查看审核流程。']
    await dialog.alert(news.join('\n'), '尚未操作')
    return false
  }

  const decision = (
    text: string,
    type: BarAction['type'],
    leave: 'IsCheck' | 'IsReject',
    send: () => Promise<unknown>,
  ): BarAction => ({
    text,
    type,
    async onClick() {
      if (!(await dialog.confirm(`您确定要${text}吗？`, { title: '提示' })) || !(await isAsSeen(leave))) return
      await orUnknown(send())
      toast.info('操作成功！')
      await screen.handBack({ reload: true })
    },
  })
  const refuse = decision('拒绝', 'warning', 'IsCheck', () => check(0, remark.value))
  const pass = decision('通过', 'primary', 'IsCheck', () => check(1, remark.value))
  const reject = decision('驳回', 'warning', 'IsReject', () => sendBack(remark.value))

  const actions = computed(() => [
    ...(isDue.value ? [refuse, pass] : []),
    ...(isOn(record.data?.IsReject) ? [reject] : []),
  ])
  return reactive({ isAuditor, isDue, remark, actions })
}
