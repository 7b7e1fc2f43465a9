export interface TreeNode {
  id: string | number
  text: string
  children?: this[]
}

/** A partner type, or with `field` one of the kinds of partner that are no type. */
export interface PartnerTypeNode extends TreeNode {
  field?: 'asent' | 'wuliu' | 'baoxian'
}

/** Depth first, each node before its children. */
export const flattenTree = <Node extends TreeNode>(nodes?: Node[] | null): Node[] =>
  (nodes ?? []).flatMap((node) => [node, ...flattenTree(node.children)])
