/**
 * The version that the login page is given to show or send.
 */
export const appConfig = { appVersion: '1.10' } as const
