import { findEpisode } from '../records/episodes'
import { castSourceOf, playbackOf } from '../records/playback'
import { pathParam, type Handlers } from './handler'

export const playbackHandlers: Handlers = {
  playback: call => playbackOf(call, findEpisode(call.world, pathParam(call, 'id'))),
  castSource: call =>
    castSourceOf(call, findEpisode(call.world, pathParam(call, 'id')), call.body.subtitleLanguages ?? []),
  episodeWork: call => ({ workSlug: findEpisode(call.world, pathParam(call, 'id')).work.slug }),
}
