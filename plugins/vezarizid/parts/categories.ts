import { partApi } from './partApi'
import type { Category } from './records'
import { serviceItemApi } from './serviceItemApi'

export interface CategoryTree {
  title: string
  load(): Promise<Category[]>
}

export const PART_CATEGORIES: CategoryTree = { title: '商品类别', load: () => partApi.getPartTypeList() }
export const ITEM_CATEGORIES: CategoryTree = { title: '项目类别', load: () => serviceItemApi.getItemTypeList() }

/** A node's text is "code:name". */
export const categoryName = ({ text }: Pick<Category, 'text'>) => text.slice(text.indexOf(':') + 1)
export const categoryCode = ({ typecode, code }: Category) => typecode ?? code ?? ''
