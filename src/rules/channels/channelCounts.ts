import type { CreatorDetail } from '@/contract/catalog'
import { formatCount } from '@/copy/format'
import { followerCountLabel, seriesCountLabel, shownCount } from '@/copy/labels'
import type { UiLocale } from '@/copy/locales'
import { EPISODE_COUNT } from '../episodes/episodeTitles'

type Counted = Pick<CreatorDetail, 'followerCount' | 'workCount' | 'episodeCount'>

/** Followers, series and episodes, each only when there are any. */
export const channelCounts = ({ followerCount, workCount, episodeCount }: Counted, locale: UiLocale) =>
  [
    followerCountLabel(followerCount, locale),
    seriesCountLabel(workCount, locale),
    shownCount(episodeCount) === null ? '' : formatCount(episodeCount, EPISODE_COUNT, locale),
  ].filter(Boolean)
