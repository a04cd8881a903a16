import { useMyChannel } from '@/features/account/MyChannelProvider'
import { CreatorModerationMenu, type CreatorModerationMenuProps } from '../../CreatorModerationMenu'

/**
 * `CreatorModerationMenu` for pages that don't know the viewer's role in the channel. The role is looked up
 * in the viewer's list of channels.
 */
export function WatchModerationMenu(props: Omit<CreatorModerationMenuProps, 'role'>) {
  const { channels } = useMyChannel()
  const role = channels.find(({ id }) => id === props.channelId)?.role
  return <CreatorModerationMenu {...props} role={role} />
}
