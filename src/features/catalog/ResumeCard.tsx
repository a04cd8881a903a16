import { useVorda } from '@/client/useVorda'
import type { LibraryItem } from '@/contract/library'
import { metaLine } from '@/copy/format'
import { message } from '@/copy/message'
import { cardThumbnail } from '@/rules/catalog/cardThumbnail'
import { clockLabel } from '@/rules/catalog/clockLabel'
import { workArtwork, isWorkAgeLocked } from '@/rules/catalog/workArtwork'
import { episodeLabel, specialKindLabel } from '@/rules/episodes/episodeNames'
import { VideoCard } from './parts/VideoCard'
import { watchPath } from '@/rules/watch/watchPath'

/** An episode or special that the viewer started but didn't finish. */
export type UnfinishedVideo = Extract<LibraryItem, { kind: 'continue' }>

/** The card of an unfinished video. A press resumes it where the viewer stopped. */
export function ResumeCard({ row }: { row: UnfinishedVideo }) {
  const { locale } = useVorda()
  const { work, episodeId, episodeNumber, specialKind, seconds, durationSeconds } = row
  // A special without a kind counts as "Behind the scenes".
  const episodeName =
    episodeNumber === null
      ? specialKindLabel(specialKind ?? 'BEHIND', locale)
      : episodeLabel(episodeNumber, locale)
  const widePicture = workArtwork(work, true)
  const thumbnail = { thumbnailUrl: row.episodeThumbnailUrl, ageLocked: isWorkAgeLocked(work) }
  const videoTitle = metaLine([episodeName, message(locale, 'library.continueTitle')])
  return (
    <VideoCard
      title={work.title}
      videoTitle={videoTitle}
      label={metaLine([work.title, videoTitle])}
      href={watchPath(episodeId)}
      image={cardThumbnail(thumbnail, widePicture)}
      time={durationSeconds > 0 ? clockLabel(durationSeconds) : undefined}
      progress={durationSeconds > 0 ? seconds / durationSeconds : 0}
    />
  )
}
