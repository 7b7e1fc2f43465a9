import dayjs from 'dayjs'

/** Fills each "X" of the pattern with a random hexadecimal digit. */
const randomised = (pattern: string) => pattern.replace(/X/g, () => Math.floor(Math.random() * 16).toString(16))

/** The id of a new record. */
export const newGuid = () => dayjs().format('YYYYMMDD-HHmm-ss') + randomised('XX-XXXX-XXXX-XXXXXXXX')

/** The identity of a new device. */
export const uniqID = () => dayjs().format('YYYYMMDD-HHmmss') + randomised('-XXXX-XXXX')
