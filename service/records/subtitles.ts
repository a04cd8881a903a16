import type { PlaybackSubtitle } from '@/contract/works'
import type { SampleEpisode } from '../content/types'
import { videoFileOf } from '../content/videos'
import type { World } from '../world/createWorld'
import { publicCatalog } from './publicCatalog'

const ADDRESS = /^\/api\/(?:episodes\/([^/]+)\/subtitles|beta\/videos\/([^/]+)\/captions)\/([^/]+)$/

const subtitlesOf = (folder: string, video: SampleEpisode['video']): PlaybackSubtitle[] =>
  videoFileOf(video).subtitles.map(language => ({ language, url: `${folder}/${language}` }))

export const episodeSubtitles = (id: string, video: SampleEpisode['video']) =>
  subtitlesOf(`/api/episodes/${id}/subtitles`, video)
export const videoSubtitles = (id: string, video: SampleEpisode['video']) =>
  subtitlesOf(`/api/beta/videos/${id}/captions`, video)

/** Returns the subtitle file for a URL path, or null if there is none. */
export function subtitleFile(world: World, path: string): string | null {
  const [, episodeId, videoId, language] = ADDRESS.exec(path) ?? []
  const { series, shorts, trailers } = publicCatalog(world)
  const items = [
    ...series.flatMap(({ episodes, specials }) => [...episodes, ...specials]),
    ...shorts,
    ...trailers,
  ]
  const item = items.find(({ id }) => id === (episodeId ?? videoId))
  if (!item) return null
  const { mp4, subtitles } = videoFileOf(item.video)
  const hasSubtitles = subtitles.some(one => one === language)
  return hasSubtitles ? mp4.replace('.mp4', `.${language}.vtt`) : null
}
