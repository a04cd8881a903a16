import type { Playback, PublicWorkSpecial, PublicWorkVideo, WorkDetail } from '@/contract/works'
import { viewCountLabel } from '@/copy/format'
import { shortDay } from '@/copy/labels'
import type { UiLocale } from '@/copy/locales'
import { POST_TEXTS } from '@/rules/channels/postTexts'
import { contentTerm } from '@/rules/episodes/episodeNames'
import { isWorkSpecial, watchItemLabel } from '@/rules/episodes/watchOrder'
import { phrase } from '@/rules/phrase'
import { stageEpisode } from '@/rules/watch/stageEpisode'

/**
 * The fields of `Playback` that the panel below the player needs. The list of episodes contains them too, so
 * the panel can show the next episode before its `Playback` has loaded.
 */
export type CurrentPlayback = Pick<Playback, 'episodeId' | 'workSlug' | 'title' | 'viewCount'>
/** A trailer or special video, which is not among the work's episodes. */
export type CurrentSpecialVideo = PublicWorkVideo | PublicWorkSpecial

const withoutSpaces = (text: string) => text.replace(/\s/g, '')

function publishedLabel(at: string | null | undefined, locale: UiLocale, now: number): string | null {
  const time = Date.parse(at ?? '')
  return time <= now ? phrase(POST_TEXTS.publishedOn, locale, { day: shortDay(time, locale, now) }) : null
}

/** Returns the texts about the episode or video that plays. */
export function watchInfoTexts(
  playback: CurrentPlayback,
  detail: Pick<WorkDetail, 'episodes' | 'specials'> | null,
  video: CurrentSpecialVideo | null,
  locale: UiLocale,
  now: number,
) {
  const item = stageEpisode(playback, detail)
  function kindLabel(): string | null {
    if (video) return contentTerm(video.kind === 'TRAILER' ? 'trailer' : 'specials', locale)
    const isNumbered = !item || (!isWorkSpecial(item) && item.number !== 0)
    return isNumbered ? null : watchItemLabel(item, locale)
  }
  const kind = kindLabel()
  return {
    /** Null for a normal episode, or when the title already says the kind. */
    kind: kind !== null && withoutSpaces(kind) === withoutSpaces(playback.title) ? null : kind,
    description: (video ?? item)?.description ?? '',
    views: viewCountLabel(playback.viewCount, locale) || null,
    published: publishedLabel((video ?? item)?.publishedAt, locale, now),
  }
}
