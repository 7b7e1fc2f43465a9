/*
 * Describes the rows of the advanced query for point requests, and the single rows that other
 * queries can reuse. The rows work on one shared record of conditions: the chosen type decides
 * which items can be picked, so the item row reads the type and may reset its own value.
 */
import type { Condition, ConditionRecord } from '@shared/ui/conditions/conditions'
import { compared, contains, equals } from '@shared/ui/conditions/rows'
import { toast } from '@shared/ui/toast'
import { periodRows, personRow } from '../lists/conditions'
import type { ScoreItem } from './records'
import ScoreItemRow from './ScoreItemRow.vue'
import ScoreType from './ScoreType.vue'

export const typeRow = equals('ScoreType', '积分类型', { control: ScoreType })
export const pointsRow = compared('ScoreDetail', '积分值')
/**
 * A starting value for the operator that goes with `pointsRow`; its key is that row's field name
 * followed by `Operator`.
 */
export const MORE_THAN: ConditionRecord = { ScoreDetailOperator: '>' }

const itemRow = equals('ScoreItem', '积分项', {
  control: ScoreItemRow,
  // Once the items of a type have loaded, a chosen item that is not among them is cleared. Without
  // this, changing the type would leave a query for an item that the new type does not have.
  props: (con) => ({
    typeName: con.ScoreType,
    // Items are listed by type, so without a type the user is told to choose one first.
    mayOpen: () => con.ScoreType || toast.info('请先选择积分类型'),
    onLoaded: (items: ScoreItem[]) => items.some((item) => item.ScoreItem === con.ScoreItem) || (con.ScoreItem = ''),
  }),
})

/** In one's own list the applicant goes without saying. */
export const requestRows = (isSelf: boolean): Condition[] => [
  ...periodRows('CreateTime'),
  personRow('UserName', '得分人', '请选择或输入得分人'),
  ...(isSelf ? [] : [personRow('ApplyUser', '申请人', '请选择或输入申请人')]),
  typeRow,
  itemRow,
  pointsRow,
  contains('Remark', '具体描述'),
]
