import type { Episode, PublicWorkSpecial, PublicWorkVideo, WorkDetail, WorkSpecial } from '@/contract/works'
import { isWorkSpecial, unplacedSpecials, watchOrder } from '@/rules/episodes/watchOrder'
import { newestShortsFirst } from './recentVideos'

/** An item in a work's episode list. */
export type EpisodeListItem = Episode | WorkSpecial

type Work = Readonly<Pick<WorkDetail, 'episodes' | 'specials'>>

type WorkVideos = Readonly<{
  /** Null until loaded. */
  videos: readonly PublicWorkVideo[] | null
  specials: readonly PublicWorkSpecial[] | null
  /**
   * True when the page shows a draft. Its shorts then keep their order, and its specials are only in
   * `specials`, not in the episode list.
   */
  draft?: boolean
}>

export type Trailer =
  Readonly<{ kind: 'episode'; item: Episode }> | Readonly<{ kind: 'video'; item: PublicWorkVideo }>

function trailerOf(episode: Episode | undefined, video: PublicWorkVideo | undefined): Trailer | null {
  if (episode) return { kind: 'episode', item: episode }
  return video ? { kind: 'video', item: video } : null
}

/**
 * Sorts a work's content into the sections of its page. The shorts of a draft keep their order, and its
 * specials are all in `videoSpecials`.
 */
export function workSections(detail: Work, { videos, specials, draft = false }: WorkVideos) {
  const { episodes } = detail
  // The specials in the episode list.
  const listedSpecials = draft ? [] : (detail.specials ?? [])
  const listedIds = new Set(listedSpecials.map(({ id }) => id))
  const videoSpecials = (specials ?? []).filter(({ id }) => !listedIds.has(id))

  const main = episodes.filter(({ number }) => number > 0)
  const trailerVideo = videos?.find(({ kind }) => kind === 'TRAILER')
  const trailerEpisode = episodes.find(({ number }) => number === 0)
  const trailer = trailerOf(trailerEpisode, trailerVideo)
  const clips = videos?.filter(({ kind }) => kind === 'CLIP') ?? []
  const specialCount = listedSpecials.length + videoSpecials.length

  return {
    hasEpisodes: episodes.length > 0,
    main,
    trailer,
    trailerVideo: trailerVideo ?? null,
    firstClip: clips[0] ?? null,
    shorts: draft ? clips : newestShortsFirst(clips),
    /**
     * Episodes and specials in the order of watching. Specials that don't follow a listed episode come last.
     */
    watchList: [
      ...watchOrder(episodes, listedSpecials)
        .map(({ item }): EpisodeListItem => item)
        .filter(item => isWorkSpecial(item) || item.number > 0),
      ...unplacedSpecials(episodes, listedSpecials),
    ],
    /** Specials that are not in `watchList`. */
    videoSpecials,
    specialCount,
    allCount: main.length + specialCount + (trailer ? 1 : 0),
    /** True when there is nothing to watch. False while anything is still loading. */
    posterOnly:
      !draft &&
      episodes.length === 0 &&
      videos?.length === 0 &&
      specials?.length === 0 &&
      listedSpecials.length === 0,
  }
}

export type WorkSections = ReturnType<typeof workSections>
