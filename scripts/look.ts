import { parseArgs } from 'node:util'
import { openPhone } from '../tests/web/openPhone'

const OPTIONS = {
  as: { type: 'string', says: 'who is signed in: viewer or creator' },
  start: { type: 'string', says: "the service's starting point; /service lists them" },
  locale: { type: 'string', default: 'en-US', says: 'the language of the phone' },
  text: { type: 'string', default: '1', says: "the size of the phone's text: 1.5 is half as large again" },
  width: { type: 'string', default: '390', says: 'of the screen' },
  height: { type: 'string', default: '844', says: 'of the screen' },
  bars: { type: 'boolean', default: false, says: "leaves room for the phone's bars" },
  wait: { type: 'string', default: '1500', says: 'milliseconds from the loaded page to its picture' },
  folder: { type: 'string', default: 'dist/pictures', says: 'where the pictures go' },
  origin: {
    type: 'string',
    default: `http://localhost:${process.env.PORT ?? 4400}`,
    says: 'where the app runs',
  },
  help: { type: 'boolean', default: false, says: 'shows this' },
} as const

function help() {
  const lines = Object.entries(OPTIONS).map(([name, option]) => {
    const usual = 'default' in option && option.default ? ` (${option.default})` : ''
    return `  --${name.padEnd(10)}${option.says}${usual}`
  })
  return `Takes pictures of pages of the running app, at phone size:\n
  npm run look -- /search /coins --as viewer --start short-of-coins --text 1.5\n
${lines.join('\n')}`
}

async function main() {
  const { values, positionals } = parseArgs({ allowPositionals: true, options: OPTIONS })
  if (values.help) return console.log(help())
  if (!(await fetch(values.origin).catch(() => null))) {
    console.error(`No app runs at ${values.origin}. Start it with "npm start", or name another --origin.`)
    process.exitCode = 1
    return
  }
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
