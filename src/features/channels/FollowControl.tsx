import { useVorda } from '@/client/useVorda'
import { useOnChannelTeam } from '@/features/account/MyChannelProvider'
import { RelationshipToggle, type RelationshipToggleOptions } from './parts/RelationshipToggle'

interface FollowControlProps extends RelationshipToggleOptions {
  creatorId: string
  /** Required, because without it, the button would say "Follow" for a channel that is already followed. */
  initialFollowed: boolean
  onChange?: (followed: boolean) => void
}

/** The button that follows a channel. Hidden from viewers who own or edit the channel. */
export function FollowControl({ creatorId, initialFollowed, onChange, ...options }: FollowControlProps) {
  const { viewer } = useVorda()
  const isOnTeam = useOnChannelTeam(creatorId)
  if (isOnTeam) return null
  return (
    <RelationshipToggle
      // Mounts a new button for another viewer or channel, so that it starts with their `initial` state.
      key={`${viewer?.id}:${creatorId}`}
      kind="follows"
      id={creatorId}
      initial={initialFollowed}
      onChanged={onChange}
      {...options}
    />
  )
}
