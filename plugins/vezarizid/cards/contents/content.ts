type Names = `${'Item' | 'Part' | 'Package'}${'Name' | 'Code'}` | `${'Item' | 'Part'}TypeName` | 'EndDate' | 'Remark'

/** An item, a part or a package, on a card or on a card bill. */
export interface AnyContent extends Partial<Record<Names, string>> {
  ID: string
  Amount?: number
  TaxInPrice: number | string
  TaxInMoney: number | string
  FlagNoLimit?: number | boolean
}

/** Empty on a line that stands for any item or part of its category. */
export const nameOf = ({ ItemName, PartName, PackageName }: AnyContent) => ItemName || PartName || PackageName || ''
export const codeOf = ({ ItemCode, PartCode, PackageCode }: AnyContent) => ItemCode || PartCode || PackageCode || ''
export const categoryOf = ({ ItemTypeName, PartTypeName }: AnyContent) => ItemTypeName || PartTypeName || ''
