import path from 'node:path'
import { chromium } from 'playwright-core'

/** On Linux the browser comes with the packages; elsewhere the Chrome that is installed serves. */
export async function openBrowser() {
  if (process.platform !== 'linux') return chromium.launch({ channel: 'chrome' })
  /** Makes the package unpack the system libraries that a bare machine lacks. */
  process.env.AWS_EXECUTION_ENV ??= 'AWS_Lambda_nodejs20.x'
  process.env.FONTCONFIG_FILE ??= path.join(__dirname, 'fonts.conf')
  const { default: packaged } = await import('@sparticuz/chromium')
  /** In a single process the first page that closes takes the whole browser with it. */
  const args = packaged.args.filter(arg => arg !== '--single-process')
  return chromium.launch({ executablePath: await packaged.executablePath(), args })
}
