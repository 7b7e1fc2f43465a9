import type { Plugin } from 'postcss'

/** Refuses a gap between flex items, which Chrome 80 and iOS 14.0 leave out: `gap` is for grids, flex items have margins. */
export const noFlexGap = (): Plugin => ({
  postcssPlugin: 'no-flex-gap',
  Once(sheet) {
    sheet.walkRules((rule) => {
      const has = (name: RegExp, value: RegExp) =>
        rule.some((node) => node.type === 'decl' && name.test(node.prop) && value.test(node.value))
      if (has(/^display$/, /flex/) && has(/gap$/, /./))
        throw rule.error('The web views that we support lack `gap` in flex.')
    })
  },
})
