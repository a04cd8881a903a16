import { useMyChannel } from '@/features/account/MyChannelProvider'
import { CreatorModerationMenu, type CreatorModerationMenuProps } from '../../CreatorModerationMenu'

/** The menu of a comment where people watch: the viewer's own channels tell whether they own this one. */
export function WatchModerationMenu(props: Omit<CreatorModerationMenuProps, 'role'>) {
  const { channels } = useMyChannel()
  const role = channels.find(({ id }) => id === props.channelId)?.role
  return <CreatorModerationMenu {...props} role={role} />
}
