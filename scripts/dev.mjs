import { setTimeout as wait } from 'node:timers/promises'
import { installPackages, binPath } from './prepare.mjs'
import { findFreePort, startChildProcess, startWatchedService } from './processes.mjs'

installPackages()
console.log('Starting the bundler …')
const bundlerPort = String(await findFreePort(8081))
const port = String(await findFreePort(Number(process.env.PORT ?? 4400)))

const bundler = startChildProcess(binPath('expo'), ['start', '--port', bundlerPort], {
  /** `EXPO_UNSTABLE_HEADLESS` keeps the bundler from downloading tools for phones. */
  env: { BROWSER: 'none', EXPO_UNSTABLE_HEADLESS: '1' },
  stdio: ['ignore', 'pipe', 'pipe'],
})
const isRunning = () => bundler.exitCode === null && bundler.signalCode === null

/**
 * The bundler's output before the service has started. It is shown only if the start fails, because it tells
 * developers to open the bundler's address, where the service can't be reached.
 */
let startOutput = ''
let hasStarted = false
for (const output of [bundler.stdout, bundler.stderr]) {
  output.setEncoding('utf8').on('data', text => {
    if (hasStarted) process.stdout.write(text)
    else startOutput += text
  })
}
bundler.on('close', () => {
  if (!hasStarted) process.stdout.write(startOutput)
})

async function waitForResponse(address) {
  while (isRunning() && !(await fetch(address).catch(() => null))) await wait(100)
  return isRunning()
}
if (await waitForResponse(`http://localhost:${bundlerPort}/status`)) {
  startWatchedService('--port', port, '--app', `http://localhost:${bundlerPort}`)
  hasStarted = await waitForResponse(`http://localhost:${port}/service`)
}
