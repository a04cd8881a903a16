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
  startUp: ['size and start-up, compared with a minimal app that uses the same libraries', startUp],
  homeScroll: ['how smoothly the home page scrolls', homeScroll],
  taps: ['how quickly the main controls respond to taps', taps],
  shorts: ['how quickly shorts play after a swipe', shorts],
  watching: ['opening an episode, and scrolling through its comments', watching],
  messages: ['looking up texts and filling in their values', messages],
  contract: ['loading the contract and checking responses', contract],
  rules: ['functions that process the whole catalog at each keystroke', rules],
  client: ['time that the client adds to each request', client],
}

const HELP = `npm run bench                      measures everything
npm run bench -- startUp shorts    measures only these groups

All times are for the same slow phone, whatever the speed of this machine.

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
      console.error('  The measurement failed:', error instanceof Error ? error.message : error)
      process.exitCode = 1
    }
  }
}

void main(process.argv.slice(2))
