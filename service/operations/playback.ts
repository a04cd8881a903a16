import { findEpisode } from '../records/episodes'
import { castSourceOf, playbackOf } from '../records/playback'
import { param, type Handlers } from './handler'

export const playbackHandlers: Handlers = {
  playback: call => playbackOf(call, findEpisode(call.world, param(call, 'id'))),
  castSource: call =>
    castSourceOf(call, findEpisode(call.world, param(call, 'id')), call.body.subtitleLanguages ?? []),
  episodeWork: call => ({ workSlug: findEpisode(call.world, param(call, 'id')).work.slug }),
}
