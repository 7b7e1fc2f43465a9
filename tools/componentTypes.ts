// Writes `components.d.ts`: with it the type check and the editors know the tags that need no import.
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { basename } from 'node:path'
import { globSync } from 'tinyglobby'
import { kitModules } from './controlKit.ts'
import { LIBRARY } from './tags.js'

const FILE = 'components.d.ts'

const pascal = (tag: string) => tag.replace(/(?:^|-)(\w)/g, (_, letter: string) => letter.toUpperCase())

const library = globSync(LIBRARY).map((file) => [basename(file, '.vue'), `./${file}`, 'default'])

const kit = kitModules
  .filter((module) => !module.includes('/style/'))
  .map((module) => [`Van${pascal(basename(module))}`, module, pascal(basename(module))])

const templates = globSync('plugins/**/*.vue').map((file) => readFileSync(file, 'utf8'))
const icons = new Set(templates.flatMap((template) => template.match(/\bi-tabler-[\w-]+/g) ?? []))
const drawings = [...icons].map((tag) => [pascal(tag), `~icons/${tag.slice(2).replace('-', '/')}`, 'default'])

const types = [...library, ...kit, ...drawings].map(
  ([name, module, part]) => `    ${name}: (typeof import('${module}'))['${part}']`,
)
const text = `declare module 'vue' {
  export interface GlobalComponents {
${types.sort().join('\n')}
  }
}

export {}
`
if (!existsSync(FILE) || readFileSync(FILE, 'utf8') !== text) writeFileSync(FILE, text)
