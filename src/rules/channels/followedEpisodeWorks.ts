import type { PathOf } from '@/contract/endpoints'
import type { UiLocale } from '@/copy/locales'
import { recentEpisodeWorks } from '../catalog/workPicks'

const MAX_WORKS = 12

type WithLatest = Readonly<{ latestEpisode?: Readonly<{ at: string }> | null }>

/**
 * Loads works from the channels that the viewer follows, sorted by their newest episode. Works without
 * episodes are left out. Rejects if `signal` is aborted or the response is invalid.
 */
export async function followedEpisodeWorks<Work extends WithLatest>(
  read: (path: PathOf<'followedEpisodes'>) => Promise<Readonly<{ works?: readonly Work[] }> | null>,
  locale: UiLocale,
  signal: AbortSignal,
): Promise<Work[]> {
  const throwIfAborted = () => {
    if (signal.aborted) throw new Error('Aborted')
  }
  throwIfAborted()
  const response = await read(`/api/me/followed-episodes?locale=${locale}`)
  throwIfAborted()
  const works = response?.works
  // The service sends at most `MAX_WORKS` works, so a longer list is not a valid response.
  if (!Array.isArray(works) || works.length > MAX_WORKS) throw new Error('Invalid followed episodes')
  return recentEpisodeWorks(works, MAX_WORKS)
}
