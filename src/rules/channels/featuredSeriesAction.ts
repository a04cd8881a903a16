import type { WorkCard } from '@/contract/workCards'
import type { PublicWorkVideo, WorkDetail } from '@/contract/works'
import { shortVideoPath } from '../catalog/workPaths'
import { shortsStart } from '../episodes/playTarget'
import { watchPath } from '../watch/watchPath'

type Access = WorkDetail['episodes'][number]['access']

const isPlayable = ({ state, purchaseAllowed }: Access) =>
  ['FREE', 'ENTITLED', 'YOUTUBE'].includes(state) || (state === 'LOCKED' && purchaseAllowed)

interface Reads {
  /** Null until loaded. */
  episodes: WorkDetail['episodes'] | null
  videos: readonly PublicWorkVideo[] | null
}

/**
 * Returns the label and path of the button on a channel's featured series. The button plays an episode or a
 * short if possible.
 */
export function featuredSeriesAction(work: WorkCard, { episodes, videos }: Reads) {
  const first = episodes?.find(({ number }) => number === 1)
  const clip = shortsStart(videos ?? [])
  if (work.episodeCount > 0 && first && isPlayable(first.access)) {
    return { label: 'channel.playEpisodeOne', path: watchPath(first.id), plays: true } as const
  }
  if (work.episodeCount === 0 && clip) {
    return { label: 'workDetail.watchShorts', path: shortVideoPath(clip, work), plays: true } as const
  }
  return { label: 'channel.viewSeries', path: `/work/${work.slug}`, plays: false } as const
}
