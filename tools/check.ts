// Runs the checks of `npm run check` side by side, and prints what each has to say.
import { spawn } from 'node:child_process'

const CHECKS = [
  // What the apps ship is checked by itself, with each property and event of a component.
  'vue-tsc --noEmit -p tsconfig.browser.json',
  'vue-tsc --noEmit',
  'eslint . --cache',
  'prettier --check --cache --log-level warn .',
]

const run = (command: string) =>
  new Promise<boolean>((done) => {
    const check = spawn(command, { shell: true, stdio: ['ignore', 'pipe', 'pipe'] })
    let said = ''
    for (const stream of [check.stdout, check.stderr]) stream.on('data', (text) => (said += text))
    check.on('close', (code) => {
      if (said) console.log(`> ${command}\n${said}`)
      done(code === 0)
    })
  })

const passed = await Promise.all(CHECKS.map(run))
process.exitCode = passed.every(Boolean) ? 0 : 1
