const NAMES = [
  ...['PartID', 'PartCode', 'PartName', 'PartNameSpell', 'PartAttr', 'BarCode', 'Unit', 'BaseUnit'],
  ...['PartTypeInnerCode', 'PartTypeCode', 'PartTypeName', 'BrandCode', 'BrandModel', 'BrandSeries'],
  ...['PackingSpec', 'Quality', 'OriginalCode', 'ReplaceCode', 'CarType', 'CommonCarType'],
]
/** What a line that moves goods keeps besides. */
export const MOVED = ['CarTypeSpell', ...Array.from({ length: 10 }, (_, index) => `PartUserDefine${index + 1}`)]

type PartTexts = Record<'PartID' | 'PartCode' | 'PartName' | 'PartBrand' | 'PartSpec' | 'Unit' | 'BaseUnit', string>

/** What a line keeps of its part, from whichever record names the part. */
export function partTexts(record: object, more: string[] = []) {
  const given = record as Record<string, string | undefined>
  return {
    ...Object.fromEntries([...NAMES, ...more].map((name) => [name, given[name] ?? ''])),
    PartBrand: given.PartBrand || given.Brand || '',
    PartSpec: given.PartSpec || given.Spec || '',
  } as PartTexts
}
