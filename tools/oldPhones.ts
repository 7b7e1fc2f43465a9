import { readFileSync } from 'node:fs'
import { type Declaration, parse as parseStyles, type Plugin as StylePlugin, type Rule } from 'postcss'
import type { Plugin } from 'vite'
import { parse as parseComponent } from 'vue/compiler-sfc'

/** The oldest web views that we support, as the bundler names them. */
export const OLDEST_PHONES = ['chrome80', 'safari14']

const GAP_IN_FLEX = 'The web views that we support lack `gap` in flex: use margins.'
const TWO_OVERFLOWS =
  'Some web views that we support read only one value of `overflow`: use `overflow-x` and `overflow-y`.'
const GRID_BUTTON = 'The web views that we support cannot make a button a grid: use flex, or a grid within the button.'

function layoutOf(rule: Rule) {
  const declared = rule.nodes.filter((node): node is Declaration => node.type === 'decl')
  const display = declared.find(({ prop }) => prop === 'display')?.value ?? ''
  return { display, hasGap: declared.some(({ prop }) => prop.endsWith('gap')) }
}

/** Refuses a gap between flex items, and two values of `overflow`, in any style sheet, the control kit's too. */
export const oldPhoneStyles = (): StylePlugin => ({
  postcssPlugin: 'old-phone-styles',
  Once(sheet) {
    sheet.walkDecls('overflow', (declaration) => {
      if (declaration.value.includes(' ')) throw declaration.error(TWO_OVERFLOWS)
    })
    sheet.walkRules((rule) => {
      const { display, hasGap } = layoutOf(rule)
      if (display.includes('flex') && hasGap) throw rule.error(GAP_IN_FLEX)
    })
  },
})

/** The layout that each rule gives, with the tag and the `.classes` that an element needs for it. */
function layoutsOf(styles: string) {
  const layouts: ({ names: string[] } & ReturnType<typeof layoutOf>)[] = []
  parseStyles(styles).walkRules((rule) => {
    for (const selector of rule.selectors) {
      const target = selector
        .replace(/:[\w-]+\(.*?\)|\[.*?\]/g, '')
        .split(/[\s>+~]+/)
        .at(-1)!
      const names = target.replace(/:.*/, '').match(/\.?[\w-]+/g)
      if (names && !target.includes('::')) layouts.push({ names, ...layoutOf(rule) })
    }
  })
  return layouts
}

const shared = layoutsOf(readFileSync('plugins/shared/ui/styles/base.css', 'utf8'))

type Component = ReturnType<typeof parseComponent>['descriptor']
type Node = NonNullable<NonNullable<Component['template']>['ast']>['children'][number]

/** The tag and the `.classes` that an element may have; of an expression, every word counts. */
function namesOf(element: Extract<Node, { tag: string }>) {
  const names = [element.tag]
  for (const { loc } of element.props) {
    const [, name, value = ''] = loc.source.match(/^:?(class|is)=([^]*)/) ?? []
    if (name) names.push(...(value.match(/[\w-]+/g) ?? []).map((word) => (name === 'class' ? `.${word}` : word)))
  }
  return names
}

/** Refuses a button that is a grid, and elements whose classes together make a gap between flex items. */
export const oldPhoneLayouts = (): Plugin => ({
  name: 'old-phone-layouts',
  enforce: 'pre',
  transform: {
    filter: { id: /\.vue$/ },
    handler(code) {
      const { template, styles } = parseComponent(code).descriptor
      const layouts = [...shared, ...styles.flatMap(({ content }) => layoutsOf(content))]

      const check = (node: Node) => {
        if (!('tag' in node)) return
        const names = namesOf(node)
        const own = layouts.filter((layout) => layout.names.every((name) => names.includes(name)))
        const has = (display: string) => own.some((layout) => layout.display.includes(display))
        if (names.includes('button') && has('grid')) this.error(GRID_BUTTON, node.loc.start.offset)
        if (has('flex') && own.some(({ hasGap }) => hasGap)) this.error(GAP_IN_FLEX, node.loc.start.offset)
        node.children.forEach(check)
      }
      template?.ast?.children.forEach(check)
    },
  },
})
