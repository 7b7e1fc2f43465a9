import type { InjectionKey } from 'vue'

/** A list gives it to its date bar and its choosers, so that a choice loads it anew also when it has stayed the same. */
export const LOAD_ANEW: InjectionKey<() => void> = Symbol('LOAD_ANEW')
