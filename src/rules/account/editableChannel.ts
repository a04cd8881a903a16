import type { Channel } from '@/contract/channels'
import { canManageChannel } from '../channels/canManageChannel'
import type { MyChannel } from './myChannel'

/**
 * Returns the channel whose name and picture the profile form edits: the one with `channelId`, by default the
 * current channel. Returns null if the viewer doesn't own it; the form then edits the viewer's own profile.
 */
export function editableChannel(
  { channels, current }: Pick<MyChannel, 'channels' | 'current'>,
  creatorTools: boolean,
  channelId?: string,
): Channel | null {
  const channel = channelId === undefined ? current : channels.find(({ id }) => id === channelId)
  return creatorTools && channel && canManageChannel(channel.role, 'SETTINGS') ? channel : null
}
