import { onScopeDispose } from 'vue'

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

  /** A subscription ends with the component that makes it. */
  on<Name extends keyof AppEvents>(name: Name, handle: (detail: AppEvents[Name]) => void) {
    const listener = (event: Event) => handle((event as CustomEvent).detail)
    channel.addEventListener(name, listener)
    onScopeDispose(() => channel.removeEventListener(name, listener))
  },
}
