import { spawn } from 'node:child_process'
import { createServer } from 'node:net'
import { quiet, root, tool } from './prepare.mjs'

const running = new Set()

/** Starts a program that ends with this one, and this one with it. */
export function startTogether(command, args, { env, stdio = 'inherit' } = {}) {
  const child = spawn(command, args, {
    cwd: root,
    env: { ...process.env, ...quiet, ...env },
    stdio,
    shell: process.platform === 'win32',
  })
  running.add(child)
  child.on('exit', code => {
    running.delete(child)
    endAll()
    process.exitCode ??= code ?? 0
  })
  return child
}

function endAll() {
  for (const child of running) child.kill('SIGTERM')
}

for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, endAll)
/** A build that fails ends this program at once. */
process.on('exit', endAll)

/** Under any of these names somebody else may be the one whom "localhost" reaches. */
const HOSTS = ['::', '127.0.0.1', '::1']

const isTaken = (port, host) =>
  new Promise(resolve => {
    const server = createServer()
    server.on('error', ({ code }) => resolve(code === 'EADDRINUSE'))
    server.listen({ port, host }, () => server.close(() => resolve(false)))
  })

/** The first port from this one on that nobody has. */
export async function freePort(port) {
  for (const host of HOSTS) if (await isTaken(port, host)) return freePort(port + 1)
  return port
}

export const startService = (...args) =>
  startTogether(process.execPath, ['--import', 'tsx', 'service/main.ts', ...args])

/** Starts anew whenever one of its files changes, but for texts: open pages would stop following. */
export const startWatchedService = (...args) =>
  startTogether(tool('tsx'), [
    'watch',
    '--clear-screen=false',
    '--exclude',
    'src/copy/**',
    'service/main.ts',
    ...args,
  ])
