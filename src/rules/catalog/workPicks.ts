import { toTimestamp } from '@/contract/releaseDate'
import { sortNewestFirst } from './sortNewestFirst'

type Dated = Readonly<{ at: string }>
type WithLatest = Readonly<{ latestEpisode?: Dated | null }>
type WithNext = Readonly<{ nextEpisode?: Dated | null }>

const nextAt = ({ nextEpisode }: WithNext) => toTimestamp(nextEpisode?.at) ?? -Infinity

/** Moves works that have not started yet, but have a release date, to the end. */
export function releasedFirst<Work extends WithLatest & WithNext>(works: readonly Work[], now: Date): Work[] {
  const isComing = (work: Work) => !work.latestEpisode && nextAt(work) > now.getTime()
  return [...works.filter(work => !isComing(work)), ...works.filter(isComing)]
}

/** Returns the featured work and then the others, without duplicates. */
export function heroWorks<Work extends Readonly<{ id: string }>>(
  featured: Work | null,
  works: readonly Work[],
  max = 6,
): Work[] {
  const byId = new Map<string, Work>()
  for (const work of featured ? [featured, ...works] : works) {
    if (!byId.has(work.id)) byId.set(work.id, work)
  }
  return [...byId.values()].slice(0, max)
}

/** The works with the newest episodes. */
export const recentEpisodeWorks = <Work extends WithLatest>(works: readonly Work[], max = 12): Work[] =>
  sortNewestFirst(
    works.filter(work => work.latestEpisode),
    work => work.latestEpisode?.at,
  ).slice(0, max)

/** The works with an episode still to come, the soonest first. */
export const upcomingWorks = <Work extends WithNext>(works: readonly Work[], now: Date, max = 12): Work[] =>
  works
    .filter(work => nextAt(work) > now.getTime())
    .sort((a, b) => nextAt(a) - nextAt(b))
    .slice(0, max)

/**
 * Returns the slug of the work that the editors recommend. It is empty if they want to recommend none, and
 * `fallback` if they haven't decided.
 */
export const homeEditorPick = <Fallback>(
  pick: string | null | undefined,
  fallback: Fallback,
): string | Fallback => pick ?? fallback

/** The slug of the work with the newest episode. */
export function autoEditorPick(works: readonly (WithLatest & Readonly<{ slug: string }>)[]): string | null {
  const dated = works.filter(work => toTimestamp(work.latestEpisode?.at) !== null)
  return recentEpisodeWorks(dated, 1)[0]?.slug ?? null
}
