import { getCurrentScope, onScopeDispose } from 'vue'

/** Page-wide events and what each carries. */
export interface AppEvents {
  /** A purchase that a bill started with 随进随出 has been settled. */
  settleBuyInOut: {
    details: { PartID: string; PartCode: string; PartName: string; Unit: string; Amount: number; StorageID?: string }[]
    master: { ClientID: string; ClientName: string }
  }
  /** The fault library, after every fault that is adopted or dropped. */
  setFailure: { ID: string; FailureID: string }[] | undefined
  /** A node below the first level of a type tree. */
  chooseType: unknown
}

const channel = new EventTarget()

export const eventBus = {
  emit<Name extends keyof AppEvents>(name: Name, detail: AppEvents[Name]) {
    channel.dispatchEvent(new CustomEvent(name, { detail }))
  },

  /** A subscription made inside a component ends with that component. */
  on<Name extends keyof AppEvents>(name: Name, handle: (detail: AppEvents[Name]) => void) {
    const listener = (event: Event) => handle((event as CustomEvent).detail)
    const off = () => channel.removeEventListener(name, listener)
    channel.addEventListener(name, listener)
    if (getCurrentScope()) onScopeDispose(off)
    return off
  },
}
