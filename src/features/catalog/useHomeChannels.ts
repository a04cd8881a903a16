import { usePages, type Pages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPage } from '@/contract/catalog'
import { publicChannelsPath } from '@/rules/channels/channelPages'
import type { ChannelSort } from '@/rules/channels/channelSort'

export interface HomeChannels extends Pages<PublicChannelPage> {
  /** The page read last, which tells how many there are and whether more follow. */
  end: PublicChannelPage | null
}

/** The public channels in one order, or those that a search finds. */
export function useHomeChannels(sort: ChannelSort = 'FOLLOWERS', q?: string): HomeChannels {
  const { locale } = useVorda()
  const list = usePages<'publicChannels'>(start => publicChannelsPath(locale, sort, start, q))
  return { ...list, end: list.data?.at(-1) ?? null }
}
