import type { PublicChannelPage } from '@/contract/catalog'
import type { PathOf } from '@/contract/endpoints'
import type { UiLocale } from '@/copy/locales'
import type { ChannelSort } from './channelSort'

const PAGE_SIZE = 20

/**
 * Returns the path of one page of public channels. Leave out `search` to list all channels. An empty text is
 * sent as a search, too.
 */
export function publicChannelsPath(
  locale: UiLocale,
  sort: ChannelSort,
  offset: number,
  search?: string,
): PathOf<'publicChannels'> {
  const name = search === undefined ? '' : `&q=${encodeURIComponent(search)}`
  return `/api/beta/public-channels?locale=${locale}&limit=${PAGE_SIZE}&sort=${sort}&offset=${offset}${name}`
}

type ChannelListAction = 'retry' | 'more' | 'refresh'

/**
 * Returns what the button under a list of channels does, or null to hide the button. If the loaded list is
 * longer or shorter than the service announced, channels have changed in the meantime, so the list needs a
 * refresh.
 */
export function channelListAction(
  { lastPage, error }: Readonly<{ lastPage: PublicChannelPage | null; error: string | null }>,
  shownCount: number,
): ChannelListAction | null {
  if (error) return 'retry'
  if (!lastPage) return null
  if (lastPage.nextOffset !== null) return 'more'
  return shownCount === lastPage.total ? null : 'refresh'
}
