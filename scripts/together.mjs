import { spawn } from 'node:child_process'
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

export const startService = (...args) =>
  startTogether(process.execPath, ['--import', 'tsx', 'service/main.ts', ...args])

/** Starts anew whenever one of its files changes. */
export const startWatchedService = (...args) =>
  startTogether(tool('tsx'), ['watch', '--clear-screen=false', 'service/main.ts', ...args])
