import { execFile } from 'node:child_process'
import { existsSync } from 'node:fs'
import { mkdir, mkdtemp, rename, rm } from 'node:fs/promises'
import path from 'node:path'
import { promisify } from 'node:util'
import { chromium } from 'playwright-core'
import { version } from '../../node_modules/@sparticuz/chromium/package.json'

const PLACE = path.join(__dirname, '../../node_modules/.cache', `browser-${version}`)

/** The package unpacks into the folder for temporary files, and a Lambda's libraries only where it takes itself for one. */
const UNPACK = `import('@sparticuz/chromium').then(({ default: packaged }) => packaged.executablePath())`

/** Nobody sees a browser that is half there: it comes to its place when it is whole. */
async function unpackBrowser() {
  await mkdir(path.dirname(PLACE), { recursive: true })
  const made = await mkdtemp(`${PLACE}-`)
  try {
    const env = { ...process.env, TMPDIR: made, AWS_EXECUTION_ENV: 'AWS_Lambda_nodejs20.x' }
    await promisify(execFile)(process.execPath, ['-e', UNPACK], { cwd: __dirname, env })
    await rename(made, PLACE)
  } catch (error) {
    await rm(made, { recursive: true, force: true })
    /** Somebody else was faster. */
    if (!existsSync(PLACE)) throw error
  }
}

/** On Linux the browser comes with the packages; elsewhere the Chrome that is installed serves. */
export async function openBrowser() {
  /** A busy machine takes its time. */
  const timeout = 180_000
  if (process.platform !== 'linux') return chromium.launch({ channel: 'chrome', timeout })
  if (!existsSync(PLACE)) await unpackBrowser()
  const { default: packaged } = await import('@sparticuz/chromium')
  return chromium.launch({
    timeout,
    executablePath: path.join(PLACE, 'chromium'),
    /** In a single process the first page that closes takes the whole browser with it. */
    args: packaged.args.filter(arg => arg !== '--single-process'),
    env: {
      ...process.env,
      LD_LIBRARY_PATH: path.join(PLACE, 'al2023/lib'),
      XDG_DATA_HOME: PLACE,
      FONTCONFIG_FILE: path.join(__dirname, 'fonts.conf'),
    },
  })
}
