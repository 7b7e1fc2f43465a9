// Fails the check for a style variable that nobody defines: what it colours or measures would be left without a word.
import { readFileSync } from 'node:fs'
import { globSync } from 'tinyglobby'

const texts = globSync('{plugins,public}/**/*.{vue,css,ts}').map((file) => ({ file, text: readFileSync(file, 'utf8') }))
const defined = new Set(texts.flatMap(({ text }) => text.match(/--ot-[\w-]+(?=:)/g) ?? []))

for (const { file, text } of texts) {
  for (const { 0: variable, index } of text.matchAll(/--ot-\w[\w-]*/g)) {
    if (defined.has(variable)) continue
    console.error(`${file}:${text.slice(0, index).split('\n').length} Nobody defines ${variable}.`)
    process.exitCode = 1
  }
}
