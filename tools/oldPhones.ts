/** The oldest web views that run the apps, as the bundlers name them. */
export const OLDEST_PHONES = ['chrome80', 'safari14']
