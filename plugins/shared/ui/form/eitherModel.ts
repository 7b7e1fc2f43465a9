import { getCurrentInstance } from 'vue'

/** For a control that takes a plain `v-model` as well as a named one: whichever of the two its caller bound. */
export const eitherModel = <Model>(name: string, named: Model, plain: Model) =>
  name in (getCurrentInstance()?.vnode.props ?? {}) ? named : plain
