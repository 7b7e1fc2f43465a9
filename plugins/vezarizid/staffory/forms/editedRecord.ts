import { useLoad } from '@shared/helpers/async'
import { clone } from '@shared/helpers/records'
import { useScreen } from '@shared/screens'
import { guardUnsaved } from '@shared/ui/form/guardUnsaved'
import { toast } from '@shared/ui/toast'
import { computed, ref, type Ref } from 'vue'
import { useLostAnswer } from './lostAnswer'

/** An amount that is only touched turns from 0, or nothing, into "0.00". */
function asFigure(_key: string, value: unknown) {
  if (value && typeof value === 'object') return value
  const figure = Number(value ?? 0)
  return Number.isNaN(figure) ? value : figure || undefined
}

/** Whether two records hold the same texts and figures, however the figures are written. */
export const sameValues = (a: unknown, b: unknown) => JSON.stringify(a, asFigure) === JSON.stringify(b, asFigure)

/** What an editor holds. Give `loader` to the screen: then nothing shows, and nothing is saved, before it has loaded. */
export function useWorkingCopy<Whole>(blank: Whole, load?: () => Promise<Whole>) {
  const screen = useScreen()
  const orUnknown = useLostAnswer()
  const record = ref(blank) as Ref<Whole>
  let base = clone(blank)
  const loader = load && useLoad(async () => void (base = clone((record.value = await load()))))
  guardUnsaved(() => !sameValues(record.value, base))

  /** For what the screen fills in by itself, which is no reason to ask before leaving. */
  function preset(change: (record: Whole) => unknown) {
    change(record.value)
    change(base)
    base = clone(base)
  }

  async function submit(save: (record: Whole) => Promise<unknown>, success = '提交成功') {
    await orUnknown(save(record.value))
    toast.succeed(success)
    await screen.handBack({ reload: true })
  }
  return { record, loader, isReady: computed(() => !loader || loader.state === 'ready'), preset, submit }
}

/** The record that the query's `ID` names, or a blank one. */
export function useEditedRecord<Whole>(blank: Whole, load: (ID: string) => Promise<Whole>) {
  const { ID } = useScreen<{ ID: string }>().query
  return { ID, ...useWorkingCopy(blank, ID ? () => load(ID) : undefined) }
}
