import type { Episode, Playback, WorkDetail, WorkSpecial } from '@/contract/works'
import { workArtwork } from '../catalog/workArtwork'

type Items = Pick<WorkDetail, 'episodes' | 'specials'>

/** Everything to watch in a work: its episodes, then its specials. */
export const itemsOf = (work: Items | null | undefined): (Episode | WorkSpecial)[] =>
  work ? [...work.episodes, ...(work.specials ?? [])] : []

export const stageEpisode = (
  { episodeId }: Pick<Playback, 'episodeId'>,
  work: Items | null | undefined,
): Episode | WorkSpecial | null => itemsOf(work).find(({ id }) => id === episodeId) ?? null

/** Returns the episode's own picture, or else the wide one of its work. */
export const stagePicture = (playback: Pick<Playback, 'episodeId'>, work: WorkDetail | null): string | null =>
  stageEpisode(playback, work)?.thumbnailUrl || (work && workArtwork(work.work, true)) || null

/**
 * True for a scheduled or locked episode whose comments can be read. The notice in place of the player then
 * stays at the top while the comments scroll.
 */
export const stageDiscussion = (
  { access }: Pick<Playback, 'access'>,
  work: Items | null | undefined,
): boolean =>
  Boolean(work) && (access.state === 'COMING_SOON' || (access.state === 'LOCKED' && !access.reason))
