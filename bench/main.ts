import { client } from './client'
import { contract } from './contract'
import type { Figure } from './figure'
import { homeScroll } from './homeScroll'
import { messages } from './messages'
import { rules } from './rules'
import { shorts } from './shorts'
import { startUp } from './startUp'
import { watching } from './watching'

const groups: Record<string, () => Promise<Figure[]>> = {
  startUp,
  homeScroll,
  shorts,
  watching,
  messages,
  contract,
  rules,
  client,
}

const shown = (value: number) => value.toLocaleString('en-US', { maximumSignificantDigits: 3 })

/** Prints each figure, and marks those over their limit. Names of groups choose among them. */
async function main(names: string[]) {
  for (const [group, measure] of Object.entries(groups)) {
    if (names.length && !names.includes(group)) continue
    console.log(`\n${group}`)
    for (const { name, value, unit, limit } of await measure()) {
      const bound = limit === undefined ? '' : `  (${value > limit ? 'over ' : ''}limit ${limit})`
      console.log(`  ${name.padEnd(44)}${shown(value).padStart(10)} ${unit}${bound}`)
    }
  }
}

void main(process.argv.slice(2))
