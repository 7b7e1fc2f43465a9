import { statSync } from 'node:fs'
import { globSync } from 'tinyglobby'

const changedAt = (file: string) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0

const sources = globSync(['{plugins,public,tools}/**', 'test.html', 'vite.config.ts', 'package-lock.json'])
const builtAt = changedAt('dist/plugins/vezarizid/index.html')

if (sources.some((file) => changedAt(file) > builtAt)) {
  console.log('Building the apps…')
  const { build } = await import('vite')
  await build({ logLevel: 'warn' })
}
