import { formatMarketingCode, type MarketingCodeKind } from '@/rules/attribution/marketingCode'
import { channels, series } from '../content/catalog'
import { perWorld } from '../world/perWorld'
import type { Reader } from './reader'

const idsOf = (list: readonly { id: string }[]) => list.map(({ id }) => id)

/**
 * Ids of all works and channels. The position of an id in its list becomes the number in its marketing code.
 */
const numberedIds = perWorld(() => ({ WORK: idsOf(series), CREATOR: idsOf(channels) }))

const codeOf =
  (kind: MarketingCodeKind) =>
  ({ world }: Pick<Reader, 'world'>, { id }: { id: string }) => {
    const ids = numberedIds(world)[kind]
    if (!ids.includes(id)) ids.push(id)
    return formatMarketingCode(kind, ids.indexOf(id) + 1)
  }

/** The codes that identify a work and a channel in campaign links, such as W0001 and CR0001. */
export const workCode = codeOf('WORK')
export const channelCode = codeOf('CREATOR')
