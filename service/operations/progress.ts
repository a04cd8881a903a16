import type { ProgressSyncResult } from '@/contract/viewing'
import { HttpError } from '../http/httpError'
import { mayWatch } from '../records/access'
import { findEpisode } from '../records/episodes'
import { mediaVersionOf, progressOf } from '../records/progress'
import type { Account, SavedProgress } from '../world/createWorld'
import { pathParam, signedIn, type Handlers } from './handler'

function checkViewer({ id }: { id: string }, expectedUserId: string | undefined) {
  if (expectedUserId === undefined || expectedUserId === id) return
  throw new HttpError(409, 'SESSION_CHANGED', 'Your session changed. Refresh and try again.')
}

/** Saves a position and moves its episode to the end of `progress`, which is in watching order. */
function storeProgress({ progress }: Account, episodeId: string, position: SavedProgress) {
  progress.delete(episodeId)
  progress.set(episodeId, position)
}

export const progressHandlers: Handlers = {
  syncProgress: call => {
    const account = signedIn(call)
    const { seconds, baseRevision, writeId, mediaVersionId, expectedUserId } = call.body
    checkViewer(account, expectedUserId)
    const { episode } = findEpisode(call.world, pathParam(call, 'id'))
    const savedProgress = progressOf(call, episode.id)
    const syncResult = (status: ProgressSyncResult['status'], position: SavedProgress) => ({
      ...position,
      status,
      writeId,
    })
    // This write has already been saved, but its response was lost.
    if (savedProgress.writeId === writeId) return syncResult('saved', savedProgress)
    if (mediaVersionId !== mediaVersionOf(episode)) return syncResult('media_changed', savedProgress)
    // The rental may have ended since the position was recorded.
    if (!mayWatch(call, episode)) return syncResult('ignored', savedProgress)
    if (baseRevision !== savedProgress.revision) return syncResult('conflict', savedProgress)

    const newProgress = {
      seconds: Math.floor(seconds),
      revision: savedProgress.revision + 1,
      writeId,
      mediaVersionId,
    }
    storeProgress(account, episode.id, newProgress)
    return syncResult('saved', newProgress)
  },

  saveProgress: call => {
    const account = signedIn(call)
    checkViewer(account, call.body.expectedUserId)
    const { episode } = findEpisode(call.world, pathParam(call, 'id'))
    const savedProgress = progressOf(call, episode.id)
    if (!mayWatch(call, episode)) return { seconds: savedProgress.seconds }
    const seconds = Math.floor(call.body.seconds)
    storeProgress(account, episode.id, {
      seconds,
      revision: savedProgress.revision + 1,
      writeId: null,
      mediaVersionId: mediaVersionOf(episode),
    })
    return { seconds }
  },
}
