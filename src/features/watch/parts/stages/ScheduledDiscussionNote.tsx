import { useVorda } from '@/client/useVorda'
import { Copy } from '@/design/pieces/Copy'
import { scheduledEpisodeCopy } from '@/rules/watch/scheduledEpisodeCopy'
import { SidePadding } from '../SidePadding'

/** Invites viewers to comment on an episode that is not released yet. */
export function ScheduledDiscussionNote() {
  const { locale } = useVorda()
  return (
    <SidePadding>
      <Copy>{scheduledEpisodeCopy(locale, null).invitation}</Copy>
    </SidePadding>
  )
}
