import type { Channel } from '@/contract/channels'
import { canManageChannel } from '../channels/canManageChannel'
import type { MyChannel } from './myChannel'

/**
 * Returns the channel whose name and picture the profile form edits, or null when it edits the viewer's own.
 * Only a channel's owner may edit it. By default, this is the current channel.
 */
export function editableChannel(
  { channels, current }: Pick<MyChannel, 'channels' | 'current'>,
  creatorTools: boolean,
  channelId?: string,
): Channel | null {
  const channel = channelId === undefined ? current : channels.find(({ id }) => id === channelId)
  return creatorTools && channel && canManageChannel(channel.role, 'SETTINGS') ? channel : null
}
