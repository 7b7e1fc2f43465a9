import { reactive, type Ref, ref, shallowRef } from 'vue'
import { Overtaken, reportUncaught } from '../server/failure'

export const delay = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds))

/** Resolves once the browser has painted what stands on the page now. */
export const painted = () =>
  new Promise<void>((resolve) => requestAnimationFrame(() => requestAnimationFrame(() => resolve())))

/**
 * Lets only the newest call answer. An overtaken call rejects with `Overtaken`, which ends whatever awaits it
 * without a word. `cancel` overtakes the running call without starting another.
 */
export function latest<Args extends unknown[], Result>(ask: (...args: Args) => Promise<Result>) {
  let newest = 0
  const call = (...args: Args) => {
    const turn = ++newest
    return ask(...args).finally(() => {
      if (turn !== newest) throw new Overtaken()
    })
  }
  return Object.assign(call, { cancel: () => void newest++ })
}

/** Runs calls one after the other, also after one has failed. For totals, where the last call must win. */
export function queue() {
  let last: Promise<unknown> = Promise.resolve()
  return <Result>(call: () => Promise<Result>) => {
    const result = last.then(call)
    last = result.catch(() => {})
    return result
  }
}

/** For buttons that change something: further calls are ignored while `busy`, which is their `aria-disabled`. */
export function useTask<Args extends unknown[]>(work: (...args: Args) => Promise<unknown>) {
  const busy = ref(false)
  async function run(...args: Args) {
    if (busy.value) return
    busy.value = true
    try {
      await work(...args)
    } finally {
      busy.value = false
    }
  }
  return reactive({ run, busy })
}

export type LoadState = 'loading' | 'ready' | 'failed'

export interface Loader {
  state: LoadState
  reload(): Promise<void>
}

export interface Loaded<T> extends Loader {
  data: T | undefined
  /** As `reload`, but hides the old data first: for a new question, such as another period. */
  restart(): Promise<void>
}

/**
 * Loads what a screen shows, at once unless `lazy`. Given to `ot-screen`, it also gives the loading and failed looks.
 * Loaded data stays on the screen during a reload, and after one that failed.
 */
export function useLoad<T>(ask: () => Promise<T>, { lazy = false } = {}): Loaded<T> {
  const data = ref() as Ref<T | undefined>
  const state = shallowRef<LoadState>('loading')
  const askLatest = latest(ask)
  async function reload() {
    if (state.value === 'failed') state.value = 'loading'
    try {
      data.value = await askLatest()
      state.value = 'ready'
    } catch (error) {
      if (error instanceof Overtaken) return
      if (state.value !== 'ready') state.value = 'failed'
      reportUncaught(error)
    }
  }
  function restart() {
    state.value = 'loading'
    return reload()
  }

  if (!lazy) reload()
  return reactive({ data, state, reload, restart }) as Loaded<T>
}
