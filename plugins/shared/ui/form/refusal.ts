import { onActivated, onBeforeUnmount, onDeactivated, onMounted } from 'vue'
import { toast } from '../toast'

type Listener = (field: string, reason: string) => void

/** Only those of the screen on top, none of the screens below it. */
const listeners = new Set<Listener>()

/** For forms that mark fields: the listener gets each field that a check has refused. */
export function onRefused(listener: Listener) {
  const listen = () => listeners.add(listener)
  const stop = () => listeners.delete(listener)
  onMounted(listen)
  onActivated(listen)
  onDeactivated(stop)
  onBeforeUnmount(stop)
}

/** Why a check says no, and the field that it is about. */
export type Fault = [reason: string, field?: string]

/** A check's "no", with its reason. The field that it is about is marked and comes into sight, wherever it stands. */
export function refuse(...[reason, field]: Fault): false {
  toast.info(reason)
  if (field) for (const tell of listeners) tell(field, reason)
  return false
}

/** Why something may not be done, in the user's words; nothing when it may. */
export type Objection = string | false | undefined

/** Refuses for the first objection that holds. Yes when there is none. */
export function passes(...objections: (Objection | Fault)[]) {
  const objection = objections.find((one) => !!one)
  return !objection || refuse(...(typeof objection === 'string' ? ([objection] as Fault) : objection))
}
