import { notFound } from '../http/httpError'
import { publicCatalog } from '../records/publicCatalog'
import type { Handlers } from './handler'

const NOT_FOUND_CODES = { EPISODE: 'EPISODE_NOT_FOUND', CLIP: 'VIDEO_NOT_FOUND' }

export const viewHandlers: Handlers = {
  recordView: ({ world, body: { targetKind, targetId, viewerKey } }) => {
    const { series, shorts } = publicCatalog(world)
    const videos =
      targetKind === 'CLIP' ? shorts : series.flatMap(({ episodes, specials }) => [...episodes, ...specials])
    if (!videos.some(({ id }) => id === targetId)) throw notFound(NOT_FOUND_CODES[targetKind])
    world.viewersOf(targetId).add(viewerKey)
    return { ok: true }
  },
}
