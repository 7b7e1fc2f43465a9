export const appConfig = {
  appVersion: '4.56',
  /** Part of the names of the saved menu arrangements: a new one starts every operator from the defaults. */
  menuDetailListVersion: '3.57',
  /** The build variant; "vuzevud" offers the regional traceability platform. */
  platformMould: '' as string,
} as const
