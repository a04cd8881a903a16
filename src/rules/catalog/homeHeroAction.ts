import { watchPath } from '../watch/watchPath'

/** What the button under a featured work does. */
export type HomeHeroAction =
  Readonly<{ kind: 'resume'; episodeId: string }> | Readonly<{ kind: 'first' }> | Readonly<{ kind: 'work' }>

/** Maps the id of a work to the episode at which the viewer stopped. */
export type ResumeEpisodes = ReadonlyMap<string, string>

export function homeHeroAction(
  { id, episodeCount }: Readonly<{ id: string; episodeCount: number }>,
  resume?: ResumeEpisodes | null,
): HomeHeroAction {
  const episodeId = resume?.get(id)
  if (episodeId) return { kind: 'resume', episodeId }
  return episodeCount > 0 ? { kind: 'first' } : { kind: 'work' }
}

type WatchedItem = Readonly<{ work: Readonly<{ id: string }>; episodeId: string }>

/** `items` must be sorted, the one watched last first. The first item of each work counts. */
export function homeResumeEpisodes(items: readonly WatchedItem[]): ResumeEpisodes {
  const episodes = new Map<string, string>()
  for (const { work, episodeId } of items) if (!episodes.has(work.id)) episodes.set(work.id, episodeId)
  return episodes
}

export const homeResumePath = watchPath

type Detail = Readonly<{
  work: Readonly<{ slug: string }>
  episodes: readonly Readonly<{ id: string; number: number }>[]
}>

/** Returns the path of the first episode, or of the work's page when there is none. */
export function homePlaybackTarget({ work, episodes }: Detail): string {
  const first = episodes.find(({ number }) => number === 1)
  return first ? homeResumePath(first.id) : `/work/${encodeURIComponent(work.slug)}`
}

/**
 * Icon and message keys of the button for each action. `spoken` is the accessibility label, which also names
 * the work.
 */
export const homeHeroLabels = Object.freeze({
  resume: { text: 'homeHero.continue', spoken: 'homeHero.continueStory', icon: 'play' },
  first: { text: 'homeHero.watchEpisodeOne', spoken: 'homeHero.watchEpisodeOneStory', icon: 'play' },
  work: { text: 'channel.viewSeries', spoken: 'homeHero.viewSeriesStory', icon: null },
} as const)
