/*
 * Turns search text into list conditions and looks a part up by its scanned bar code. The
 * constants are comma-separated column lists; `allWords` passes such a list to `ifSet` once per
 * word, so two words give separate conditions.
 */
import { nativeBridge } from '@shared/host/nativeBridge'
import { ifSet, type ListQuery, type Page, where } from '@shared/server/listQuery'
import { toast } from '@shared/ui/toast'

export const PART_SEARCH =
  'PartName, PartNameSpell, PartCode, Brand, Spec, CarType, OriginalCode,BrandSpell,CarTypeSpell'
export const PART_SEARCH_HINT = '名称/编码/品牌/车型/规格/原厂'
export const ITEM_SEARCH = 'ItemName, ItemNameSpell, ItemCode'
export const ITEM_SEARCH_HINT = '项目名称/编码'

/** Every word must be found in one of the fields. */
export const allWords = (fields: string, text: string) => text.split(' ').flatMap((word) => ifSet(fields, '%_%', word))

export const containing = <Field extends string>(record: Partial<Record<Field, string>>, ...fields: Field[]) =>
  fields.flatMap((field) => ifSet(field, '%_%', record[field]))

/** Scans a bar code, and takes the first part that has it. */
export async function scanPart<Row>(list: (query: ListQuery) => Promise<Page<Row>>, take: (part: Row) => unknown) {
  const code = await nativeBridge.ScanCode()
  // A scan that yields no code ends silently; the toast is kept for a code that no part has.
  if (!code) return
  const { rows } = await list({ pageNumber: 1, pageIndex: 1, pageSize: 10, param: [where('BarCode', '=', code)] })
  if (rows[0]) await take(rows[0])
  else toast.info('条码不存在')
}
