import { addYear, formatDate } from '@shared/helpers/date'
import type { Period } from './records'

/** How far back the lists of inquiries reach. */
export const lastYear = (): Period => ({ beginDate: formatDate(addYear(new Date(), -1)), endDate: formatDate() })
