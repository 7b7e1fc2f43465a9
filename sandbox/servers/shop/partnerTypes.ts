/*
 * Holds three trees of partner types, one for each TypeKind, and serves the roots of those that a
 * query selects.
 */
import type { TreeNode } from '../../../plugins/shared/ui/tree/tree'
import { matching } from '../../core/listQuery'
import { shopActions } from './server'

/** A type's id begins with its parent's. */
const type = (id: string, text: string, ...children: TreeNode[]): TreeNode => ({ id, text, children })

const TREES = [
  {
    TypeKind: 1,
    roots: [
      type('001', '个人客户'),
      type('002', '单位客户', type('002001', '车队', type('002001001', '网约车')), type('002002', '机关事业')),
      type('003', '同行汽修厂'),
    ],
  },
  {
    TypeKind: 2,
    roots: [
      type('101', '配件供应商', type('101001', '原厂件'), type('101002', '品牌件')),
      type('102', '油品供应商'),
      type('103', '轮胎供应商'),
    ],
  },
  {
    TypeKind: 3,
    roots: [type('201', '同城配送'), type('202', '快递快运'), type('203', '专线物流')],
  },
]

shopActions({
  // Conditions are tested on the wrapper, not on the nodes: TypeKind 2 returns the three supplier
  // roots with all their children.
  JC06003: (query) => matching(TREES, query).flatMap(({ roots }) => roots),
})
