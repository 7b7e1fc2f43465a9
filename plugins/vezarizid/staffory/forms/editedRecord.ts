import { useLoad } from '@shared/helpers/async'
import { useScreen } from '@shared/screens'
import { toast } from '@shared/ui/toast'
import { computed, type Ref, ref } from 'vue'

/** What an editor holds. Give `loader` to the screen: then nothing shows, and nothing is saved, before it has loaded. */
export function useWorkingCopy<Whole>(blank: Whole, load?: () => Promise<Whole>) {
  const screen = useScreen()
  const record = ref(blank) as Ref<Whole>
  const loader = load && useLoad(async () => (record.value = await load()))

  async function submit(save: (record: Whole) => Promise<unknown>, success = '提交成功') {
    await save(record.value)
    toast.succeed(success)
    await screen.handBack({ reload: true })
  }
  return { record, loader, isReady: computed(() => !loader || loader.state === 'ready'), submit }
}

/** The record that the query's `ID` names, or a blank one. */
export function useEditedRecord<Whole>(blank: Whole, load: (ID: string) => Promise<Whole>) {
  const { ID } = useScreen<{ ID: string }>().query
  return { ID, ...useWorkingCopy(blank, ID ? () => load(ID) : undefined) }
}
