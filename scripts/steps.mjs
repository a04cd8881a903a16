import { spawn } from 'node:child_process'
import { quiet, root } from './prepare.mjs'

/** How many steps run at the same time. Most of them use several CPU cores. */
const AT_ONCE = 3

/**
 * Three times as long as the slowest step takes on a very busy machine. A step that takes longer is stuck.
 */
const LIMIT_MINUTES = 45

const isWindows = process.platform === 'win32'
const children = new Set()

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
    for (const child of children) stop(child, 'SIGTERM')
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
      // Starts a process group, so that `stop` also ends the processes that the step has started.
      detached: !isWindows,
    })
    children.add(child)
    const finish = (passed, note = '') => {
      clearTimeout(timeout)
      children.delete(child)
      resolve([passed, Buffer.concat(chunks).toString() + note])
    }
    const timeout = setTimeout(() => {
      stop(child, 'SIGKILL')
      // A process that survives could keep these streams open, and this script would never end.
      for (const stream of [child.stdout, child.stderr]) stream.destroy()
      finish(false, `\nStopped: it was still running after ${LIMIT_MINUTES} minutes.\n`)
    }, LIMIT_MINUTES * 60_000)
    for (const stream of [child.stdout, child.stderr]) stream.on('data', chunk => chunks.push(chunk))
    child.on('error', error => finish(false, String(error)))
    child.on('close', code => finish(code === 0))
  })

/**
 * Runs up to `AT_ONCE` steps at the same time. They start in the given order, but each waits for the steps in
 * its `needs`. A step is { name, run: [command, ...args], needs, env }. Prints the output of failed steps,
 * and finally how many passed and failed.
 */
export async function runSteps(steps) {
  const waitingSteps = new Set(steps)
  const unfinishedSteps = new Set(steps)
  const failedNames = new Set()
  let freeSlots = AT_ONCE

  async function runStep(step) {
    const startedAt = Date.now()
    const [passed, output] = step.needs?.some(name => failedNames.has(name))
      ? [false, 'Not run: a step that it needs has failed.\n']
      : await execute(step)
    console.log(`${passed ? '✓' : '✗'} ${step.name} (${((Date.now() - startedAt) / 1000).toFixed(1)} s)`)
    if (!passed) {
      console.log(output)
      failedNames.add(step.name)
    }
    unfinishedSteps.delete(step)
  }

  /** Starts the steps that need not wait, and looks for more whenever one of them has finished. */
  async function runReadySteps() {
    const runs = []
    for (const step of waitingSteps) {
      if (freeSlots === 0) break
      if ([...unfinishedSteps].some(({ name }) => step.needs?.includes(name))) continue
      waitingSteps.delete(step)
      freeSlots -= 1
      runs.push(
        runStep(step).then(() => {
          freeSlots += 1
          return runReadySteps()
        }),
      )
    }
    await Promise.all(runs)
  }

  await runReadySteps()
  console.log(`${steps.length - failedNames.size} passed, ${failedNames.size} failed`)
  process.exitCode = failedNames.size ? 1 : 0
}
