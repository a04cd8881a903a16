import type { PublicChannelPage } from '@/contract/catalog'
import type { AddressOf } from '@/contract/endpoints'
import type { UiLocale } from '@/copy/locales'
import type { ChannelSort } from './channelSort'

const PAGE_SIZE = 20

/** Where one page of the public channels is read. An empty search is still a search. */
export function publicChannelsPath(
  locale: UiLocale,
  sort: ChannelSort,
  offset: number,
  search?: string,
): AddressOf<'publicChannels'> {
  const name = search === undefined ? '' : `&q=${encodeURIComponent(search)}`
  return `/api/beta/public-channels?locale=${locale}&limit=${PAGE_SIZE}&sort=${sort}&offset=${offset}${name}`
}

type ChannelStep = 'retry' | 'more' | 'refresh'

/**
 * What the button under a list of channels does; null hides it. A list that has ended with other than the
 * announced number of channels has changed while it was read.
 */
export function channelStep(
  { end, error }: Readonly<{ end: PublicChannelPage | null; error: string | null }>,
  shown: number,
): ChannelStep | null {
  if (error) return 'retry'
  if (!end) return null
  if (end.nextOffset !== null) return 'more'
  return shown === end.total ? null : 'refresh'
}
