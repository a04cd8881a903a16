import { series, shorts } from '../content/catalog'
import { notFound } from '../http/refusal'
import type { Handlers } from './handler'

const TARGETS = {
  EPISODE: {
    ids: new Set(series.flatMap(({ episodes, specials }) => [...episodes, ...specials]).map(({ id }) => id)),
    missing: 'EPISODE_NOT_FOUND',
  },
  CLIP: { ids: new Set(shorts.map(({ id }) => id)), missing: 'VIDEO_NOT_FOUND' },
}

export const viewHandlers: Handlers = {
  recordView: ({ world, body: { targetKind, targetId, viewerKey } }) => {
    const { ids, missing } = TARGETS[targetKind]
    if (!ids.has(targetId)) throw notFound(missing)
    world.viewersOf(targetId).add(viewerKey)
    return { ok: true }
  },
}
