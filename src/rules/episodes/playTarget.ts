import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import type { Episode, PublicWorkVideo, WorkDetail } from '@/contract/works'
import { ADULT_VERIFICATION_REASON } from '../auth/ageRules'
import { nameInSentence } from './episodeNames'
import { watchState } from './watchState'

type WatchedEpisode = Readonly<
  Pick<Episode, 'number' | 'progressSeconds' | 'durationSeconds'> & {
    access: Pick<Episode['access'], 'state' | 'reason'>
  }
>

type ResumeTarget<E = Episode> = Readonly<{
  kind: 'resume' | 'start' | 'continue' | 'again'
  episode: E
}>

/** What the play button of a work opens. */
export type PlayTarget<E = Episode, Clip = PublicWorkVideo> =
  ResumeTarget<E> | Readonly<{ kind: 'first'; episode: E }> | Readonly<{ kind: 'clip'; clip: Clip }>

const byNumber = <E extends WatchedEpisode>(episodes: readonly E[]) =>
  [...episodes].sort((a, b) => a.number - b.number)

/** Returns the first numbered episode, or a trailer or unreleased episode if there is no other. */
const firstEpisode = <E extends WatchedEpisode>(sorted: readonly E[]) =>
  sorted.find(episode => episode.number > 0) ?? sorted[0]

const isPlayable = ({ access }: WatchedEpisode) => ['FREE', 'ENTITLED', 'YOUTUBE'].includes(access.state)

/** Returns where the viewer continues a work, or null if there is no episode that the viewer may watch. */
export function resumeTarget<E extends WatchedEpisode>(episodes: readonly E[]): ResumeTarget<E> | null {
  const playable = byNumber(episodes.filter(isPlayable))
  const first = firstEpisode(playable)
  if (!first) return null
  const watching = playable.findLast(episode => watchState(episode) === 'watching')
  if (watching) return { kind: 'resume', episode: watching }
  const lastCompletedEpisode = playable.findLast(episode => watchState(episode) === 'completed')
  if (!lastCompletedEpisode) return { kind: 'start', episode: first }
  const unwatched = playable.filter(episode => watchState(episode) === 'unwatched')
  const next = unwatched.find(episode => episode.number > lastCompletedEpisode.number) ?? unwatched[0]
  return next ? { kind: 'continue', episode: next } : { kind: 'again', episode: first }
}

export const firstPaidEpisode = <E extends WatchedEpisode>(episodes: readonly E[]): E | null =>
  firstEpisode(byNumber(episodes.filter(({ access }) => access.state === 'LOCKED'))) ?? null

type PlayableWork<E> = Readonly<{
  episodes: readonly E[]
  access: Pick<WorkDetail['access'], 'state' | 'purchaseAllowed'>
}>

/** Returns what the play button of a work opens, or null if the work has no play button. */
export function workPrimaryTarget<E extends WatchedEpisode, Clip>(
  { episodes, access }: PlayableWork<E>,
  clip: Clip | null,
): PlayTarget<E, Clip> | null {
  if (episodes.length === 0 && clip) return { kind: 'clip', clip }
  const target = resumeTarget(episodes)
  if (target) return target
  // The page of a locked episode offers to rent it, or to prove the viewer's age.
  const canOpen =
    (access.state === 'LOCKED' && access.purchaseAllowed) ||
    episodes.some(episode => episode.access.reason === ADULT_VERIFICATION_REASON)
  const episode = canOpen ? firstPaidEpisode(episodes) : null
  return episode && { kind: 'first', episode }
}

export function primaryActionLabel(
  kind: PlayTarget['kind'],
  isYouTube: boolean,
  name: string,
  locale: UiLocale,
): string {
  const episode = nameInSentence(name, locale)
  if (kind === 'resume') return message(locale, 'work.resumeEpisode', { episode })
  if (kind === 'again') return message(locale, 'work.watchAgain')
  if (isYouTube && kind !== 'first') return message(locale, 'work.youtubeDetails')
  return message(locale, 'workCreator.watchEpisode', { episode })
}

/**
 * Returns the video that opens first when the viewer chooses the shorts of a work: its first short or, if it
 * has none, its trailer.
 */
export const shortsStart = <Video extends Readonly<{ kind: string }>>(
  videos: readonly Video[] | null | undefined,
): Video | null =>
  videos?.find(video => video.kind === 'CLIP') ?? videos?.find(video => video.kind === 'TRAILER') ?? null
