import { client } from './client'
import { contract } from './contract'
import type { Figure } from './figure'
import { homeScroll } from './homeScroll'
import { messages } from './messages'
import { rules } from './rules'
import { shorts } from './shorts'
import { startUp } from './startUp'
import { taps } from './taps'
import { watching } from './watching'

const GROUPS: Record<string, [says: string, measure: () => Promise<Figure[]>]> = {
  startUp: ['size and start of the app, beside the smallest one that uses the same libraries', startUp],
  homeScroll: ['how smoothly the home page scrolls', homeScroll],
  taps: ['how soon the screen answers the main taps', taps],
  shorts: ['how shorts follow a thumb', shorts],
  watching: ['the way into an episode, and a long talk below it', watching],
  messages: ['looking up and filling texts', messages],
  contract: ['loading the contract and checking answers', contract],
  rules: ['what runs on the whole catalog at a keystroke', rules],
  client: ["what the client adds to a call's own time", client],
}

const HELP = `npm run bench                      measures everything
npm run bench -- startUp shorts    measures these groups

Times are those of one and the same slow phone, whatever the speed of this machine.

${Object.entries(GROUPS)
  .map(([name, [says]]) => `  ${name.padEnd(12)}${says}`)
  .join('\n')}`

const shown = (value: number) => value.toLocaleString('en-US', { maximumSignificantDigits: 3 })

/** Prints each value, and marks those over their limit. */
async function main(names: string[]) {
  if (names.includes('--help')) return console.log(HELP)
  const unknown = names.find(name => !Object.hasOwn(GROUPS, name))
  if (unknown !== undefined) {
    console.error(`There is no group "${unknown}".\n\n${HELP}`)
    process.exitCode = 1
    return
  }
  for (const [group, [, measure]] of Object.entries(GROUPS)) {
    if (names.length && !names.includes(group)) continue
    console.log(`\n${group}`)
    try {
      for (const { name, value, unit, limit } of await measure()) {
        const bound = limit === undefined ? '' : `  (${value > limit ? 'over ' : ''}limit ${limit})`
        console.log(`  ${name.padEnd(44)}${shown(value).padStart(10)} ${unit}${bound}`)
      }
    } catch (error) {
      console.error('  This could not be measured:', error instanceof Error ? error.message : error)
      process.exitCode = 1
    }
  }
}

void main(process.argv.slice(2))
