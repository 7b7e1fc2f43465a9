export type { Handed, Query } from './query'
export { backTo, goBackPage, notBuilt, openScreen, replaceScreen, samePath, screenRoute } from './stack'
export { onPicked, onShown, useScreen } from './useScreen'
