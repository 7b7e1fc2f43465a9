import { stored } from '@shared/session/stored'

/** Only the new-energy edition ties tools to service bills, and has pictures of them. */
export const tiesToolsToBills = () => stored.ProductVersion.get() === 'garviomrev'
