import { spawnSync } from 'node:child_process'
import { installPackages, run, tool } from './prepare.mjs'
import { startService } from './together.mjs'

const PORT = '4400'

if (
  spawnSync('adb', ['version']).status !== 0 ||
  !(process.env.ANDROID_HOME ?? process.env.ANDROID_SDK_ROOT)
) {
  console.error('This needs the Android SDK: set ANDROID_HOME and put its platform-tools on the PATH.')
  process.exit(1)
}

installPackages()
/** The phone reaches the service under its own localhost. */
run('adb', ['reverse', `tcp:${PORT}`, `tcp:${PORT}`])
startService('--port', PORT)
run(tool('expo'), ['run:android'])
