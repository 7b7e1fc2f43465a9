import { spawn } from 'node:child_process'
import { once } from 'node:events'

/** Starts a sandbox on a free port. With "foreign" `manners` it answers like a server that nobody here wrote. */
export async function startSandbox({ fromSources = false, manners = 'plain' } = {}) {
  const sandbox = spawn(process.execPath, ['--import', 'tsx', 'sandbox/main.ts', ...(fromSources ? ['--dev'] : [])], {
    env: { ...process.env, MANNERS: manners, PORT: '0', HOST: undefined },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  const [greeting] = await Promise.race([once(sandbox.stdout, 'data'), once(sandbox, 'exit')])
  const address = String(greeting).match(/http:\/\/localhost:\d+/)?.[0]
  if (!address) throw new Error('The sandbox did not start.')
  return { address, stop: () => sandbox.kill() }
}
