import type { SampleShort, SampleSpecial } from '../content/types'
import { notFound } from '../http/httpError'
import { isReleased, type Reader } from '../records/reader'
import { publicCatalog } from '../records/publicCatalog'
import { shortVideo, specialVideo, trailerVideo } from '../records/videos'
import type { World } from '../world/createWorld'
import { pathParam, type Handlers } from './handler'

function requireWork(call: { world: World; params: Record<string, string> }) {
  const work = publicCatalog(call.world).series.find(({ id }) => id === pathParam(call, 'id'))
  if (!work) throw notFound('WORK_NOT_FOUND')
  return work
}

/** True for a released special that is free. Specials with a price are rented like episodes. */
const isPublic = (
  reader: Reader,
  special: SampleSpecial,
): special is SampleSpecial & { releasedOn: number } => special.price === 0 && isReleased(reader, special)

export const workHandlers: Handlers = {
  publicWorkVideos: call => {
    const work = requireWork(call)
    const { shorts, trailers } = publicCatalog(call.world)
    const belongsToWork = ({ seriesId }: SampleShort) => seriesId === work.id
    return [
      ...trailers.filter(belongsToWork).map(trailer => trailerVideo(call, work, trailer)),
      ...shorts
        .filter(belongsToWork)
        .sort((a, b) => a.publishedOn - b.publishedOn)
        .map(short => shortVideo(call, work, short)),
    ]
  },
  publicVideoWork: call => {
    const { series, shorts, trailers } = publicCatalog(call.world)
    const video = [...shorts, ...trailers].find(({ id }) => id === pathParam(call, 'id'))
    const workWithSpecial = series.find(({ specials }) =>
      specials.some(({ id }) => id === pathParam(call, 'id')),
    )
    const work = workWithSpecial ?? series.find(({ id }) => id === video?.seriesId)
    if (!work) throw notFound('VIDEO_NOT_FOUND')
    return { workSlug: work.slug }
  },
  publicWorkSpecials: call => {
    const work = requireWork(call)
    return work.specials.flatMap(special =>
      isPublic(call, special) ? [specialVideo(call, work, special)] : [],
    )
  },
}
