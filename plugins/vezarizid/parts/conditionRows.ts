// The rows of advanced queries that ask for goods.
import { put } from '@shared/helpers/records'
import type { QueryCondition } from '@shared/server/listQuery'
import { type Condition, sends } from '@shared/ui/conditions/conditions'
import { equals, pickedOn } from '@shop/ui/conditions/rows'
import CategoryRow from './blocks/CategoryRow.vue'
import { categoryName, PART_CATEGORIES } from './categories'
import type { Category } from './records'
import { partScreens } from './routes'

/** Typed, or picked: a pick fills both code and name. */
export const partRow = (field: 'PartCode' | 'PartName', label: string) =>
  pickedOn(
    field,
    label,
    {
      screen: partScreens.partSelectorRadio,
      query: { paramName: 'selectPart' },
      typable: true,
      take: ({ PartCode, PartName }) => ({ PartCode, PartName }),
    },
    { placeholder: `请选择${label}` },
  )

/** A category, with those below it. */
export const partTypeRow = (type?: QueryCondition['t'], more?: Partial<Condition>) =>
  equals('PartTypeName', '商品类别', {
    control: CategoryRow,
    props: (con) => ({
      tree: PART_CATEGORIES,
      onChoose: (node: Category) => put(con, { PartTypeInnerCode: node.id, PartTypeName: categoryName(node) }),
    }),
    where: sends('PartTypeInnerCode', '_%', type),
    ...more,
  })
