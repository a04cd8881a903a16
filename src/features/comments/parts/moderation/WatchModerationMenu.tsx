import { useMyChannel } from '@/features/account/MyChannelProvider'
import { CreatorModerationMenu, type CreatorModerationMenuProps } from '../../CreatorModerationMenu'

/** `CreatorModerationMenu` with the viewer's role in the channel, taken from their own channels. */
export function WatchModerationMenu(props: Omit<CreatorModerationMenuProps, 'role'>) {
  const { channels } = useMyChannel()
  const role = channels.find(({ id }) => id === props.channelId)?.role
  return <CreatorModerationMenu {...props} role={role} />
}
