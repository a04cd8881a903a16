import { sampleId } from './sampleId'
import type { SampleSeries, SampleShort } from './types'

/** Creates a trailer video for each series that has no trailer among its episodes. */
export const trailersFor = (series: readonly SampleSeries[]): SampleShort[] =>
  series.flatMap(({ id, slug, synopsis, episodes }) => {
    const [first] = episodes
    if (!first || first.number === 0) return []
    return {
      id: sampleId('trailer', slug),
      seriesId: id,
      episodeId: null,
      title: { en: 'Official trailer', ko: '공식 예고편' },
      description: synopsis,
      durationSeconds: first.durationSeconds,
      thumbnail: first.thumbnail,
      video: first.video,
      publishedOn: first.releasedOn ?? 0,
      views: 0,
    }
  })
