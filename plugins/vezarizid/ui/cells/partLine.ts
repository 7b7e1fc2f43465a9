import { NumberFixed, Precision } from '@shared/helpers/numbers'
import { isOn } from '@shared/helpers/records'
import { action, actions } from '@shared/server/actions'
import { reportUncaught } from '@shared/server/failure'
import { shopServer } from '@shared/server/shopServer'
import { shallowRef } from 'vue'

/** How the company wants one field of a part shown. */
export interface PartKey {
  FieldName: string
  Title?: string
  BgColor?: string
  FontColor?: string
  FontWeight?: boolean
  FontLineBreak?: boolean
  RowNo: number
}

type Figure = number | string

export interface PartLine {
  PartID?: string
  Pic?: string
  PartName?: string
  FlagFalse?: Figure
  PartCode?: string
  PartBrand?: string
  CarType?: string
  TaxInPrice?: Figure
  TaxInMoney?: Figure
  Amount?: Figure
  Unit?: string
  /** 0: the card holds a counted amount. */
  FlagNoLimit?: Figure | boolean
  CostPrice?: Figure
  CostMoney?: Figure
  StorageName?: string
  GetPartEmpName?: string
  Agio?: Figure
  DetailRemark?: string
}

/** The cost of one of the line's own units: `CostPrice` is that of a single bottle, also where the line counts boxes. */
export const unitCost = ({ Amount, CostMoney, CostPrice }: PartLine) =>
  Number(Amount) ? NumberFixed(Number(CostMoney) / Number(Amount), Precision.price) || CostPrice : CostPrice

export const partCellApi = actions(shopServer, {
  getPartKeysList: action.list<void, PartKey>('JC10024'),
  getPartPic: action.list<{ PartID?: string }, { Pic: string }>('TY01006'),
})

export const inKeyOrder = (keys: PartKey[]) =>
  [...keys]
    .sort((a, b) => a.RowNo - b.RowNo)
    .map((key, index) => ({
      ...key,
      FontWeight: isOn(key.FontWeight),
      FontLineBreak: isOn(key.FontLineBreak) && index < keys.length - 1,
    }))

/** A composable, despite its name, for a screen that lists part lines: give `partKeys` to each cell as `list`. */
export function partDetailCellMixin() {
  const partKeys = shallowRef<PartKey[]>([])
  partCellApi.getPartKeysList().then((keys) => (partKeys.value = inKeyOrder(keys)), reportUncaught)
  return { partKeys }
}

export function partChips(part: object, keys: PartKey[]) {
  const fields = part as Record<string, unknown>
  return keys
    .filter(({ FieldName }) => fields[FieldName])
    .map((key) => {
      const value = (key.FieldName === 'ClientName' && fields.GYSName) || fields[key.FieldName]
      return { ...key, text: `${key.Title ?? ''}${value}` }
    })
}
