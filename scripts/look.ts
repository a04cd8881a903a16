import { parseArgs } from 'node:util'
import { openPhone } from '../tests/web/openPhone'

/**
 * Takes pictures of pages of the running app at phone size:
 * npm run look -- /search /coins --as viewer --start short-of-coins --text 1.5 --width 360 --height 800 --bars
 */
async function main() {
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: {
      width: { type: 'string', default: '390' },
      height: { type: 'string', default: '844' },
      origin: { type: 'string', default: 'http://localhost:4400' },
      locale: { type: 'string', default: 'en-US' },
      /** Who is signed in: viewer or creator. */
      as: { type: 'string' },
      /** The service's starting point; its own page lists them. */
      start: { type: 'string' },
      /** Leaves room for the phone's bars. */
      bars: { type: 'boolean', default: false },
      /** The size of the phone's text: 1.5 is half as large again. */
      text: { type: 'string', default: '1' },
      /** Milliseconds to wait after the page has loaded. */
      wait: { type: 'string', default: '1500' },
      folder: { type: 'string', default: 'dist/pictures' },
    },
  })
  const [width, height] = [Number(values.width), Number(values.height)]
  const phone = await openPhone({ ...values, width, height, text: Number(values.text), scale: 2 })
  for (const address of positionals.length ? positionals : ['/']) {
    const page = await phone.newPage()
    page.on('console', line => line.type() === 'error' && console.error(line.text()))
    page.on('pageerror', error => console.error(error))
    await page.goto(address)
    await page.waitForTimeout(Number(values.wait))
    const name = address.replace(/\W+/g, '-').replace(/^-|-$/g, '') || 'home'
    const path = `${values.folder}/${name}-${values.width}.png`
    await page.screenshot({ path })
    console.log(path)
  }
  await phone.close()
}

void main()
