import type { WorkDetail } from '@/contract/works'
import { isLinkableEpisodeNumber } from './marketingCode'
import { sharePathWithCode } from './sharePathWithCode'

export type WorkWithEpisodes = Pick<WorkDetail, 'marketingCode'> & {
  episodes: readonly { id: string; number: number }[]
  specials?: readonly { id: string }[]
}

/** The target of a creator's promotion link. */
export type PromoTarget = { videoId: string } | { episodeNumber: number }

const isSpecial = ({ specials }: WorkWithEpisodes, id: string) => specials?.some(special => special.id === id)

/**
 * Returns the episode number for a link's tracking parameters. Null for the trailer and for unreleased
 * episodes, whose links are tracked for the work as a whole.
 */
function linkNumber({ episodes }: WorkWithEpisodes, id: string): number | null {
  const number = episodes.find(episode => episode.id === id)?.number
  return number !== undefined && isLinkableEpisodeNumber(number) ? number : null
}

/** Returns the website path that shares an episode, or the video `videoId` if it is given. */
export function episodeSharePath(
  { episodeId }: { episodeId: string },
  detail: WorkWithEpisodes,
  videoId?: string | null,
): string {
  const { marketingCode } = detail
  // `episodeId` may be the id of a special, which plays on the page for videos.
  const sharedVideoId = videoId ?? (isSpecial(detail, episodeId) ? episodeId : null)
  if (sharedVideoId !== null) {
    return sharePathWithCode(`/watch/video/${encodeURIComponent(sharedVideoId)}`, marketingCode)
  }
  const path = `/watch/${encodeURIComponent(episodeId)}`
  return sharePathWithCode(path, marketingCode, linkNumber(detail, episodeId))
}

/**
 * Returns the target of a promotion link: the video `videoId` if given, otherwise the episode or special
 * `id`. Null if `id` can't have such a link.
 */
export function episodePromoTarget(
  detail: WorkWithEpisodes,
  id: string,
  videoId?: string | null,
): PromoTarget | null {
  if (videoId) return { videoId }
  if (isSpecial(detail, id)) return { videoId: id }
  const episodeNumber = linkNumber(detail, id)
  return episodeNumber === null ? null : { episodeNumber }
}
