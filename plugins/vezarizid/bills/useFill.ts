import { inject, type InjectionKey } from 'vue'
import type { Work } from './useCommands'

export const FILL: InjectionKey<(work: Work) => Promise<void>> = Symbol('fill')

/** The `fill` of the bill that a block stands on: no save can start while the block's lines are still on their way. */
export const useFill = () => inject(FILL, async (work) => void (await work()))
