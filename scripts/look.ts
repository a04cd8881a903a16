import { parseArgs } from 'node:util'
import { openPhoneBrowser } from '../tests/web/openPhoneBrowser'

const OPTIONS = {
  as: { type: 'string', description: 'account that is signed in: viewer or creator' },
  start: { type: 'string', description: 'starting state of the service; /service lists them' },
  locale: { type: 'string', default: 'en-US', description: 'language of the phone' },
  text: { type: 'string', default: '1', description: 'text size of the phone: 1.5 is 50% larger than usual' },
  width: { type: 'string', default: '390', description: 'width of the screen' },
  height: { type: 'string', default: '844', description: 'height of the screen' },
  bars: {
    type: 'boolean',
    default: false,
    description: "leaves space for the phone's status and navigation bars",
  },
  wait: {
    type: 'string',
    default: '1500',
    description: 'milliseconds between loading a page and its screenshot',
  },
  folder: { type: 'string', default: 'dist/pictures', description: 'folder for the screenshots' },
  origin: {
    type: 'string',
    default: `http://localhost:${process.env.PORT ?? 4400}`,
    description: 'address of the running app',
  },
  help: { type: 'boolean', default: false, description: 'shows this help' },
} as const

function helpText() {
  const lines = Object.entries(OPTIONS).map(([name, option]) => {
    const defaultText = 'default' in option && option.default ? ` (${option.default})` : ''
    return `  --${name.padEnd(10)}${option.description}${defaultText}`
  })
  return `Saves phone-sized screenshots of the running app:\n
  npm run look -- /search /coins --as viewer --start short-of-coins --text 1.5\n
${lines.join('\n')}`
}

async function main() {
  const { values, positionals } = parseArgs({ allowPositionals: true, options: OPTIONS })
  if (values.help) return console.log(helpText())
  if (!(await fetch(values.origin).catch(() => null))) {
    console.error(`The app is not running at ${values.origin}. Start it with "npm start", or set --origin.`)
    process.exitCode = 1
    return
  }
  const [width, height] = [Number(values.width), Number(values.height)]
  const phone = await openPhoneBrowser({
    ...values,
    width,
    height,
    systemBars: values.bars,
    textScale: Number(values.text),
    scale: 2,
  })
  for (const address of positionals.length ? positionals : ['/']) {
    const page = await phone.newPage()
    page.on('console', message => message.type() === 'error' && console.error(message.text()))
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
