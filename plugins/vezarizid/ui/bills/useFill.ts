import { inject, type InjectionKey } from 'vue'

type Fill = <Answer>(work: () => Answer | Promise<Answer>) => Promise<Answer>

export const FILL: InjectionKey<Fill> = Symbol('fill')

/** The `fill` of the bill that a block stands on: nothing is typed or saved while what the block brings is still on its way. */
export const useFill = () => inject(FILL, async (work) => work())
