// Runs before anything is installed, hence plain JavaScript. With --browser it also sees to a Chromium for the journeys.
import { execSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { systemChromium } from './chromium.js'

const STAMP = 'node_modules/.installed'

/** @param {string} command */
const run = (command) =>
  execSync(command, { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })

function installPackages() {
  const lock = createHash('sha1').update(readFileSync('package-lock.json')).digest('hex')
  if (existsSync(STAMP) && readFileSync(STAMP, 'utf8') === lock) return
  run('npm ci --include=dev --no-audit --no-fund')
  writeFileSync(STAMP, lock)
}

function installBrowser() {
  if (systemChromium()) return
  const mayUseApt = process.getuid?.() === 0 && existsSync('/etc/debian_version') && !existsSync('/etc/lsb-release')
  if (!mayUseApt) return run('npx playwright install chromium')
  const install = (/** @type {string} */ browser) =>
    run(`apt-get install -y -qq --no-install-recommends ${browser} fonts-noto-cjk`)
  run('apt-get update -qq')
  try {
    install('chromium-headless-shell')
  } catch {
    // Older systems have only the whole browser, which is half as fast.
    install('chromium')
  }
}

installPackages()
if (process.argv.includes('--browser')) installBrowser()
