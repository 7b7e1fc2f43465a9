import { shopServerBase } from '../../server/shopServer'

/** Where a stored picture is fetched from: a full address as it is, a path from the shop server. */
export function pictureAddress(path?: string | null): string {
  if (!path) return ''
  return /http|^data:/.test(path) ? path : shopServerBase() + path
}

export function fileTypeOf(address: string) {
  if (address.startsWith('data:')) return 'image'
  if (/pdf$/i.test(address)) return 'pdf'
  return /xls[xm]?$/i.test(address) ? 'excel' : 'image'
}
