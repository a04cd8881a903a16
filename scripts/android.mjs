import { spawnSync } from 'node:child_process'
import { installPackages, runCommand, binPath, writeNativeProject } from './prepare.mjs'
import { findFreePort, startService } from './processes.mjs'

/** The port at which the app on the phone expects the service. */
const PORT = 4400

if (
  spawnSync('adb', ['version']).status !== 0 ||
  !(process.env.ANDROID_HOME ?? process.env.ANDROID_SDK_ROOT)
) {
  console.error('The Android SDK was not found. Set ANDROID_HOME, and add its platform-tools to the PATH.')
  process.exit(1)
}

const devices = spawnSync('adb', ['devices'], { encoding: 'utf8' }).stdout.match(/^\S+(?=\tdevice\b)/gm) ?? []
if (devices.length !== 1) {
  console.error(
    devices.length
      ? `${devices.length} devices are connected: ${devices.join(', ')}. Disconnect all but the one that should get the app.`
      : 'No device is connected. Start an emulator, or connect a phone with USB debugging turned on and confirm its dialog.',
  )
  process.exit(1)
}

if ((await findFreePort(PORT)) !== PORT) {
  console.error(
    `The phone expects the service at port ${PORT}, which another program uses. Stop that program first.`,
  )
  process.exit(1)
}

installPackages()
writeNativeProject()
// Forwards this port of the phone to the same port of this machine.
runCommand('adb', ['reverse', `tcp:${PORT}`, `tcp:${PORT}`])
startService('--port', String(PORT))
runCommand(binPath('expo'), ['run:android'])
