import { where } from '@shared/server/listQuery'
import { employer } from '@shared/session/operator'
import { storedList } from '@shared/session/storage'
import { daibanApi } from '../daibanApi'

export const AGENCY_ITEMS = 2680
export const ITEM_SEARCH = ['ItemCode, ItemName']

export const ofEmployer = () => (employer() ? [where('EntInnerCode', ': ', employer())] : [])

const daibanType = storedList<string>('daibanType')

export async function fetchClasses() {
  const classes = await daibanApi.getDaibanType()
  daibanType.set(classes)
  return classes
}

export const knownClasses = async () => daibanType.get() ?? fetchClasses()
