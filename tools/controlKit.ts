import { icons } from '@iconify-json/tabler'
import { parse, type Plugin } from 'postcss'
import { globSync } from 'tinyglobby'
import type { ComponentResolverFunction } from 'unplugin-vue-components'

/** Lets `van-` tags stand without an import; each brings its own styles only. */
export const kitResolver: ComponentResolverFunction = (tag) => {
  if (!tag.startsWith('Van')) return
  const name = tag.slice(3)
  const folder = name.replace(/\B[A-Z]/g, '-$&').toLowerCase()
  return { name, from: `vant/es/${folder}`, sideEffects: `vant/es/${folder}/style/index.mjs` }
}

/** All that `kitResolver` may ask for, so that the development server prepares it once. */
export const kitModules = globSync('*/style/index.mjs', { cwd: 'node_modules/vant/es' }).flatMap((style) => [
  `vant/es/${style.split('/')[0]}`,
  `vant/es/${style}`,
])

/** The icons that the kit draws by itself, and the drawing that each gets. */
const DRAWINGS = {
  arrow: 'chevron-right',
  'arrow-left': 'chevron-left',
  'arrow-up': 'chevron-up',
  'arrow-down': 'chevron-down',
  clear: 'circle-x-filled',
  cross: 'x',
  fail: 'exclamation-circle',
  photo: 'photo',
  'photo-fail': 'photo-off',
  search: 'search',
  success: 'check',
}

function mask(drawing: string) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">${icons.icons[drawing]?.body}</svg>`
  const value = `url("data:image/svg+xml,${svg.replaceAll('"', "'")}") center / contain no-repeat`
  return `content: ''; background: currentColor; -webkit-mask: ${value}`
}

/** Swaps the kit's 30 KB icon font for the few SVG drawings that it needs. */
export const kitIcons = (): Plugin => ({
  postcssPlugin: 'kit-icons',
  Once(sheet) {
    if (!sheet.source?.input.file?.includes('vant/es/icon/')) return
    sheet.walkAtRules('font-face', (rule) => void rule.remove())
    sheet.walkRules(/^\.van-icon-.+:before$/, (rule) => void rule.remove())
    const drawn = Object.entries(DRAWINGS).map(([name, drawing]) => `.van-icon-${name}:before { ${mask(drawing)} }`)
    const rules = ['.van-icon:before { width: 1em; height: 1em; vertical-align: -0.14em }', ...drawn]
    sheet.append(parse(rules.join('\n'), { from: sheet.source.input.file }))
  },
})
