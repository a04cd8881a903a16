import type { SampleEpisode, SampleSeries, SampleSpecial } from '../content/types'
import { notFound } from '../http/httpError'
import type { World } from '../world/createWorld'
import { publicCatalog } from './publicCatalog'

/** Returns episodes and specials in watching order: each special follows its episode. */
const watchingOrderOf = ({ episodes, specials }: SampleSeries): (SampleEpisode | SampleSpecial)[] =>
  episodes.flatMap(episode => [
    episode,
    ...specials.filter(({ afterEpisodeId }) => afterEpisodeId === episode.id),
  ])

export function findEpisode(world: World, id: string) {
  for (const work of publicCatalog(world).series) {
    const episode = [...work.episodes, ...work.specials].find(one => one.id === id)
    if (!episode) continue
    const watchingOrder = watchingOrderOf(work)
    // -1 for specials that follow no episode.
    const index = watchingOrder.indexOf(episode)
    return { work, episode, next: index < 0 ? undefined : watchingOrder[index + 1] }
  }
  throw notFound('EPISODE_NOT_FOUND')
}
