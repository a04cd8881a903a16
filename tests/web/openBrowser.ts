import { execFile } from 'node:child_process'
import { existsSync } from 'node:fs'
import { mkdir, mkdtemp, rename, rm } from 'node:fs/promises'
import path from 'node:path'
import { promisify } from 'node:util'
import { chromium } from 'playwright-core'
import { version } from '../../node_modules/@sparticuz/chromium/package.json'

const BROWSER_FOLDER = path.join(__dirname, '../../node_modules/.cache', `browser-${version}`)

/**
 * A script that unpacks the browser into `TMPDIR`. The package unpacks the browser's libraries only on AWS
 * Lambda, so `unpackBrowser` sets the environment variable by which the package recognizes AWS Lambda.
 */
const UNPACK = `import('@sparticuz/chromium').then(({ default: packaged }) => packaged.executablePath())`

/**
 * Unpacks the browser into a temporary folder and renames that folder at the end, so that parallel tests
 * never start an incomplete browser.
 */
async function unpackBrowser() {
  await mkdir(path.dirname(BROWSER_FOLDER), { recursive: true })
  const made = await mkdtemp(`${BROWSER_FOLDER}-`)
  try {
    const env = { ...process.env, TMPDIR: made, AWS_EXECUTION_ENV: 'AWS_Lambda_nodejs20.x' }
    await promisify(execFile)(process.execPath, ['-e', UNPACK], { cwd: __dirname, env })
    await rename(made, BROWSER_FOLDER)
  } catch (error) {
    await rm(made, { recursive: true, force: true })
    // If another process has already unpacked the browser, this error doesn't matter.
    if (!existsSync(BROWSER_FOLDER)) throw error
  }
}

/** Returns the path of the installed Chromium, for Linux machines that can't run the packaged browser. */
function installedChromium() {
  const files = ['/usr/bin/chromium', '/usr/bin/chromium-browser', '/usr/bin/google-chrome']
  const installed = files.find(file => existsSync(file))
  if (!installed) throw new Error('Install Chromium: the packaged browser does not run on this machine.')
  return installed
}

/**
 * Lets videos play before the first press, as in the phone app. Without this, they play only after Playwright has
 * run a script in the page, because the browser counts the script as a press.
 */
const AUTOPLAY = '--autoplay-policy=no-user-gesture-required'

/**
 * Opens the browser from the npm packages on Linux, elsewhere the installed Chrome. The packaged browser needs
 * an x86-64 processor and glibc, so ARM and Alpine Linux use an installed Chromium.
 */
export async function openBrowser() {
  // Milliseconds. A busy machine starts the browser slowly.
  const timeout = 180_000
  if (process.platform !== 'linux') return chromium.launch({ channel: 'chrome', args: [AUTOPLAY], timeout })
  if (process.arch !== 'x64' || existsSync('/etc/alpine-release'))
    return chromium.launch({ executablePath: installedChromium(), args: [AUTOPLAY], timeout })
  if (!existsSync(BROWSER_FOLDER)) await unpackBrowser()
  const { default: packaged } = await import('@sparticuz/chromium')
  return chromium.launch({
    timeout,
    executablePath: path.join(BROWSER_FOLDER, 'chromium'),
    // Removes the option `--single-process`, because with it, closing the first page would end the whole
    // browser.
    args: [...packaged.args.filter(arg => arg !== '--single-process'), AUTOPLAY],
    env: {
      ...process.env,
      LD_LIBRARY_PATH: path.join(BROWSER_FOLDER, 'al2023/lib'),
      XDG_DATA_HOME: BROWSER_FOLDER,
      FONTCONFIG_FILE: path.join(__dirname, 'fonts.conf'),
    },
  })
}
