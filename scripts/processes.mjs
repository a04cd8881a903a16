import { spawn, spawnSync } from 'node:child_process'
import { createServer } from 'node:net'
import { needsShell, quiet, root, binPath } from './prepare.mjs'

const children = new Set()

/** Starts a program that ends together with this process: when one of the two ends, the other does too. */
export function startChildProcess(command, args, { env, stdio = 'inherit' } = {}) {
  const child = spawn(command, args, {
    cwd: root,
    env: { ...process.env, ...quiet, ...env },
    stdio,
    shell: needsShell(command),
  })
  children.add(child)
  child.on('exit', code => {
    children.delete(child)
    stopAll()
    // The program that ends first decides the exit code of this process.
    process.exitCode ??= code ?? 0
  })
  return child
}

function stopAll() {
  for (const child of children) {
    // On Windows, `kill` would end only the shell in which the program runs.
    if (process.platform === 'win32') spawnSync('taskkill', ['/pid', String(child.pid), '/t', '/f'])
    else child.kill('SIGTERM')
  }
}

for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stopAll)
// Also ends the programs when this script exits early, for example after a failed build.
process.on('exit', stopAll)

/** "localhost" can mean any of these addresses, so a port must be free on all of them. */
const HOSTS = ['::', '127.0.0.1', '::1']

const isTaken = (port, host) =>
  new Promise(resolve => {
    const server = createServer()
    // Other errors don't count: without IPv6, for example, no program can use the port at "::1".
    server.on('error', ({ code }) => resolve(code === 'EADDRINUSE'))
    server.listen({ port, host }, () => server.close(() => resolve(false)))
  })

export async function findFreePort(port) {
  for (const host of HOSTS) if (await isTaken(port, host)) return findFreePort(port + 1)
  return port
}

export const startService = (...args) =>
  startChildProcess(process.execPath, ['--import', 'tsx', 'service/main.ts', ...args])

/**
 * Starts the service, and restarts it when one of its files changes. Changes in `src/copy` don't restart it,
 * because open pages would then lose live reload.
 */
export const startWatchedService = (...args) =>
  startChildProcess(binPath('tsx'), [
    'watch',
    '--clear-screen=false',
    '--exclude',
    'src/copy/**',
    'service/main.ts',
    ...args,
  ])
