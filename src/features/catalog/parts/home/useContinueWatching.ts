import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { UnfinishedVideo } from '../../ResumeCard'

const NOTHING: readonly UnfinishedVideo[] = []

/** The signed-in viewer's unfinished videos, the last watched first. Loads nothing for a guest. */
export function useContinueWatching() {
  const { viewer, locale } = useVorda()
  const { data, loading, reload } = useRead<'libraryPage'>(
    viewer && `/api/me/library-page?section=continue&locale=${locale}`,
  )
  const items = data?.items.filter(item => item.kind === 'continue') ?? NOTHING
  return { items, waiting: viewer !== null && loading && !data, reload }
}
