import { useVorda } from '@/client/useVorda'
import { Copy } from '@/design/pieces/Copy'
import { scheduledEpisodeCopy } from '@/rules/watch/scheduledEpisodeCopy'
import { Inset } from '../Inset'

/** Invites to talk about an episode that is yet to come. */
export function ScheduledDiscussionNote() {
  const { locale } = useVorda()
  return (
    <Inset>
      <Copy>{scheduledEpisodeCopy(locale, null).invitation}</Copy>
    </Inset>
  )
}
