import { useLoad } from '@shared/helpers/async'
import { useDraft, type Terms } from '@shared/helpers/draft'
import { useScreen } from '@shared/screens'
import { dialog } from '@shared/ui/dialog'
import { guardUnsaved } from '@shared/ui/form/guardUnsaved'
import { toast } from '@shared/ui/toast'
import { computed, toRef } from 'vue'
import { useLostAnswer } from './lostAnswer'

/**
 * New records whose editor was left before their answer came. The list below does not show them yet, so the user may enter
 * them once more.
 */
const unheard = new Map<string, Promise<unknown>>()

async function isRepeat(text: string) {
  const hasArrived = await unheard.get(text)?.then(
    () => true,
    () => false,
  )
  unheard.delete(text)
  return hasArrived && !(await dialog.confirm('刚才已提交过相同的内容，确定要再提交一次吗？'))
}

/** What an editor holds. Give `loader` to the screen: then nothing shows, and nothing is saved, before it has loaded. */
export function useWorkingCopy<Whole>(blank: Whole, load?: () => Promise<Whole>, terms?: Terms<Whole>) {
  const screen = useScreen()
  const orUnknown = useLostAnswer()
  let send: (record: Whole) => Promise<unknown>
  const draft = useDraft(blank, { ...terms, fetch: () => load!(), store: (record) => send(record) })
  const loader = load && useLoad(() => draft.load(''))
  guardUnsaved(() => draft.isChanged)

  async function submit(save: (record: Whole) => Promise<unknown>, success = '提交成功') {
    const text = JSON.stringify(draft.record)
    if (!load && (await isRepeat(text))) return screen.handBack({ reload: true })
    send = save
    const saved = draft.save()
    unheard.set(text, saved)
    await orUnknown(saved).finally(() => screen.isTop() && unheard.delete(text))
    toast.succeed(success)
    await screen.handBack({ reload: true })
  }
  return {
    record: toRef(draft, 'record'),
    loader,
    isReady: computed(() => !loader || loader.state === 'ready'),
    preset: draft.preset,
    submit,
  }
}

/** The record that the query's `ID` names, or a blank one. */
export function useEditedRecord<Whole>(blank: Whole, load: (ID: string) => Promise<Whole>, terms?: Terms<Whole>) {
  const { ID } = useScreen<{ ID: string }>().query
  return { ID, ...useWorkingCopy(blank, ID ? () => load(ID) : undefined, terms) }
}
