import { findEpisode } from '../records/episodes'
import { castSourceOf, playbackOf } from '../records/playback'
import { beginRental } from '../records/rentals'
import { param, type Handlers } from './handler'

export const playbackHandlers: Handlers = {
  playback: call => {
    const found = findEpisode(call.world, param(call, 'id'))
    if (call.account) beginRental(call.account, found.episode.id, call.world.clock())
    return playbackOf(call, found)
  },
  castSource: call =>
    castSourceOf(call, findEpisode(call.world, param(call, 'id')), call.body.subtitleLanguages ?? []),
  episodeWork: call => ({ workSlug: findEpisode(call.world, param(call, 'id')).work.slug }),
}
