import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Nav } from '@/design/pieces/Nav'
import { Reveal } from '@/design/skeleton/Reveal'
import { useWatchReads } from '@/features/playback/WatchReads'
import { Inset } from './Inset'

/**
 * The link to report a playback problem. It appears with the lists above it, or at once if `alone`, when
 * those can't load.
 */
export function ReportPlaybackLink({ id, alone }: { id: string; alone: boolean }) {
  const { locale } = useVorda()
  const { listed } = useWatchReads()
  return (
    <Reveal ready={listed || alone}>
      <Inset>
        <Nav href={`/support?episodeId=${encodeURIComponent(id)}`}>
          {message(locale, 'watch.reportPlaybackProblem')}
        </Nav>
      </Inset>
    </Reveal>
  )
}
