import type { AddressOf } from '@/contract/endpoints'
import type { UiLocale } from '@/copy/locales'
import { recentEpisodeWorks } from '../catalog/workPicks'

const MOST_WORKS = 12

type WithLatest = Readonly<{ latestEpisode?: Readonly<{ at: string }> | null }>

/** Returns the followed works with the newest episodes. Fails when `signal` was aborted. */
export async function followedEpisodeWorks<Work extends WithLatest>(
  read: (path: AddressOf<'followedEpisodes'>) => Promise<Readonly<{ works?: readonly Work[] }> | null>,
  locale: UiLocale,
  signal: AbortSignal,
): Promise<Work[]> {
  const insist = () => {
    if (signal.aborted) throw new Error('Aborted')
  }
  insist()
  const answer = await read(`/api/me/followed-episodes?locale=${locale}`)
  insist()
  const works = answer?.works
  if (!Array.isArray(works) || works.length > MOST_WORKS) throw new Error('Invalid followed episodes')
  return recentEpisodeWorks(works, MOST_WORKS)
}
