import { formatMarketingCode, type MarketingCodeKind } from '@/rules/attribution/marketingCode'
import { channels, series } from '../content/catalog'
import { perWorld } from '../world/perWorld'
import type { Reader } from './reader'

const idsOf = (list: readonly { id: string }[]) => list.map(({ id }) => id)

/** The ids that have a code, in the order of their numbers. */
const numbered = perWorld(() => ({ WORK: idsOf(series), CREATOR: idsOf(channels) }))

const codeOf =
  (kind: MarketingCodeKind) =>
  ({ world }: Pick<Reader, 'world'>, { id }: { id: string }) => {
    const ids = numbered(world)[kind]
    if (!ids.includes(id)) ids.push(id)
    return formatMarketingCode(kind, ids.indexOf(id) + 1)
  }

/** What shared links carry in place of the id. */
export const workCode = codeOf('WORK')
export const channelCode = codeOf('CREATOR')
