import { notFound } from '../http/httpError'
import { publicCatalog } from '../records/publicCatalog'
import type { Handlers } from './handler'

const MISSING = { EPISODE: 'EPISODE_NOT_FOUND', CLIP: 'VIDEO_NOT_FOUND' }

export const viewHandlers: Handlers = {
  recordView: ({ world, body: { targetKind, targetId, viewerKey } }) => {
    const { series, shorts } = publicCatalog(world)
    const shown =
      targetKind === 'CLIP' ? shorts : series.flatMap(({ episodes, specials }) => [...episodes, ...specials])
    if (!shown.some(({ id }) => id === targetId)) throw notFound(MISSING[targetKind])
    world.viewersOf(targetId).add(viewerKey)
    return { ok: true }
  },
}
