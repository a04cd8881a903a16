import { findEpisode } from '../records/episodes'
import { playbackOf } from '../records/playback'
import { param, type Handlers } from './handler'

export const playbackHandlers: Handlers = {
  playback: call => playbackOf(call, findEpisode(param(call, 'id'))),
  episodeWork: call => ({ workSlug: findEpisode(param(call, 'id')).work.slug }),
}
