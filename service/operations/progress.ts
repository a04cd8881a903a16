import type { ProgressSyncResult } from '@/contract/progressSync'
import { series } from '../content/catalog'
import { notFound, Refusal } from '../http/refusal'
import { accessTo } from '../records/access'
import { mediaVersionOf, progressOf } from '../records/progress'
import type { Reader } from '../records/reader'
import type { SavedProgress } from '../world/createWorld'
import { param, signedIn, type Handlers } from './handler'

function episodeOf(id: string) {
  const episode = series
    .flatMap(({ episodes, specials }) => [...episodes, ...specials])
    .find(one => one.id === id)
  if (!episode) throw notFound('EPISODE_NOT_FOUND')
  return episode
}

function expectViewer({ id }: { id: string }, expectedUserId: string | undefined) {
  if (expectedUserId === undefined || expectedUserId === id) return
  throw new Refusal(409, 'SESSION_CHANGED', 'Your session changed. Refresh and try again.')
}

/** A rental may have ended since the position was taken. */
const mayWatch = (reader: Reader, episode: Parameters<typeof accessTo>[1]) =>
  ['FREE', 'ENTITLED'].includes(accessTo(reader, episode).state)

export const progressHandlers: Handlers = {
  syncProgress: call => {
    const account = signedIn(call)
    const { seconds, baseRevision, writeId, mediaVersionId, expectedUserId } = call.body
    expectViewer(account, expectedUserId)
    const episode = episodeOf(param(call, 'id'))
    const held = progressOf(call, episode.id)
    const answer = (status: ProgressSyncResult['status'], position: SavedProgress) => ({
      ...position,
      status,
      writeId,
    })
    // The answer to this very write was lost on its way.
    if (held.writeId === writeId) return answer('saved', held)
    if (mediaVersionId !== mediaVersionOf(episode)) return answer('media_changed', held)
    if (!mayWatch(call, episode)) return answer('ignored', held)
    if (baseRevision !== held.revision) return answer('conflict', held)

    const saved = { seconds: Math.floor(seconds), revision: held.revision + 1, writeId, mediaVersionId }
    account.progress.set(episode.id, saved)
    return answer('saved', saved)
  },

  saveProgress: call => {
    const account = signedIn(call)
    expectViewer(account, call.body.expectedUserId)
    const episode = episodeOf(param(call, 'id'))
    const held = progressOf(call, episode.id)
    if (!mayWatch(call, episode)) return { seconds: held.seconds }
    const seconds = Math.floor(call.body.seconds)
    account.progress.set(episode.id, {
      seconds,
      revision: held.revision + 1,
      writeId: null,
      mediaVersionId: mediaVersionOf(episode),
    })
    return { seconds }
  },
}
