import { sampleId } from '../sampleId'
import type { SampleEpisode, SampleSeries, SampleSpecial, SampleText, VideoName } from '../types'
import { videos } from '../videos'

/** A title and a description, each in English and Korean. */
export type TitleAndDescription = [title: string, titleKo: string, about: string, aboutKo: string]

interface SpecialPlan {
  kind: SampleSpecial['kind']
  /**
   * Number of the episode after which the special is listed. Null if the special does not follow an episode.
   */
  after: number | null
  lines: TitleAndDescription
  releasedOn: number
  price?: number
}

interface SeriesPlan extends Omit<
  SampleSeries,
  'id' | 'kind' | 'channelId' | 'poster' | 'blurredPoster' | 'hero' | 'episodes' | 'specials'
> {
  kind?: SampleSeries['kind']
  channel: string
  video: VideoName
  /**
   * The day of the first release, the days between releases, and how many episodes are released `together`.
   */
  releases: { first: number; every: number; together?: number }
  /** How many episodes at the end have no release date yet. */
  undated?: number
  /** How many episodes at the start are free. The others cost `price` coins. */
  free?: number
  price?: number
  trailer?: TitleAndDescription
  episodes: TitleAndDescription[]
  specials?: SpecialPlan[]
}

/** How many scene pictures each series has. */
export const SCENES_PER_SERIES = 6

export const sceneFile = (slug: string, scene: number) =>
  `series/${slug}/scene-${(scene % SCENES_PER_SERIES) + 1}.webp`

const text = (en: string, ko: string): SampleText => ({ en, ko })

/** Rounds a release time, in days, to the full hour. */
const roundToHour = (day: number) => Math.round(day * 24) / 24

export function defineSeries(plan: SeriesPlan): SampleSeries {
  const {
    channel,
    video,
    releases,
    undated = 0,
    free,
    price = 0,
    trailer,
    episodes,
    specials = [],
    ...rest
  } = plan
  const { slug } = rest
  const adult = rest.rating === '19' ? ({ adult: true } as const) : {}
  const first = roundToHour(releases.first)

  function item([title, titleKo, about, aboutKo]: TitleAndDescription, scene: number) {
    return {
      title: text(title, titleKo),
      description: text(about, aboutKo),
      durationSeconds: videos[video].durationSeconds,
      thumbnail: sceneFile(slug, scene),
      video,
    }
  }

  const numbered = episodes.map((lines, index): SampleEpisode => {
    const number = index + 1
    const release = first + Math.floor(index / (releases.together ?? 1)) * releases.every
    return {
      id: sampleId('episode', slug, number),
      number,
      ...item(lines, index),
      releasedOn: number > episodes.length - undated ? null : release,
      price: free === undefined || number <= free ? 0 : price,
      ...adult,
    }
  })
  const trailers: SampleEpisode[] = trailer
    ? [
        {
          id: sampleId('episode', slug, 0),
          number: 0,
          ...item(trailer, SCENES_PER_SERIES - 1),
          releasedOn: first - 12,
          price: 0,
        },
      ]
    : []

  return {
    kind: 'SERIES',
    ...rest,
    id: sampleId('series', slug),
    channelId: sampleId('channel', channel),
    poster: `series/${slug}/poster.webp`,
    ...(rest.rating === '19' && { blurredPoster: `series/${slug}/poster-blurred.webp` }),
    hero: `series/${slug}/hero.webp`,
    episodes: [...trailers, ...numbered],
    specials: specials.map(({ kind, after, lines, releasedOn, price: specialPrice = 0 }, index) => ({
      id: sampleId('special', slug, index + 1),
      kind,
      afterEpisodeId: after === null ? null : sampleId('episode', slug, after),
      ...item(lines, index + 2),
      releasedOn,
      price: specialPrice,
      ...adult,
    })),
  }
}
