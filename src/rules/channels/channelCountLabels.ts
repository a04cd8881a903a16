import type { CreatorDetail } from '@/contract/catalog'
import { formatCount } from '@/copy/format'
import { followerCountLabel, seriesCountLabel, shownCount } from '@/copy/labels'
import type { UiLocale } from '@/copy/locales'
import { EPISODE_COUNT } from '../episodes/episodeTitles'

type Counted = Pick<CreatorDetail, 'followerCount' | 'workCount' | 'episodeCount'>

/** Labels for the numbers of followers, series and episodes, without those that are zero. */
export const channelCountLabels = ({ followerCount, workCount, episodeCount }: Counted, locale: UiLocale) =>
  [
    followerCountLabel(followerCount, locale),
    seriesCountLabel(workCount, locale),
    shownCount(episodeCount) === null ? '' : formatCount(episodeCount, EPISODE_COUNT, locale),
  ].filter(Boolean)
