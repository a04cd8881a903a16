import { usePages, type PagesResult } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPage } from '@/contract/catalog'
import { publicChannelsPath } from '@/rules/channels/channelPages'
import type { ChannelSort } from '@/rules/channels/channelSort'

export interface HomeChannels extends PagesResult<PublicChannelPage> {
  /** The last loaded page, with the total and the offset of the next one. */
  lastPage: PublicChannelPage | null
}

/** Loads the public channels in the given order, or those that match `q`. */
export function useHomeChannels(sort: ChannelSort = 'FOLLOWERS', q?: string): HomeChannels {
  const { locale } = useVorda()
  const list = usePages<'publicChannels'>(start => publicChannelsPath(locale, sort, start, q))
  return { ...list, lastPage: list.data?.at(-1) ?? null }
}
