import { spawn } from 'node:child_process'
import { quiet, root } from './prepare.mjs'

/**
 * Runs steps side by side, each once those that it needs are done. A step is { name, run: [command, ...args],
 * needs, env }. Shows the output of what fails, and closes with the count.
 */
export async function runSteps(steps) {
  const started = new Map()
  const results = []

  const execute = ({ run: [command, ...args], env }) =>
    new Promise(resolve => {
      const chunks = []
      const child = spawn(command, args, {
        cwd: root,
        env: { ...process.env, ...quiet, CI: '1', ...env },
        stdio: ['ignore', 'pipe', 'pipe'],
        shell: process.platform === 'win32',
      })
      child.stdout.on('data', chunk => chunks.push(chunk))
      child.stderr.on('data', chunk => chunks.push(chunk))
      child.on('error', error => resolve([false, String(error)]))
      child.on('close', code => resolve([code === 0, Buffer.concat(chunks).toString()]))
    })

  const start = step => {
    const known = started.get(step)
    if (known) return known
    const running = (async () => {
      const needed = steps.filter(({ name }) => step.needs?.includes(name))
      const ready = (await Promise.all(needed.map(start))).every(Boolean)
      const since = Date.now()
      const [passed, output] = ready
        ? await execute(step)
        : [false, 'Not run: a step that it needs has failed.\n']
      const seconds = ((Date.now() - since) / 1000).toFixed(1)
      console.log(`${passed ? '✓' : '✗'} ${step.name} (${seconds} s)`)
      if (!passed) console.log(output)
      results.push(passed)
      return passed
    })()
    started.set(step, running)
    return running
  }

  await Promise.all(steps.map(start))
  const passed = results.filter(Boolean).length
  console.log(`${passed} passed, ${results.length - passed} failed`)
  process.exitCode = passed === results.length ? 0 : 1
}
