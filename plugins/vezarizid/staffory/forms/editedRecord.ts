import { useLoad } from '@shared/helpers/async'
import { useDraft, type Terms } from '@shared/helpers/draft'
import { useScreen } from '@shared/screens'
import { guardUnsaved } from '@shared/ui/form/guardUnsaved'
import { toast } from '@shared/ui/toast'
import { computed, toRef } from 'vue'
import { useLostAnswer } from './lostAnswer'

/** What an editor holds. Give `loader` to the screen: then nothing shows, and nothing is saved, before it has loaded. */
export function useWorkingCopy<Whole>(blank: Whole, load?: () => Promise<Whole>, terms?: Terms<Whole>) {
  const screen = useScreen()
  const orUnknown = useLostAnswer()
  let send: (record: Whole) => Promise<unknown>
  const draft = useDraft(blank, { ...terms, fetch: () => load!(), store: (record) => send(record) })
  const loader = load && useLoad(() => draft.load(''))
  guardUnsaved(() => draft.isChanged)

  async function submit(save: (record: Whole) => Promise<unknown>, success = '提交成功') {
    send = save
    await orUnknown(draft.save())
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
