import type { PromoLink } from '@/contract/attribution'
import { episodeSharePath, type WorkWithEpisodes, type PromoTarget } from './episodeSharePath'
import { sharePathWithCode } from './sharePathWithCode'

type Code = string | null | undefined

export type ShareTarget =
  | { kind: 'channel'; channel: { slug: string; marketingCode?: Code } }
  | { kind: 'post'; id: string }
  | { kind: 'work'; detail: { work: { slug: string }; marketingCode?: Code } }
  | { kind: 'episode'; detail: WorkWithEpisodes; episodeId: string }
  | { kind: 'video'; detail: WorkWithEpisodes; videoId: string }

export function shareTargetPath(target: ShareTarget): string {
  switch (target.kind) {
    case 'channel': {
      const { slug, marketingCode } = target.channel
      return sharePathWithCode(`/creator/${encodeURIComponent(slug)}`, marketingCode)
    }
    case 'post':
      return `/posts/${encodeURIComponent(target.id)}`
    case 'work': {
      const { work, marketingCode } = target.detail
      return sharePathWithCode(`/work/${encodeURIComponent(work.slug)}`, marketingCode)
    }
    case 'episode':
      return episodeSharePath(target, target.detail)
    case 'video':
      // The last argument makes this the path of a video, even if the work doesn't list it.
      return episodeSharePath({ episodeId: target.videoId }, target.detail, target.videoId)
  }
}

/**
 * Returns the promotion link that a creator already has for a source and target, so that no duplicate is
 * created.
 */
export function findPromoLink(
  links: readonly PromoLink[],
  workId: string,
  target: PromoTarget,
  source: string,
): PromoLink | null {
  const number = 'episodeNumber' in target ? target.episodeNumber : null
  const videoId = 'videoId' in target ? target.videoId : null
  const isSame = (link: PromoLink) =>
    link.source === source &&
    link.workId === workId &&
    (link.episodeNumber ?? null) === number &&
    (link.videoId ?? null) === videoId
  return links.find(isSame) ?? null
}
