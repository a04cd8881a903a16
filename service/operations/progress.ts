import type { ProgressSyncResult } from '@/contract/viewing'
import { HttpError } from '../http/httpError'
import { mayWatch } from '../records/access'
import { findEpisode } from '../records/episodes'
import { mediaVersionOf, progressOf } from '../records/progress'
import type { Account, SavedProgress } from '../world/createWorld'
import { pathParam, signedIn, type Handlers } from './handler'

function expectViewer({ id }: { id: string }, expectedUserId: string | undefined) {
  if (expectedUserId === undefined || expectedUserId === id) return
  throw new HttpError(409, 'SESSION_CHANGED', 'Your session changed. Refresh and try again.')
}

/** Saves a position and moves its episode to the end of `progress`, which is in watching order. */
function keep({ progress }: Account, episodeId: string, position: SavedProgress) {
  progress.delete(episodeId)
  progress.set(episodeId, position)
}

export const progressHandlers: Handlers = {
  syncProgress: call => {
    const account = signedIn(call)
    const { seconds, baseRevision, writeId, mediaVersionId, expectedUserId } = call.body
    expectViewer(account, expectedUserId)
    const { episode } = findEpisode(call.world, pathParam(call, 'id'))
    const held = progressOf(call, episode.id)
    const answer = (status: ProgressSyncResult['status'], position: SavedProgress) => ({
      ...position,
      status,
      writeId,
    })
    // This write has already been saved, but its response was lost.
    if (held.writeId === writeId) return answer('saved', held)
    if (mediaVersionId !== mediaVersionOf(episode)) return answer('media_changed', held)
    // The rental may have ended since the position was recorded.
    if (!mayWatch(call, episode)) return answer('ignored', held)
    if (baseRevision !== held.revision) return answer('conflict', held)

    const saved = { seconds: Math.floor(seconds), revision: held.revision + 1, writeId, mediaVersionId }
    keep(account, episode.id, saved)
    return answer('saved', saved)
  },

  saveProgress: call => {
    const account = signedIn(call)
    expectViewer(account, call.body.expectedUserId)
    const { episode } = findEpisode(call.world, pathParam(call, 'id'))
    const held = progressOf(call, episode.id)
    if (!mayWatch(call, episode)) return { seconds: held.seconds }
    const seconds = Math.floor(call.body.seconds)
    keep(account, episode.id, {
      seconds,
      revision: held.revision + 1,
      writeId: null,
      mediaVersionId: mediaVersionOf(episode),
    })
    return { seconds }
  },
}
