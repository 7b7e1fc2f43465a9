import { words } from '@shared/helpers/words'
import { loginApi } from '@shared/server/shopApi'
import type { Warehouse } from '@shared/session/records'
import { type PickerQuery, pickerScreen } from '@shared/ui/pickers/picker'
import { flattenTree, type TreeNode } from '@shared/ui/tree/tree'
import CheckPicker from './CheckPicker.vue'
import { areaApi, companyApi } from './pickerApi'
import type { CheckTable } from './tables'

export interface CheckQuery extends PickerQuery {
  /** Anything but 0 allows one check only. */
  num?: number | string
  /** "all": also the companies that are not open to the operator. */
  type?: string
}

export type LabelledNode = Omit<TreeNode, 'children'> & { label: string }

const checkPicker = <Row>(tableFor: (query: CheckQuery) => Omit<CheckTable<Row>, 'handsBack'>) =>
  pickerScreen<CheckQuery>(CheckPicker, (query) => ({ ...tableFor(query), handsBack: true }))

/** A node's text is its code and its name, with a colon between them. */
const labelled = (nodes: TreeNode[], colon: string): LabelledNode[] =>
  nodes.map((node) => ({ ...node, label: node.text?.split(colon).slice(1).join(colon) ?? '' }))

const nodeTexts = {
  label: ({ label }: LabelledNode) => label,
  searched: ({ text }: LabelledNode) => [text],
}

export const companyTreePicker = checkPicker<LabelledNode>(({ num, type }) => ({
  title: '公司信息',
  placeholder: '公司名称',
  async load() {
    const offered = flattenTree(await companyApi.getCompanyList()).filter(
      ({ auth }) => type === 'all' || Number(auth) === 1,
    )
    return labelled(offered, '：')
  },
  ...nodeTexts,
  atMostOne: !!Number(num),
  // Openers take an empty list for "no company", so only a confirmed one may carry their tag.
  unanswered: { company: [], paramName: '' },
  answer: (company) => ({ company }),
}))

export const areaPicker = checkPicker<LabelledNode>(() => ({
  title: '区域信息',
  placeholder: '区域名称',
  load: async () => labelled(flattenTree(await areaApi.getAreaList()), ':'),
  ...nodeTexts,
  unanswered: { area: [] },
  answer: (area) => ({ area }),
}))

export const storagePicker = checkPicker<Warehouse>(({ EntInnerCode }) => ({
  title: '仓库信息',
  placeholder: '输入名称/编码搜索',
  load: () => loginApi.getSearchStorageList(EntInnerCode ? { EntInnerCode } : {}),
  label: ({ StorageName, StorageCode }) => words`${StorageName}（${StorageCode}）`,
  searched: ({ StorageName, StorageCode }) => [StorageName, StorageCode],
  dropsHidden: true,
  unanswered: { Storage: [] },
  answer: (Storage) => ({ Storage }),
}))
