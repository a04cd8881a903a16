import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Nav } from '@/design/pieces/Nav'
import { Inset } from './Inset'

export function ReportPlaybackLink({ id }: { id: string }) {
  const { locale } = useVorda()
  return (
    <Inset>
      <Nav href={`/support?episodeId=${encodeURIComponent(id)}`}>
        {message(locale, 'watch.reportPlaybackProblem')}
      </Nav>
    </Inset>
  )
}
