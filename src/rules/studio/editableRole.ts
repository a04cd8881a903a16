import type { Channel, ChannelRole } from '@/contract/channels'
import type { StudioWork } from '@/contract/studioWorks'

export const editableRole = (role: ChannelRole | null | undefined): boolean =>
  role === 'OWNER' || role === 'EDITOR'

/** Whether the viewer may edit the work as a member of this channel. */
export const ownsChannel = (
  channel: Readonly<Pick<Channel, 'id' | 'role'>>,
  work: Readonly<Pick<StudioWork, 'channelId'>>,
): boolean => editableRole(channel.role) && channel.id === work.channelId
