import type { Channel, StudioEntry } from '@/contract/channels'

/** The channels that the viewer owns or works on. */
export interface MyChannel {
  /** The channel that the viewer acts as, or null. */
  current: Channel | null
  channels: readonly Channel[]
  /** True while the channels are loading and there is no earlier list. */
  loading: boolean
  /** Ids of the channels in which the viewer is owner or editor, not only analyst. */
  team: ReadonlySet<string>
}

export const NO_CHANNEL: MyChannel = { current: null, channels: [], loading: false, team: new Set() }

interface Read<Data> {
  data: Data | null
  error: string | null
  loading: boolean
}

/**
 * Combines the list of the viewer's channels with the studio's `entry`, which names the current one. Until
 * the entry has loaded, the first channel of the list is the current one.
 */
export function myChannelOf(list: Read<readonly Channel[]>, entry: Read<StudioEntry>): MyChannel {
  const channels = list.data ?? NO_CHANNEL.channels
  const isEntryPending = entry.loading && !entry.data && !entry.error
  return {
    current: channels.find(({ id }) => id === entry.data?.channelId) ?? channels[0] ?? null,
    channels,
    /**
     * False once the list has loaded, although the entry may still change `current`. If the list has failed,
     * true until the entry has loaded or failed.
     */
    loading: !list.data && (list.loading || isEntryPending),
    team: new Set(channels.filter(({ role }) => role === 'OWNER' || role === 'EDITOR').map(({ id }) => id)),
  }
}

/**
 * Returns `list` with `savedChannel` in place of the earlier version of this channel, or at the end if the
 * channel is new.
 */
export const addOrReplaceChannel = (list: readonly Channel[], savedChannel: Channel): readonly Channel[] =>
  list.some(({ id }) => id === savedChannel.id)
    ? list.map(channel => (channel.id === savedChannel.id ? savedChannel : channel))
    : [...list, savedChannel]

/** The letter shown in place of a missing channel picture. */
export const profileInitial = (channel: Pick<Channel, 'name'> | null, fallback: string) =>
  (channel?.name || fallback || 'A').charAt(0).toUpperCase()
