import { createPinia } from 'pinia'

/** A page has one of each store, so they are made once and imported ready to use. */
export const pinia = createPinia()
