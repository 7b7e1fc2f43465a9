export interface TreeNode {
  id: string | number
  text: string
  children?: this[]
}

/** Depth first, each node before its children. */
export const flattenTree = <Node extends TreeNode>(nodes?: Node[] | null): Node[] =>
  (nodes ?? []).flatMap((node) => [node, ...flattenTree(node.children)])
