import { icons } from '@iconify-json/tabler'
import { basename } from 'node:path'
import { globSync } from 'tinyglobby'

/** The components of the library and of the apps' own `ui` folders, which a template uses without an import. */
export const LIBRARY = 'plugins/{{shared,vezarizid,vezarizid/staffory}/ui,spare}/**/{Ot*,RightMask,UnitSelect}.vue'

const library = globSync(LIBRARY).map((file) => basename(file, '.vue'))
const kit = globSync('*/style/index.mjs', { cwd: 'node_modules/vant/es' }).map((style) => style.split('/')[0])

/** Patterns for all tags that need no import. */
export const freeTags = [
  `^(${library.join('|')})$`,
  `^van-(${kit.join('|')})$`,
  `^i-tabler-(${Object.keys({ ...icons.icons, ...icons.aliases }).join('|')})$`,
]
