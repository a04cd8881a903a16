import type { Channel } from '@/contract/channels'
import { canManageChannel } from '../channels/canManageChannel'
import type { MyChannel } from './myChannel'

/**
 * The channel whose name and picture stand for the viewer, or null when the viewer stands for themselves. Only its
 * owner may change it; `channelId` asks for another one than the current.
 */
export function editedChannel(
  { channels, current }: Pick<MyChannel, 'channels' | 'current'>,
  creatorTools: boolean,
  channelId?: string,
): Channel | null {
  const channel = channelId === undefined ? current : channels.find(({ id }) => id === channelId)
  return creatorTools && channel && canManageChannel(channel.role, 'SETTINGS') ? channel : null
}
