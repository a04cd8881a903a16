import { useVorda } from '@/client/useVorda'
import type { CatalogLatestVideo } from '@/contract/catalog'
import type { WorkCard } from '@/contract/workCards'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { isAdultRating } from '@/rules/auth/ageRules'
import { cardThumbnail } from '@/rules/catalog/cardThumbnail'
import { clockLabel } from '@/rules/catalog/clockLabel'
import { recentVideoHref } from '@/rules/catalog/recentVideos'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { watchItemTitle } from '@/rules/episodes/watchOrder'
import { VideoCard } from './parts/VideoCard'

export interface EpisodeCardProps {
  work: WorkCard
  episode: CatalogLatestVideo
}

/** The card of a work's newest video. A press plays it. */
export function EpisodeCard({ work, episode }: EpisodeCardProps) {
  const { locale } = useVorda()
  const videoTitle = watchItemTitle(episode, locale)
  const widePicture = workArtwork(work, true)
  return (
    <VideoCard
      title={work.title}
      videoTitle={videoTitle}
      label={metaLine([work.title, videoTitle])}
      href={recentVideoHref(work, episode)}
      image={cardThumbnail(episode, widePicture)}
      time={clockLabel(episode.durationSeconds)}
      ageLabel={isAdultRating(work.rating) ? message(locale, 'homeShelves.adultsOnly') : undefined}
    />
  )
}
