import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { LinkButton } from '@/design/pieces/LinkButton'
import { Reveal } from '@/design/skeleton/Reveal'
import { useWatchDataState } from '@/features/playback/WatchDataProvider'
import { SidePadding } from './SidePadding'

/**
 * The link to report a playback problem. It appears together with the lists above it. If the lists have
 * failed to load, it appears at once.
 */
export function ReportPlaybackLink({ id, listsFailed }: { id: string; listsFailed: boolean }) {
  const { locale } = useVorda()
  const { listsShown } = useWatchDataState()
  return (
    <Reveal ready={listsShown || listsFailed}>
      <SidePadding>
        <LinkButton href={`/support?episodeId=${encodeURIComponent(id)}`}>
          {message(locale, 'watch.reportPlaybackProblem')}
        </LinkButton>
      </SidePadding>
    </Reveal>
  )
}
