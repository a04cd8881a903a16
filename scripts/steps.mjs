import { spawn } from 'node:child_process'
import { quiet, root } from './prepare.mjs'

/** How many steps run at the same time. Most of them use several CPU cores. */
const AT_ONCE = 3

/** Three times as long as the slowest step takes on a very busy machine. A step that takes longer is stuck. */
const LIMIT_MINUTES = 45

const isWindows = process.platform === 'win32'
const running = new Set()

/** Ends a step with all processes that it has started. */
function stop(child, signal) {
  try {
    process.kill(isWindows ? child.pid : -child.pid, signal)
  } catch {
    // The step has just ended by itself.
  }
}

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.on(signal, () => {
    for (const child of running) stop(child, 'SIGTERM')
    process.exit(1)
  })
}

const execute = ({ run: [command, ...args], env }) =>
  new Promise(resolve => {
    const chunks = []
    const child = spawn(command, args, {
      cwd: root,
      env: { ...process.env, ...quiet, CI: '1', ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
      shell: isWindows,
      detached: !isWindows,
    })
    running.add(child)
    const end = (passed, news = '') => {
      clearTimeout(limit)
      running.delete(child)
      resolve([passed, Buffer.concat(chunks).toString() + news])
    }
    const limit = setTimeout(() => {
      stop(child, 'SIGKILL')
      for (const stream of [child.stdout, child.stderr]) stream.destroy()
      end(false, `\nStopped: it was still running after ${LIMIT_MINUTES} minutes.\n`)
    }, LIMIT_MINUTES * 60_000)
    for (const stream of [child.stdout, child.stderr]) stream.on('data', chunk => chunks.push(chunk))
    child.on('error', error => end(false, String(error)))
    child.on('close', code => end(code === 0))
  })

/**
 * Runs up to `AT_ONCE` steps at the same time. They start in the given order, but each waits for the steps in
 * its `needs`. A step is { name, run: [command, ...args], needs, env }. Prints the output of failed steps,
 * and finally how many passed and failed.
 */
export async function runSteps(steps) {
  const waiting = new Set(steps)
  const unfinished = new Set(steps)
  const failed = new Set()
  let free = AT_ONCE

  async function runStep(step) {
    const since = Date.now()
    const [passed, output] = step.needs?.some(name => failed.has(name))
      ? [false, 'Not run: a step that it needs has failed.\n']
      : await execute(step)
    console.log(`${passed ? '✓' : '✗'} ${step.name} (${((Date.now() - since) / 1000).toFixed(1)} s)`)
    if (!passed) {
      console.log(output)
      failed.add(step.name)
    }
    unfinished.delete(step)
  }

  async function runReady() {
    const started = []
    for (const step of waiting) {
      if (free === 0) break
      if ([...unfinished].some(({ name }) => step.needs?.includes(name))) continue
      waiting.delete(step)
      free -= 1
      started.push(
        runStep(step).then(() => {
          free += 1
          return runReady()
        }),
      )
    }
    await Promise.all(started)
  }

  await runReady()
  console.log(`${steps.length - failed.size} passed, ${failed.size} failed`)
  process.exitCode = failed.size ? 1 : 0
}
