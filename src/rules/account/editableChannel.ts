import type { Channel } from '@/contract/channels'
import { canManageChannel } from '../channels/canManageChannel'
import type { MyChannel } from './myChannel'

/**
 * Returns the channel whose name and picture the viewer edits instead of their own, or null. Only its owner
 * may do so. Without `channelId`, it is the current channel.
 */
export function editableChannel(
  { channels, current }: Pick<MyChannel, 'channels' | 'current'>,
  creatorTools: boolean,
  channelId?: string,
): Channel | null {
  const channel = channelId === undefined ? current : channels.find(({ id }) => id === channelId)
  return creatorTools && channel && canManageChannel(channel.role, 'SETTINGS') ? channel : null
}
